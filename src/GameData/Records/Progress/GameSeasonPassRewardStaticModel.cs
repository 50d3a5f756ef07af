using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One step of a season's track. Its prizes are three parallel lists: kinds, ids and amounts.
public sealed class GameSeasonPassRewardStaticModel
{
    public string id = "";
    public int index;
    public string? type;
    public int points;
    [JsonProperty("buy_menu_index")] public int buyMenuIndex;
    public string? icon;
    public string[]? rewards;
    [JsonProperty("reward_ids")] public string[]? rewardIds;
    [JsonProperty("reward_amounts")] public int[]? rewardAmounts;

    [JsonIgnore] public bool IsPremium => type == "PREMIUM";

    /// It repeats without end after the last level, and its points are those of one repetition.
    [JsonIgnore] public bool IsFinalReward => type == "FINAL";

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewards, rewardIds, rewardAmounts);
}
