namespace Gorvash.Sim;

/// <summary>An entity's stats.</summary>
[FrameData(967)]
public partial struct Stats : IComponent
{
    /// <summary>Some modifier may still run out. Most fighters have none most of the time, and the tick passes them over.</summary>
    public bool HasExpiringModifiers;
    /// <summary>Stat record by stat type.</summary>
    public FrameDictionary<EStatType, StatData> DataDictionary;

    /// <summary>Starts without any stat.</summary>
    public void Initialize(Frame frame)
    {
        Dispose(frame);
        frame.Ensure(ref DataDictionary);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}

/// <summary>Modifiers age and expire.</summary>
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
