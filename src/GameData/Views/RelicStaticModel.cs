using Gorvash.Sim;

namespace Gorvash.GameData;

/// A relic of the shop in a match.
public sealed class RelicStaticModel(GameRelicStaticModel record)
{
    const string Discovered = "_DISCOVERED";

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

    /// The player's statistic that is above 0 once the relic has been discovered. Given that statistic, it answers the same.
    public static string DiscoveryStatistic(string id) => id.Contains(Discovered) ? id : id + Discovered;
}
