using Gorvash.Shell;
using Newtonsoft.Json;

namespace Gorvash.Shelf;

/// <summary>A ranked season that comes again every day, week or month.</summary>
sealed record SeasonStaticModel
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("mode")] public string? Mode { get; init; }
    [JsonProperty("start")] public string? Period { get; init; }
    [JsonProperty("pre_season_duration")] public int PreSeasonDuration { get; init; }
    [JsonProperty("ignore_week_days")] public int[] IgnoredWeekDays { get; init; } = [];
    [JsonProperty("ranking_names")] public string[] RankingNames { get; init; } = [];
    [JsonProperty("language_key")] public string? MessagesLanguageKey { get; init; }

    /// <summary>A text that the ids of all the season's rewards contain.</summary>
    [JsonProperty("prizes_prefix")] public string PrizesPrefix { get; init; } = "";

    // What a restart does is up to the server.
    [JsonProperty("elo_reduction")] public bool ReduceEloOnRestart { get; init; }
    [JsonProperty("delete_ranking")] public bool DeleteRankingOnRestart { get; init; }
    [JsonProperty("elo_base")] public int RestartBaseElo { get; init; }
    [JsonProperty("elo_reduce")] public float RestartEloFactor { get; init; }
}

/// <summary>A reward of a season. It is for a range of Elo if it has one, or else for a position, or else for a percentile.</summary>
sealed record SeasonRewardStaticModel
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("min_elo")] public int MinElo { get; init; }
    [JsonProperty("max_elo")] public int MaxElo { get; init; }
    [JsonProperty("position")] public int Position { get; init; }
    [JsonProperty("percent")] public int Percentage { get; init; }
    [JsonProperty("rank")] public string? Rank { get; init; }
    [JsonProperty("resources")] public string[]? Resources { get; init; }
    [JsonProperty("amounts")] public int[]? Amounts { get; init; }
    [JsonProperty("items")] public string[]? Items { get; init; }
    [JsonProperty("item_amounts")] public int[]? ItemAmounts { get; init; }
    [JsonProperty("gacha")] public string? GachaId { get; init; }
}

enum ESeasonMode { Synchronous, Asynchronous }

enum ESeasonPeriod { DAILY, WEEKLY, MONTHLY }

sealed class Season(SeasonStaticModel template) : IModel
{
    public SeasonStaticModel Template => template;

    /// <summary>Filled by the warehouse. A player gets the first reward that accepts them.</summary>
    public List<SeasonReward> Rewards { get; } = [];

    public ESeasonMode Mode { get; } = Named<ESeasonMode>(template.Mode);
    public ESeasonPeriod Period { get; } = Named<ESeasonPeriod>(template.Period);

    public string Id => template.Id;

    public string GetRankingName(int index) => template.RankingNames.ElementAtOrDefault(index) ?? "";

    public bool IsWeekDayIgnored(int day) => template.IgnoredWeekDays.Contains(day);

    static T Named<T>(string? name) where T : struct, Enum =>
        Enum.GetValues<T>().FirstOrDefault(value => $"{value}" == name || $"{value}" == name?.ToUpperInvariant());
}

sealed class SeasonsWarehouse(IWarehouse<SeasonReward> rewards) : DataWarehouse<Season>
{
    public override bool ResolveReferences(Season season)
    {
        season.Rewards.AddRange([.. rewards.Find(reward => reward.Id.Contains(season.Template.PrizesPrefix)).Except(season.Rewards)]);
        return true;
    }
}

sealed class SeasonReward(SeasonRewardStaticModel template) : IModel
{
    public SeasonRewardStaticModel Template => template;

    public string Id => template.Id;

    public string GetResourceName(int index) => template.Resources.Row(index);
    public int GetResourceAmount(int index) => template.Amounts.Row(index);
    public string GetItemName(int index) => template.Items?.ElementAtOrDefault(index) ?? "";
    public int GetItemAmount(int index) => template.ItemAmounts.Row(index);

    public bool Accepts(string userId, IRankingModel ranking)
    {
        var count = ranking.GetRankingCount();
        return Enumerable.Range(0, count).Where(index => ranking.GetRankingItem(index).Id == userId).Any(index => template switch
        {
            { MinElo: > 0 } or { MaxElo: > 0 } => IsInRange(ranking.GetRankingItem(index).RankingScore),
            { Position: > 0 } => index < template.Position,

            // A player who is alone in the ranking has no percentile.
            { Percentage: > 0 } => index / (count - 1f) * 100 <= template.Percentage,
            _ => false,
        });
    }

    bool IsInRange(int elo) => template.MinElo <= elo && elo < template.MaxElo;
}

/// <summary>
/// Calculates how far a season has come, in seconds, and what it pays.
/// Periods follow this machine's date in UTC, but the current time is the server's. For an unknown season, the methods return false or 0.
/// </summary>
sealed class SeasonSystem(IWarehouse<Season> seasons, IRankingController rankings, ITimeProvider serverTime, TimeProvider device)
{
    public Season? GetFirstNotFinishedSeason() => seasons.FirstOrDefault(season => !HasFinished(season.Id));

    public bool HasStarted(string id) => seasons.Find(id) is not null && CalculateSecondsElapsed(id, includePreSeason: false) >= 0;

    public bool IsPreSeason(string id) => CalculateSecondsElapsed(id, includePreSeason: true) < CalculatePreSeasonDuration(id);

    public bool HasFinished(string id) => seasons.Find(id) is { } season && serverTime.Time >= CalculateEndTime(season.Period);

    public int CalculateDuration(string id, bool includePreSeason) =>
        seasons.Find(id) is { } season ? CalculateEndTime(season.Period) - StartOf(season, includePreSeason) : 0;

    public int CalculatePreSeasonDuration(string id) => seasons.Find(id)?.Template.PreSeasonDuration ?? 0;

    public int CalculateSecondsElapsed(string id, bool includePreSeason) =>
        seasons.Find(id) is { } season ? serverTime.Time - StartOf(season, includePreSeason) : 0;

    public int CalculateSecondsRemaining(string id) =>
        CalculateDuration(id, includePreSeason: false) - CalculateSecondsElapsed(id, includePreSeason: false);

    public int CalculatePreSeasonSecondsRemaining(string id) =>
        Math.Max(0, CalculatePreSeasonDuration(id) - CalculateSecondsElapsed(id, includePreSeason: true));

    public int CalculateStartTime(ESeasonPeriod period, int preSeasonSeconds = 0) => Timestamp(FirstDayOf(period)) + preSeasonSeconds;

    /// <summary>Returns when the current period ends. A monthly season ends when the last day of the month begins.</summary>
    public int CalculateEndTime(ESeasonPeriod period) => Timestamp(period switch
    {
        ESeasonPeriod.WEEKLY => FirstDayOf(period).AddDays(7),
        ESeasonPeriod.MONTHLY => FirstDayOf(period).AddMonths(1).AddDays(-1),
        _ => FirstDayOf(period).AddDays(1),
    });

    /// <summary>Returns the player's reward in each of the season's rankings, or null where the player has earned nothing.</summary>
    public IEnumerable<SeasonReward?> SelectRewards(string userId, string seasonId) =>
        from name in seasons.Find(seasonId)?.Template.RankingNames ?? []
        where !string.IsNullOrEmpty(name)
        select SelectReward(userId, name, seasonId);

    public SeasonReward? SelectReward(string userId, string rankingId, string seasonId) =>
        rankings.GetRanking(rankingId) is { } ranking
            ? seasons.Find(seasonId)?.Rewards.Find(reward => reward.Accepts(userId, ranking))
            : null;

    int StartOf(Season season, bool includePreSeason) =>
        CalculateStartTime(season.Period, includePreSeason ? 0 : season.Template.PreSeasonDuration);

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

    static int Timestamp(DateTime date) => (int)(date - DateTime.UnixEpoch).TotalSeconds;
}
