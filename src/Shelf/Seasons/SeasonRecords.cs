using Newtonsoft.Json;

namespace Gorvash.Workshop.Shell;

/// A ranked season that comes again every day, week or month.
sealed record SeasonStaticModel
{
    [JsonProperty("id")] public string Id { get; init; } = "";
    [JsonProperty("mode")] public string? Mode { get; init; }
    [JsonProperty("start")] public string? Period { get; init; }
    [JsonProperty("pre_season_duration")] public int PreSeasonDuration { get; init; }
    [JsonProperty("ignore_week_days")] public int[] IgnoredWeekDays { get; init; } = [];
    [JsonProperty("ranking_names")] public string[] RankingNames { get; init; } = [];
    [JsonProperty("language_key")] public string? MessagesLanguageKey { get; init; }

    /// Found anywhere in the ids of its rewards.
    [JsonProperty("prizes_prefix")] public string PrizesPrefix { get; init; } = "";

    // What a restart does is up to the server.
    [JsonProperty("elo_reduction")] public bool ReduceEloOnRestart { get; init; }
    [JsonProperty("delete_ranking")] public bool DeleteRankingOnRestart { get; init; }
    [JsonProperty("elo_base")] public int RestartBaseElo { get; init; }
    [JsonProperty("elo_reduce")] public float RestartEloFactor { get; init; }
}

/// It goes by a range of elo if it has one, or else by a position, or else by a percentile.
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
