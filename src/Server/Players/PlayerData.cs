using Newtonsoft.Json;

namespace Gorvash.Server;

/// The part of "dynamicData" that is one player's alone, as it is sent and as it is stored. Friends and inbox have tables of their own.
sealed class PlayerData
{
    [JsonProperty("gorvashCharacters")] public Dictionary<string, GameGorvashCharacterDynamicModel> Heroes { get; } = [];
    [JsonProperty("skins")] public Dictionary<string, GameSkinDynamicModel> Skins { get; } = [];
    [JsonProperty("skillNodes")] public Dictionary<string, SkillNodeDynamicModel> SkillNodes { get; } = [];
    [JsonProperty("tokenEntities")] public Dictionary<string, TokenEntityDynamicModel> TokenEntities { get; } = [];
    [JsonProperty("statistics")] public Dictionary<string, StatisticsDynamicModel> Statistics { get; } = [];
    [JsonProperty("progress")] public Dictionary<string, ProgressDynamicModel> Progress { get; } = [];
    [JsonProperty("eloRewards")] public Dictionary<string, GameEloRewardDynamicModel> EloRewards { get; } = [];
    [JsonProperty("codexRewards")] public Dictionary<string, GameCodexRewardsDynamicModel> CodexRewards { get; } = [];
    [JsonProperty("friendshipRewards")] public Dictionary<string, GameFriendshipRewardDynamicModel> FriendshipRewards { get; } = [];
    [JsonProperty("seasonPass")] public SeasonPassEventDynamicModel SeasonPass { get; set; } = new();
    [JsonProperty("lastOnboardingMatchIndex")] public int LastOnboardingMatchIndex { get; set; }
}
