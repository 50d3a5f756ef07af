using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One hero: the records it is made of, and its price. The secondary stats are parallel lists.</summary>
public sealed class GameGorvashCharacterStaticModel
{
    [JsonProperty("id")] public string Id = "";
    [JsonProperty("skill_tree_id")] public string? skillTreeId;
    public string[]? skins;
    [JsonProperty("token_entity_id")] public string? tokenEntityId;
    [JsonProperty("default_skin")] public string? defaultSkin;
    [JsonProperty("archetype_id")] public string? archetypeId;
    [JsonProperty("pasive_skill")] public string? pasiveSkill;
    [JsonProperty("basic_technique")] public string? basicTechnique;
    [JsonProperty("definitive_technique")] public string? definitiveTechnique;
    [JsonProperty("shop_generator_id")] public string? shopGeneratorId;
    public string? resource;
    [JsonProperty("resource_amount")] public int resourceAmount;
    [JsonProperty("secondary_stats_keys")] public string[]? secondaryStatsKeys;
    [JsonProperty("secondary_stats_values")] public string[]? secondaryStatsValues;
    [JsonProperty("definitive_type")] public string? definitiveType;
    [JsonProperty("can_be_shown")] public bool canBeShown;
}

/// <summary>The traits of a hero's attack that the hero screens describe with a word: how far it reaches, and how often it comes.</summary>
public enum SecondaryStat { REACH, TEMPO }

/// <summary>A hero's record together with its table of stats.</summary>
public sealed class GorvashCharacterStaticModel(GameGorvashCharacterStaticModel record, StatsStaticModel? stats)
{
    public string Id => record.Id;
    public string? TokenEntityId => record.tokenEntityId;
    public string? SkillTreeID => record.skillTreeId;
    public IReadOnlyList<string> Skins => record.skins ?? [];
    public string? DefaultSkin => record.defaultSkin;
    public string? ArchetypeId => record.archetypeId;
    public string? PasiveSkill => record.pasiveSkill;
    public string? BasicTechnique => record.basicTechnique;
    public string? DefinitiveTechnique => record.definitiveTechnique;
    public string? DefinitiveVisualType => record.definitiveType;
    public string? ShopGeneratorId => record.shopGeneratorId;

    /// <summary>The currency in which the hero costs `ResourceAmount`.</summary>
    public string? Resource => record.resource;
    public int ResourceAmount => record.resourceAmount;
    public bool CanBeShown => record.canBeShown;

    /// <summary>The key of a text for each `SecondaryStat`.</summary>
    public IReadOnlyDictionary<string, string> SecondaryStats { get; } = PairSecondaryStats(record);

    public float GetStatValueByLevel(EStatType stat, int level) => stats?.GetStatValueByLevel(stat, level) ?? 0;

    static OrderedDictionary<string, string> PairSecondaryStats(GameGorvashCharacterStaticModel record)
    {
        if ((record.secondaryStatsKeys ?? []).Length != (record.secondaryStatsValues ?? []).Length)
            Log.Error("Secondary stats values and keys have different sizes");
        return ParallelLists.Pairs(record.secondaryStatsKeys, record.secondaryStatsValues);
    }
}

/// <summary>What all heroes share in a match: what they start with, and what they yield when defeated.</summary>
public sealed class GameGorvashCharacterSettingsStaticModel
{
    public string id = "";
    [JsonProperty("character_souls_on_defeat")] public float characterSoulsOnDefeat;
    [JsonProperty("character_points_on_defeat")] public float characterPointsOnDefeat;
    [JsonProperty("multiple_attack_cadence")] public float multipleAttackCadence;
    [JsonProperty("initial_souls")] public int initialSouls;
    [JsonProperty("initial_points")] public int initialPoints;
}

/// <summary>One skin of a hero.</summary>
public sealed class GameSkinsStaticModel
{
    [JsonProperty("id")] public string Id = "";
    [JsonProperty("cost")] public int Cost;
    [JsonProperty("resource")] public string? Resource;
    [JsonProperty("unlocked_by_default")] public bool UnlockedByDefault;
    [JsonProperty("character_id")] public string? CharacterId;
    [JsonProperty("content_localization_key")] public string? ContentLocalizationKey;
    [JsonProperty("available_for_bots")] public bool IsAvailableForBots;
}

/// <summary>Heroes in the order in which they are unlocked, each with its price.</summary>
public sealed class GameHeroRoadStaticModel
{
    /// <summary>The id of the road that the game shows.</summary>
    public const string DefaultId = "road_0";

    public string id = "";
    public string[] characters = [];
    public string[] resources = [];
    public int[] prices = [];
}
