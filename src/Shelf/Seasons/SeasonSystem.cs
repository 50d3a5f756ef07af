/*
 * Works out a season's times and rewards on demand and stores nothing. The times all build on
 * `FirstDayOf`, which finds the current period by the device's clock; the server's time is then
 * measured against its start and end. When the device's calendar enters a new period, the start
 * and end move with it. Rewards come from matching the player against each named ranking, and
 * `SelectRewards` does so only as its result is enumerated.
 */
namespace Gorvash.Workshop.Shell;

/// Where a season stands, in seconds, and what it pays. Periods go by this machine's calendar, in UTC; now is the server's time.
/// Of an unknown season nothing is true, and every time is 0.
sealed class SeasonSystem(IWarehouse<Season> seasons, IRankingController rankings, ITimeProvider serverTime, TimeProvider device)
{
    public Season? GetFirstNotFinishedSeason() => seasons.FirstOrDefault(season => !HasFinished(season.Id));

    /// <summary>
    /// The lookup is needed because an unknown season has 0 seconds elapsed, which would count as
    /// started.
    /// </summary>
    public bool HasStarted(string id) => seasons.Find(id) is not null && CalculateSecondsElapsed(id, includePreSeason: false) >= 0;

    /// <summary>
    /// Both sides count from the period's first second. For an unknown season this is 0 &lt; 0,
    /// hence false.
    /// </summary>
    public bool IsPreSeason(string id) => CalculateSecondsElapsed(id, includePreSeason: true) < CalculatePreSeasonDuration(id);

    public bool HasFinished(string id) => seasons.Find(id) is { } season && serverTime.Time >= CalculateEndTime(season.Period);

    public int CalculateDuration(string id, bool includePreSeason) =>
        seasons.Find(id) is { } season ? CalculateEndTime(season.Period) - StartOf(season, includePreSeason) : 0;

    public int CalculatePreSeasonDuration(string id) => seasons.Find(id)?.Template.PreSeasonDuration ?? 0;

    /// <summary>
    /// Negative before the start that was asked for: half an hour into a pre-season of 3600
    /// seconds, the season proper has -1800.
    /// </summary>
    public int CalculateSecondsElapsed(string id, bool includePreSeason) =>
        seasons.Find(id) is { } season ? serverTime.Time - StartOf(season, includePreSeason) : 0;

    /// <summary>
    /// The start cancels out, which leaves end minus now. For a daily season at 02:00 with 3600
    /// seconds of pre-season, 82800 - 3600 = 79200, or 22 hours. Past the end it is negative.
    /// </summary>
    public int CalculateSecondsRemaining(string id) =>
        CalculateDuration(id, includePreSeason: false) - CalculateSecondsElapsed(id, includePreSeason: false);

    public int CalculatePreSeasonSecondsRemaining(string id) =>
        Math.Max(0, CalculatePreSeasonDuration(id) - CalculateSecondsElapsed(id, includePreSeason: true));

    public int CalculateStartTime(ESeasonPeriod period, int preSeasonSeconds = 0) => Timestamp(FirstDayOf(period)) + preSeasonSeconds;

    /// A month's season ends as its last day begins.
    public int CalculateEndTime(ESeasonPeriod period) => Timestamp(period switch
    {
        ESeasonPeriod.WEEKLY => FirstDayOf(period).AddDays(7),
        ESeasonPeriod.MONTHLY => FirstDayOf(period).AddMonths(1).AddDays(-1),
        _ => FirstDayOf(period).AddDays(1),
    });

    /// One for each of the season's rankings; none where the player has earned nothing.
    public IEnumerable<SeasonReward?> SelectRewards(string userId, string seasonId) =>
        from name in seasons.Find(seasonId)?.Template.RankingNames ?? []
        where !string.IsNullOrEmpty(name)
        select SelectReward(userId, name, seasonId);

    /// <summary>
    /// Takes the first reward in the season's list that accepts the player. An unknown ranking or
    /// season gives null.
    /// </summary>
    public SeasonReward? SelectReward(string userId, string rankingId, string seasonId) =>
        rankings.GetRanking(rankingId) is { } ranking
            ? seasons.Find(seasonId)?.Rewards.Find(reward => reward.Accepts(userId, ranking))
            : null;

    int StartOf(Season season, bool includePreSeason) =>
        CalculateStartTime(season.Period, includePreSeason ? 0 : season.Template.PreSeasonDuration);

    /// <summary>
    /// On Thursday the 15th, a weekly period began on Monday the 12th and a monthly one on the 1st,
    /// by adding 1 - 15 days.
    /// </summary>
    DateTime FirstDayOf(ESeasonPeriod period)
    {
        var today = device.GetUtcNow().UtcDateTime.Date;
        return period switch
        {
            ESeasonPeriod.WEEKLY => today.StartOfWeek(DayOfWeek.Monday),
            ESeasonPeriod.MONTHLY => today.AddDays(1 - today.Day),
            _ => today,
        };
    }

    /// <summary>
    /// The subtraction ignores the date's kind, so the date must already be in UTC.
    /// </summary>
    static int Timestamp(DateTime date) => (int)(date - DateTime.UnixEpoch).TotalSeconds;
}
