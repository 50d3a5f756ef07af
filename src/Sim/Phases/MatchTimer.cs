namespace Gorvash.Sim;

/// <summary>The match clock.</summary>
[FrameData(829)]
public partial struct MatchTimer : ISingleton
{
    public AssetRef<MatchTimerData> data;
    public Timer timer;

    /// <summary>Stops the clock and the game.</summary>
    public void Pause(Frame frame)
    {
        timer.Pause();
        frame.Global.IsGamePaused = true;
        frame.LogInfo("#Match Timer# -- <b><color=green>Match timer > Pause</color></b>");
    }

    public void PauseWithoutPausingGame(Frame frame)
    {
        timer.Pause();
        frame.Global.IsGamePaused = false;
        frame.LogInfo("#Match Timer# -- <b><color=green>Match timer > Pause Without Pausing Game</color></b>");
    }

    public void Resume(Frame frame)
    {
        timer.Resume();
        frame.Global.IsGamePaused = false;
        frame.LogInfo("#Match Timer# -- <b><color=green>Match timer > Resume</color></b>");
    }

    /// <summary>Pauses the clock and the game. Returns false, with an error in the log, if the map has no clock.</summary>
    public static bool TryPause(Frame frame)
    {
        var found = frame.TryGetSingleton<MatchTimer>(out var clock);
        if (found) clock.Value.Pause(frame);
        else Log.Error("#Match Timer# Couldn't find MatchTimer singleton component to Pause.");
        return found;
    }

    /// <summary>Resumes the clock and the game. Returns false, with an error in the log, if the map has no clock.</summary>
    public static bool TryResume(Frame frame)
    {
        var found = frame.TryGetSingleton<MatchTimer>(out var clock);
        if (found) clock.Value.Resume(frame);
        else Log.Error("#Match Timer# Couldn't find MatchTimer singleton component to Resume.");
        return found;
    }
}

/// <summary>Not read by any rule. `GameModeSetting.MatchDuration` decides how long a match lasts.</summary>
[AssetKind(277)]
public sealed class MatchTimerData : Asset
{
    public FP MatchDuration;
}

/// <summary>Counts down the match clock, raises the scheduled signals when they are due, and ends the match at zero.</summary>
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
        if (clock.timer.HasFinished) return;

        clock.timer.Tick(frame);
        if (frame.TryGetSingleton<ScheduleManager>(out var schedule)) schedule.Value.CheckSchedule(frame, clock.timer.TimeLeft.AsInt);
        if (clock.timer.HasFinished) frame.Signals.OnGameOver();
    }
}
