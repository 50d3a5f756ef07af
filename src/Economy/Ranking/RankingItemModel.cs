using Newtonsoft.Json;

namespace Gorvash.Economy;

/// One row of a ranking.
public class RankingItemModel
{
    [JsonProperty("id_user")] public string Id { get; set; } = "";
    [JsonProperty("nick")] public string Nick { get; set; } = "";
    [JsonProperty("ranking_score")] public int RankingScore { get; set; }
}
