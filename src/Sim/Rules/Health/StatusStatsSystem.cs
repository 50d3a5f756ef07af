/*
 * Updates every entry of an entity's status stats once per tick; each entry handles its own
 * changes.
 */
namespace Gorvash.Sim;

/// Regeneration and damage over time.
public sealed class StatusStatsSystem : GameplaySystem<StatusStats>
{
    protected override void Tick(Frame frame, EntityRef entity, ref StatusStats statusStats)
    {
        foreach (var statusStat in frame.Resolve(statusStats.DataDictionary)) statusStat.Value.Update(frame);
    }
}
