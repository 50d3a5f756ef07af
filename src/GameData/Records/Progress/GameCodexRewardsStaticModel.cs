using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A reward for bringing a statistic to a value. Its prizes are parallel lists.
public sealed class GameCodexRewardsStaticModel
{
    public string id = "";
    public string? statistic;
    [JsonProperty("associated_key")] public string? associatedKey;
    [JsonProperty("statistic_value")] public int statisticValue;
    [JsonProperty("rewards")] public string[]? rewardsType;
    [JsonProperty("reward_ids")] public string[]? rewardIds;
    [JsonProperty("reward_amounts")] public int[]? rewardAmounts;

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewardsType, rewardIds, rewardAmounts);
}
