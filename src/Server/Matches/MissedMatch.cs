namespace Gorvash.Server;

/// <summary>For a player whose game has lost its match and runs on: pays for it, and says what came of it.</summary>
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
