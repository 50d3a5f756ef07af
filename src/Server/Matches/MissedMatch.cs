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

        // The relay may have charged the player before this call, so both are sent even if they don't change now.
        call.Reply.IncludeAccount();
        call.Reply.Include(Wire.Tables.Heroes);
    }
}
