/*
 * Visits every stat of an entity once per tick and lets it tick its modifiers.
 */
namespace Gorvash.Sim;

/// Modifiers age and expire.
public sealed class StatsSystem : GameplaySystem<Stats>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Stats stats)
    {
        foreach (var stat in frame.Resolve(stats.DataDictionary)) stat.Value.TickModifiers(frame);
    }
}
