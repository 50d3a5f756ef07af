using System.Collections;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// Adds this game's records. Here a reply replaces a record whole, so hold on to the table and not to the record.
public sealed class GorvashGameDynamicModel : GameDynamicModel
{
    /// The player's heroes.
    [JsonProperty(Wire.Tables.Heroes)]
    public OrderedDictionary<string, GameGorvashCharacterDynamicModel> GorvashCharacters { get; } = [];

    [JsonProperty(Wire.Tables.Skins)]
    public OrderedDictionary<string, GameSkinDynamicModel> Skins { get; } = [];

    [JsonProperty(Wire.Tables.TokenEntities)]
    public OrderedDictionary<string, TokenEntityDynamicModel> TokenEntities { get; } = [];

    [JsonProperty(Wire.Tables.SkillNodes)]
    public OrderedDictionary<string, SkillNodeDynamicModel> SkillNodes { get; } = [];

    /// Offers end, so a reply replaces this whole table.
    [JsonProperty(Wire.Tables.Offers, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public OrderedDictionary<string, OfferDynamicModel> Offers { get; set; } = [];

    /// When each gem pack that has been taken can be had again, in Unix seconds.
    [JsonProperty(Wire.Tables.GemPacks, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public Dictionary<string, int> GemPacks { get; set; } = [];

    [JsonProperty(Wire.Tables.EloRewards)]
    public OrderedDictionary<string, GameEloRewardDynamicModel> EloRewards { get; } = [];

    [JsonProperty(Wire.Tables.CodexRewards)]
    public OrderedDictionary<string, GameCodexRewardsDynamicModel> CodexRewards { get; } = [];

    [JsonProperty(Wire.Tables.FriendshipRewards)]
    public OrderedDictionary<string, GameFriendshipRewardDynamicModel> FriendshipRewards { get; } = [];

    [JsonProperty(Wire.Tables.LastOnboardingMatchIndex)]
    public int LastOnboardingMatchIndex { get; set; }

    /// None between seasons.
    [JsonProperty(Wire.Tables.SeasonPass, NullValueHandling = NullValueHandling.Include)]
    public SeasonPassEventDynamicModel? SeasonPass { get; set; } = new();

    public override void Forget()
    {
        base.Forget();
        IDictionary[] tables =
            [GorvashCharacters, Skins, TokenEntities, SkillNodes, Offers, GemPacks, EloRewards, CodexRewards, FriendshipRewards];
        foreach (var table in tables) table.Clear();
        LastOnboardingMatchIndex = 0;
        SeasonPass = new();
    }

    /// True for a hero or a skin that the player has, and so can't be given again.
    public bool Owns(Prize prize) => prize.Type switch
    {
        Prize.HeroType => GorvashCharacters.GetValueOrDefault(prize.Id) is { Unlocked: true },
        Prize.SkinType => Skins.GetValueOrDefault(prize.Id) is { IsUnlocked: true },
        _ => false,
    };
}
