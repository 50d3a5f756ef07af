namespace Gorvash.Server;

/// <summary>Ends the player's match, and pays for it. The result is the referee's; the one that the client sends is ignored.</summary>
sealed class EndMatch() : PlayerCommand(Wire.EndMatch.Path)
{
    public override bool AsksReferee => true;

    public override void Run(Call call, Player player)
    {
        var entry = MatchEntry.Of(player);
        if (entry.IsSettled || !entry.HasStarted) throw new Refusal(MatchErrorCodes.NOT_IN_A_MATCH, "the player has no open match");

        call.Reply[Wire.EndMatch.MatchResult] = Settlement.Pay(call, player)
            ?? throw new Refusal(MatchErrorCodes.INVALID_MATCH_RESULT, "the referee has seen no end of the match for this player");
        entry.Untold = null;
        call.Reply[Wire.Match] = entry.Match;
        call.Reply.IncludeAccount();
    }
}
