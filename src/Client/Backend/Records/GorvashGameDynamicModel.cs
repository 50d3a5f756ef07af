using System.Collections;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Adds this game's records. A reply replaces such a record, so keep a reference to the table and not to the record.</summary>
public sealed class GorvashGameDynamicModel : GameDynamicModel
{
    /// <summary>The player's heroes.</summary>
    [JsonProperty(Wire.Tables.Heroes)]
    public OrderedDictionary<string, GameGorvashCharacterDynamicModel> GorvashCharacters { get; } = [];

    [JsonProperty(Wire.Tables.Skins)]
    public OrderedDictionary<string, GameSkinDynamicModel> Skins { get; } = [];

    [JsonProperty(Wire.Tables.TokenEntities)]
    public OrderedDictionary<string, TokenEntityDynamicModel> TokenEntities { get; } = [];

    [JsonProperty(Wire.Tables.SkillNodes)]
    public OrderedDictionary<string, SkillNodeDynamicModel> SkillNodes { get; } = [];

    /// <summary>The current offers. A reply replaces the whole table, so that expired offers disappear.</summary>
    [JsonProperty(Wire.Tables.Offers, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public OrderedDictionary<string, OfferDynamicModel> Offers { get; set; } = [];

    /// <summary>When each gem pack becomes available again, in Unix seconds. Holds only packs that the player has taken.</summary>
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

    /// <summary>The player's season pass, or null between seasons.</summary>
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

    /// <summary>Returns true if the prize is a hero or skin that the player already has. It can't be given again.</summary>
    public bool Owns(Prize prize) => prize.Type switch
    {
        Prize.HeroType => GorvashCharacters.GetValueOrDefault(prize.Id) is { Unlocked: true },
        Prize.SkinType => Skins.GetValueOrDefault(prize.Id) is { IsUnlocked: true },
        _ => false,
    };
}
