namespace Gorvash.Sim;

/// <summary>An entity's status stats (health, shield count).</summary>
[FrameData(971)]
public partial struct StatusStats : IComponent
{
    /// <summary>Status-stat record by type.</summary>
    public FrameDictionary<EStatusStatType, StatusStatData> DataDictionary;

    /// <summary>Sets up every status stat that the entity's prototype lists.</summary>
    public readonly void Initialize(Frame frame, EntityRef entity)
    {
        foreach (var entry in frame.Resolve(DataDictionary)) entry.Value.Initialize(frame, entity, entry.Key);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}

/// <summary>Applies regeneration and damage over time.</summary>
public sealed class StatusStatsSystem : GameplaySystem<StatusStats>
{
    protected override void Tick(Frame frame, EntityRef entity, ref StatusStats statusStats)
    {
        foreach (var statusStat in frame.Resolve(statusStats.DataDictionary)) statusStat.Value.Update(frame);
    }
}
