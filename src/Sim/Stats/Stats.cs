namespace Gorvash.Sim;

/// <summary>An entity's stats.</summary>
[FrameData(967)]
public partial struct Stats : IComponent
{
    /// <summary>The entity may have modifiers that can expire. Most entities have none, so `StatsSystem` skips them.</summary>
    public bool HasExpiringModifiers;
    /// <summary>Stat record by stat type.</summary>
    public FrameDictionary<EStatType, StatData> DataDictionary;

    /// <summary>Starts over without any stats.</summary>
    public void Initialize(Frame frame)
    {
        Dispose(frame);
        frame.Ensure(ref DataDictionary);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);
}

/// <summary>Advances stat modifiers and removes the expired ones.</summary>
public sealed class StatsSystem : GameplaySystem<Stats>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Stats stats)
    {
        if (!stats.HasExpiringModifiers) return;

        // Cleared first, since a skill may react to the end of one modifier by adding another.
        stats.HasExpiringModifiers = false;
        foreach (var stat in frame.Resolve(stats.DataDictionary))
        {
            if (stat.Value.TickModifiers(frame)) stats.HasExpiringModifiers = true;
        }
    }
}
