using Newtonsoft.Json;

namespace Gorvash.Economy;

public static partial class Wire
{
    public static class RefreshSeasonPass
    {
        public const string Path = "/SeasonPass/Refresh";
    }

    public static class UnlockNextReward
    {
        public const string Path = "/SeasonPass/UnlockNextReward";
    }

    public static class UnlockPremium
    {
        public const string Path = "/SeasonPass/UnlockPremium";
    }

    public static class ClaimSeasonReward
    {
        public const string Path = "/SeasonPass/ClaimReward";
        public const string Id = "id";
    }
}

/// <summary>Error codes of the season pass, in addition to those of <see cref="GameErrorCodes"/>.</summary>
public static class SeasonPassErrorCodes
{
    public const int NOT_SEASON_PASS_ACTIVE = 32342;
    public const int REWARD_DOES_NOT_BELONG_TO_SEASON_PASS = 16127;
    public const int REWARD_ALREADY_CLAIMED = 31797;
    public const int NOT_ENOUGH_POINTS = 12970;
    public const int ALL_REWARDS_CLAIMED = 57538;
    public const int PREMIUM_ALREADY_UNLOCKED = 48693;
    public const int TASK_DOES_NOT_BELONG_TO_SEASON_PASS = 9919;
    public const int TASK_NOT_COMPLETED = 16965;
    public const int TASK_ALREADY_CLAIMED = 12792;
}

/// <summary>The player's current season.</summary>
public sealed class SeasonPassEventDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";

    /// <summary>When this run of the season began. A season that comes round again starts afresh.</summary>
    [JsonProperty("start_date")] public int StartDate { get; set; }

    [JsonProperty("is_premium")] public bool IsPremiumPassUnlocked { get; set; }
    [JsonProperty("final_reward_points")] public int FinalRewardPoints { get; set; }

    [JsonProperty("rewards", NullValueHandling = NullValueHandling.Ignore)]
    public Dictionary<string, SeasonPassRewardDynamicModel> Rewards { get; set; } = [];
}

/// <summary>Whether the player has taken one reward of the season.</summary>
public sealed class SeasonPassRewardDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("is_claimed")] public bool IsClaimed { get; set; }
}
