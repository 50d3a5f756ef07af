/*
 * Hands the asset's entry ids to the `ScheduleManager` singleton at initialization, and does
 * nothing if either is missing.
 */
namespace Gorvash.Sim;

/// Fills the schedule when the match starts.
public sealed class ScheduleSystem : SignalSystem
{
    public override void Initialize(Frame frame)
    {
        if (frame.DynamicAssets.TryFind<ScheduleIdsData>(ScheduleIdsData.PATH, out var data)
            && frame.TryGetSingleton<ScheduleManager>(out var schedule))
            schedule.Value.Initialize(frame, data.ScheduleIds);
    }
}
