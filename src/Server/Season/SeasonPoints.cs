namespace Gorvash.Server;

/// <summary>Pays season points by place, up to the daily limit.</summary>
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

/// <summary>Restarts the count of the day's season points at midnight. Matches pay such points only up to a daily limit.</summary>
sealed class DailyPointsUpkeep : Upkeep
{
    sealed class Counted
    {
        public int Day { get; set; }
    }

    protected override void Run(Call call, Player player)
    {
        var counted = player.Data.Private<Counted>("dailyPoints");

        // If the clock is set back across midnight, that doesn't begin a new day.
        if (counted.Day - call.Today is 0 or 1) return;

        counted.Day = call.Today;
        player.Account.EndMatchGorvashPoints = 0;
    }
}
