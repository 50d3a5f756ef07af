/*
 * Pays a finished match's season points and adds them to the day's count, which DailyPointsUpkeep
 * sets back to zero.
 */
namespace Gorvash.Server;

/// Season points by place, as far as the day's limit allows.
sealed class SeasonPointsPayout : MatchPayout
{
    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var config = call.Content.Model.matchConfig[match.Entry.Match.configId];
        // With a limit of 100 and 90 counted, a place worth 25 pays 10. A count above the limit
        // leaves 0, not a negative payout.
        var leftToday = Math.Max(0, config.gorvashPointsDailyLimit - player.Account.EndMatchGorvashPoints);
        var points = Math.Min(config.gorvashPoints.Row(match.Place), leftToday);

        call.Grant(player, Prize.Resource(eResource.GORVASH_POINTS.ToStaticId(), points));
        player.Account.EndMatchGorvashPoints += points;
        result.gorvashPointsReward = points;
    }
}
