namespace Gorvash.Server;

/// <summary>Pays for a match that was played on the player's machine. The server can only check that each pays once, in order.</summary>
sealed class CompleteOnboardingMatch() : PlayerCommand(Wire.CompleteOnboardingMatch.Path)
{
    public override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var last = player.Data.LastOnboardingMatchIndex;
        var match = game.onboardingMatches.Find(call.Parameters.Text(Wire.CompleteOnboardingMatch.Match))
            ?? throw new Refusal(GameErrorCodes.StaticIdNotFound, "there is no such onboarding match");
        if (match.index <= last) throw new Refusal(RewardErrorCodes.ALREADY_CLAIMED, "the player has completed that match");
        if (game.onboardingMatches.Values.Any(other => other.index > last && other.index < match.index))
            throw new Refusal(RewardErrorCodes.THRESHOLD_NOT_REACHED, "an earlier match is still to be played");

        player.Data.LastOnboardingMatchIndex = match.index;
        var prizes = (match.rewards ?? []).Select(id => game.onboardingMatchesRewards.Find(id)?.ToPrize()).OfType<Prize>();
        call.Reply[Wire.Prizes] = call.Grant(player, prizes);
    }
}
