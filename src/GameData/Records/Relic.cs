using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One relic of the shop in a match: its skills and prices, and when it may be offered.</summary>
public sealed class GameRelicStaticModel
{
    public string id = "";
    public string? skill;
    public string[]? skills;
    public int max_level;
    public int[]? cost_by_level;
    public string? rarity;
    public string[]? needed_relics;
    public string[]? banned_relics;
    public string[]? any_needed_relics;
    public string? min_elo_range_needed;
    public string[]? unlock_by_heroes;
}

/// <summary>A relic of the shop in a match.</summary>
public sealed class RelicStaticModel(GameRelicStaticModel record)
{
    public string Id => record.id;
    public string IconName => IconOf(Id);
    public IReadOnlyList<string> Skills => record.skills ?? [];
    public int MaxLevel => record.max_level;
    public IReadOnlyList<int> CostByLevel => record.cost_by_level ?? [];
    public eRelicRarity Rarity => DataText.ToEnum<eRelicRarity>(record.rarity);
    public IReadOnlyList<string> NeededRelics => record.needed_relics ?? [];
    public IReadOnlyList<string> BannedRelics => record.banned_relics ?? [];
    public IReadOnlyList<string> AnyNeededRelics => record.any_needed_relics ?? [];
    public string? MinEloRangeNeeded => record.min_elo_range_needed;
    public IReadOnlyList<string> UnlockByHeroes => record.unlock_by_heroes ?? [];

    public static string IconOf(string id) => id.ToLowerInvariant();

    /// <summary>
    /// Returns the id of the statistic that is above 0 once the player has discovered the relic. If `id` is already
    /// that of the statistic, returns it unchanged.
    /// </summary>
    public static string DiscoveryStatistic(string id) =>
        id.Contains(StatisticsConstants.DISCOVERED_SUFFIX) ? id : id + StatisticsConstants.DISCOVERED_SUFFIX;
}

/// <summary>The odds of each rarity in the three phases of the relic shop.</summary>
public sealed class GameRelicConstantsStaticModel
{
    public string id = "";
    [JsonProperty("probability_phase1")] public float[]? probabilityPhase1;
    [JsonProperty("probability_phase2")] public float[]? probabilityPhase2;
    [JsonProperty("probability_phase3")] public float[]? probabilityPhase3;
}

/// <summary>How many relics a hero is offered, and which never.</summary>
public sealed class GameShopListGeneratorStaticModel
{
    public string id = "";
    public int relics_to_create;
    public string[]? banned_relics;
}

/// <summary>How long the relic shop stays open, and what a new offer costs.</summary>
public sealed class GameShopSettingsStaticModel
{
    public string id = "";
    public float shop_duration;
    public int refresh_cost;
    public int[]?[]? refresh_costs;
}
