using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// A reward for having a number of friends. Its prizes are parallel lists.
public sealed class GameFriendshipRewardStaticModel
{
    public string id = "";
    [JsonProperty("friends_amount")] public int friendsAmount;
    public string[]? rewards;
    [JsonProperty("reward_ids")] public string[]? rewardsIds;
    [JsonProperty("reward_amounts")] public int[]? rewardsAmounts;

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewards, rewardsIds, rewardsAmounts);
}
