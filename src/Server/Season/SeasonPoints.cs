namespace Gorvash.Server;

/// <summary>Season points by place, as far as the day's limit allows.</summary>
sealed class SeasonPointsPayout : MatchPayout
{
    protected override void Pay(Call call, Player player, FinishedMatch match, MultiplayerMatchResultModel result)
    {
        var config = call.Content.Model.matchConfig[match.Entry.Match.configId];
        var leftToday = Math.Max(0, config.gorvashPointsDailyLimit - player.Account.EndMatchGorvashPoints);
        var points = Math.Min(config.gorvashPoints.Row(match.Place), leftToday);

        call.Grant(player, Prize.Resource(eResource.GORVASH_POINTS.ToStaticId(), points));
        player.Account.EndMatchGorvashPoints += points;
        result.gorvashPointsReward = points;
    }
}

/// <summary>Matches earn season points up to a daily limit, and the count starts again at midnight.</summary>
sealed class DailyPointsUpkeep : Upkeep
{
    sealed class Counted
    {
        public int Day { get; set; }
    }

    protected override void Run(Call call, Player player)
    {
        var counted = player.Data.Private<Counted>("dailyPoints");

        // A clock that is put back across midnight begins no new day.
        if (counted.Day - call.Today is 0 or 1) return;

        counted.Day = call.Today;
        player.Account.EndMatchGorvashPoints = 0;
    }
}
