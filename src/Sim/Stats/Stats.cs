namespace Gorvash.Sim;

/// An entity's stats.
[FrameData(967)]
public partial struct Stats : IComponent
{
    /// Stat record by stat type.
    public FrameDictionary<EStatType, StatData> DataDictionary;

    /// Starts without any stat.
    public void Initialize(Frame frame)
    {
        Dispose(frame);
        frame.Ensure(ref DataDictionary);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}

/// Modifiers age and expire.
public sealed class StatsSystem : GameplaySystem<Stats>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Stats stats)
    {
        foreach (var stat in frame.Resolve(stats.DataDictionary)) stat.Value.TickModifiers(frame);
    }
}
