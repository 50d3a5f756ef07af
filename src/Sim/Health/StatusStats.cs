namespace Gorvash.Sim;

/// An entity's status stats (health, shield count).
[FrameData(971)]
public partial struct StatusStats : IComponent
{
    /// Status-stat record by type.
    public FrameDictionary<EStatusStatType, StatusStatData> DataDictionary;

    /// Fills the entries that the prototype brought.
    public readonly void Initialize(Frame frame, EntityRef entity)
    {
        foreach (var entry in frame.Resolve(DataDictionary)) entry.Value.Initialize(frame, entity, entry.Key);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}

/// Regeneration and damage over time.
public sealed class StatusStatsSystem : GameplaySystem<StatusStats>
{
    protected override void Tick(Frame frame, EntityRef entity, ref StatusStats statusStats)
    {
        foreach (var statusStat in frame.Resolve(statusStats.DataDictionary)) statusStat.Value.Update(frame);
    }
}
