using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class ClaimReward
    {
        public const string EloPath = "/EloRewards/Claim";
        public const string CodexPath = "/CodexRewards/Claim";
        public const string FriendshipPath = "/FriendshipRewards/Claim";
        public const string Reward = "id";
        public const string Prizes = "prizes";
    }
}

/// <summary>Why a reward of the trophy road, of the codex or for friendships can't be claimed.</summary>
public static class RewardErrorCodes
{
    public const int ALREADY_CLAIMED = 41267;
    public const int THRESHOLD_NOT_REACHED = 6649;
    public const int STATISTICS_NOT_REACHED = 26108;
}

/// <summary>Whether the player has taken one reward of a track.</summary>
public abstract class RewardClaim
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("claimed")] public bool Claimed { get; set; }
}

public sealed class GameEloRewardDynamicModel : RewardClaim;

public sealed class GameCodexRewardsDynamicModel : RewardClaim;

public sealed class GameFriendshipRewardDynamicModel : RewardClaim;
