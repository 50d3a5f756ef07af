/*
 * Sets the clock from the selected game mode and leaves it paused, together with the game, until
 * MatchTimer resumes it.
 */
namespace Gorvash.Sim;

/// Counts the match down, fires what is scheduled on the way, and ends it at zero.
public sealed class MatchTimerSystem : SystemFor<MatchTimer>
{
    public override void Initialize(Frame frame)
    {
        if (!frame.TryGetSingleton<MatchTimer>(out var clock))
        {
            frame.LogInfo("#Match Timer# Couldn't find MatchTimer singleton component to Start.");
            return;
        }

        clock.Value.timer.SetMaxTime(GameModesSettingsData.Of(frame, frame.RuntimeConfig.GameModeSelected)?.MatchDuration ?? 0);
        clock.Value.Pause(frame);
    }

    protected override void Tick(Frame frame, EntityRef entity, ref MatchTimer clock)
    {
        // Keeps OnGameOver from being raised again on later ticks.
        if (clock.timer.HasFinished) return;

        clock.timer.Tick(frame);
        // Comes before the check for the end, so the schedule still sees the last tick.
        if (frame.TryGetSingleton<ScheduleManager>(out var schedule)) schedule.Value.CheckSchedule(frame, clock.timer.TimeLeft.AsInt);
        if (clock.timer.HasFinished) frame.Signals.OnGameOver();
    }
}
