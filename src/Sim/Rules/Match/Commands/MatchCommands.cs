/*
 * Turns commands into signals, events or a change of the global pause flag, and leaves any further
 * work to the listeners.
 */
namespace Gorvash.Sim;

public sealed partial class Game_PlayerReady : IExecutableDeterministicCommand
{
    public void Execute(Frame frame) => frame.Signals.OnPlayerReady(PlayerIndex);
}

public sealed partial class Game_ForceSelectWave : IExecutableDeterministicCommand
{
    public void Execute(Frame frame) => frame.Signals.OnForceSelectWave(Wave);
}

public sealed partial class Sticker_Send : IExecutableDeterministicCommand
{
    public void Execute(Frame frame) => frame.Events.StickerSend(Character, StickerIndex);
}

/// Stops the fight but not the clock.
public sealed partial class Tutorial_PauseGame : IExecutableDeterministicCommand
{
    /// <summary>
    /// Unlike MatchTimer.Pause, this leaves the clock's own timer alone.
    /// </summary>
    public void Execute(Frame frame) => frame.Global.IsGamePaused = true;
}

public sealed partial class Tutorial_ResumeGame : IExecutableDeterministicCommand
{
    /// <summary>
    /// Clears just the flag, so a clock stopped by MatchTimer.Pause stays stopped.
    /// </summary>
    public void Execute(Frame frame) => frame.Global.IsGamePaused = false;
}
