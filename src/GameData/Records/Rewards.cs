using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One reward of the trophy road. Its prizes are parallel lists.</summary>
public sealed class GameEloRewardStaticModel
{
    public string id = "";
    public int threshold;
    [JsonProperty("reward_types")] public string[]? rewardTypes;
    [JsonProperty("reward_ids")] public string[]? rewardIds;
    [JsonProperty("reward_amounts")] public int[]? rewardAmounts;

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewardTypes, rewardIds, rewardAmounts);
}

/// <summary>A reward for bringing a statistic to a value. Its prizes are parallel lists.</summary>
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

/// <summary>A reward for having a number of friends. Its prizes are parallel lists.</summary>
public sealed class GameFriendshipRewardStaticModel
{
    public string id = "";
    [JsonProperty("friends_amount")] public int friendsAmount;
    public string[]? rewards;
    [JsonProperty("reward_ids")] public string[]? rewardsIds;
    [JsonProperty("reward_amounts")] public int[]? rewardsAmounts;

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewards, rewardsIds, rewardsAmounts);
}
