using System.Collections;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Adds this game's records. Here a reply replaces a record whole, so hold on to the table and not to the record.</summary>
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

    /// <summary>Offers end, so a reply replaces this whole table.</summary>
    [JsonProperty(Wire.Tables.Offers, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public OrderedDictionary<string, OfferDynamicModel> Offers { get; set; } = [];

    /// <summary>When each gem pack that has been taken can be had again, in Unix seconds.</summary>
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

    /// <summary>None between seasons.</summary>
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

    /// <summary>True for a hero or a skin that the player has, and so can't be given again.</summary>
    public bool Owns(Prize prize) => prize.Type switch
    {
        Prize.HeroType => GorvashCharacters.GetValueOrDefault(prize.Id) is { Unlocked: true },
        Prize.SkinType => Skins.GetValueOrDefault(prize.Id) is { IsUnlocked: true },
        _ => false,
    };
}
