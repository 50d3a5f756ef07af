using Newtonsoft.Json;

namespace Gorvash.Economy;

/// Whether the player has taken one reward of a track.
public abstract class RewardClaim
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("claimed")] public bool Claimed { get; set; }
}

public sealed class GameEloRewardDynamicModel : RewardClaim;

public sealed class GameCodexRewardsDynamicModel : RewardClaim;

public sealed class GameFriendshipRewardDynamicModel : RewardClaim;
