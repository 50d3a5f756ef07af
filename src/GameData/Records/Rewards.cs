using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One reward of the trophy road. Its prizes are parallel lists.
public sealed class GameEloRewardStaticModel
{
    public string id = "";
    public int threshold;
    [JsonProperty("reward_types")] public string[]? rewardTypes;
    [JsonProperty("reward_ids")] public string[]? rewardIds;
    [JsonProperty("reward_amounts")] public int[]? rewardAmounts;

    public IEnumerable<Prize> Prizes() => Prize.Zip(rewardTypes, rewardIds, rewardAmounts);
}
