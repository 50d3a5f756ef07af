namespace Gorvash.Server;

/// The shell has no fights, so there is never anything to report. It comes without a session, and must not tell of any player.
sealed class RefreshCombatLog() : OpenCommand(Wire.RefreshCombatLog.Path), IShellCommand
{
    public override void Run(Call call) => call.Parameters.Text(Wire.RefreshCombatLog.UserId);
}
