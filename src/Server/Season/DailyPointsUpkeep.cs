namespace Gorvash.Server;

/// Matches earn season points up to a daily limit, and the count starts again at midnight.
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
