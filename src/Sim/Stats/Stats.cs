namespace Gorvash.Sim;

/// An entity's stats.
[FrameData(967)]
public partial struct Stats : IComponent
{
    /// Some modifier may still run out. Most fighters have none most of the time, and the tick passes them over.
    public bool HasExpiringModifiers;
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
        if (!stats.HasExpiringModifiers) return;

        // Cleared first, since a skill may answer the end of one modifier with another.
        stats.HasExpiringModifiers = false;
        foreach (var stat in frame.Resolve(stats.DataDictionary))
        {
            if (stat.Value.TickModifiers(frame)) stats.HasExpiringModifiers = true;
        }
    }
}
