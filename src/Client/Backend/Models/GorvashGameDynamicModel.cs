using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

/// Adds this game's records. Here a reply replaces a record whole, so hold on to the table and not to the record.
public sealed class GorvashGameDynamicModel : GameDynamicModel
{
    /// The player's heroes.
    [JsonProperty("gorvashCharacters")] public OrderedDictionary<string, GameGorvashCharacterDynamicModel> GorvashCharacters { get; } = [];

    [JsonProperty("skins")] public OrderedDictionary<string, GameSkinDynamicModel> Skins { get; } = [];
    [JsonProperty("tokenEntities")] public OrderedDictionary<string, TokenEntityDynamicModel> TokenEntities { get; } = [];
    [JsonProperty("skillNodes")] public OrderedDictionary<string, SkillNodeDynamicModel> SkillNodes { get; } = [];
    [JsonProperty("offers")] public OrderedDictionary<string, OfferDynamicModel> Offers { get; } = [];
    [JsonProperty("eloRewards")] public OrderedDictionary<string, GameEloRewardDynamicModel> EloRewards { get; } = [];
    [JsonProperty("codexRewards")] public OrderedDictionary<string, GameCodexRewardsDynamicModel> CodexRewards { get; } = [];
    [JsonProperty("friendshipRewards")] public OrderedDictionary<string, GameFriendshipRewardDynamicModel> FriendshipRewards { get; } = [];
    [JsonProperty("lastOnboardingMatchIndex")] public int LastOnboardingMatchIndex { get; set; }

    /// None between seasons.
    [JsonProperty("seasonPass", NullValueHandling = NullValueHandling.Include)]
    public SeasonPassEventDynamicModel? SeasonPass { get; set; } = new();
}
