namespace Gorvash.Sim;

public partial struct MatchTimer
{
    /// Stops the clock and the game.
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

    /// False, with an error in the log, on a map without a clock.
    public static bool TryPause(Frame frame)
    {
        var found = frame.TryGetSingleton<MatchTimer>(out var clock);
        if (found) clock.Value.Pause(frame);
        else Log.Error("#Match Timer# Couldn't find MatchTimer singleton component to Pause.");
        return found;
    }

    /// False, with an error in the log, on a map without a clock.
    public static bool TryResume(Frame frame)
    {
        var found = frame.TryGetSingleton<MatchTimer>(out var clock);
        if (found) clock.Value.Resume(frame);
        else Log.Error("#Match Timer# Couldn't find MatchTimer singleton component to Resume.");
        return found;
    }
}
