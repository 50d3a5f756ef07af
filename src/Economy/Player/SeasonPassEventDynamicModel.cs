using Newtonsoft.Json;

namespace Gorvash.Economy;

/// The player's current season.
public sealed class SeasonPassEventDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";

    /// When this run of the season began. A season that comes round again starts afresh.
    [JsonProperty("start_date")] public int StartDate { get; set; }

    [JsonProperty("is_premium")] public bool IsPremiumPassUnlocked { get; set; }
    [JsonProperty("final_reward_points")] public int FinalRewardPoints { get; set; }

    [JsonProperty("rewards", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, SeasonPassRewardDynamicModel> Rewards { get; set; } = [];
}

/// Whether the player has taken one reward of the season.
public sealed class SeasonPassRewardDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("is_claimed")] public bool IsClaimed { get; set; }
}
