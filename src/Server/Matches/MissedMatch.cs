namespace Gorvash.Server;

/// <summary>
/// Pays for a match with which the client has lost touch, and returns its result. For a client that is still running: one that was
/// restarted gets the result when it signs in.
/// </summary>
sealed class MissedMatch() : PlayerCommand(Wire.MissedMatch.Path)
{
    public override bool AsksReferee => true;

    public override void Run(Call call, Player player)
    {
        Settlement.Pay(call, player);
        if (Settlement.TellMissed(call, player, wasOutOfTouch: true) is { } missed) call.Reply[Wire.SignIn.MissedMatch] = missed;
        call.Reply.IncludeAccount();
    }
}
