using Newtonsoft.Json;

namespace Gorvash.Economy;

/// The best players by trophies. The player's own position counts from 0, and is -1 without trophies.
public sealed class GorvashRankingModel : RankingModel<GorvashRankingItemModel>;

public sealed class GorvashRankingItemModel : RankingItemModel
{
    [JsonProperty("PremiumSeasonPass")] public bool PremiumSeasonPass { get; set; }
}
