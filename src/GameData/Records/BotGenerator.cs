using Gorvash.Sim;
using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>How the bots of a league are added, named, levelled and played.</summary>
public sealed class GameBotGeneratorStaticModel
{
    public string id = "";
    [JsonProperty("add_mode")] public string? addMode;
    [JsonProperty("add_duration")] public int addDuration;
    [JsonProperty("name_generator")] public string? nameGenerator;
    [JsonProperty("movement_type")] public string? movementType;
    [JsonProperty("target_movement_type")] public string? targetMovementType;
    [JsonProperty("definitive_type")] public string? definitiveType;
    [JsonProperty("relic_type")] public string? relicType;
    [JsonProperty("characters_allowed")] public string[]? charactersAllowed;
    [JsonProperty("level_type")] public string? levelType;
    [JsonProperty("skill_tree_level_type")] public string? skillTreeLevelType;
    [JsonProperty("special_skin_chance")] public float specialSkinChance;
    [JsonProperty("relics_prioritized")] public string[]? relicsPrioritized;
    [JsonProperty("relics_banned")] public string[]? relicsBanned;
    [JsonProperty("relics_prioritized_per_character")] public string[]?[]? relicsPrioritizedPerCharacter;
    [JsonProperty("relics_banned_per_character")] public string[]?[]? relicsBannedPerCharacter;

    /// <summary>How quick and how careful the bots are: the path of an asset in content/sim/bots.json.</summary>
    public string? temper;
}

/// <summary>When a room gets bots: not at all, after `AddDuration` seconds, or when its time is up.</summary>
public enum eAddBotModeType { NEVER, TIMED, END }

enum eMovementBotType { BASIC, CLOSEST_ENEMY, SEEK_WEAKEST_CHARACTER_PHASE_2 }

enum eTargetMovementType { AVOID_ENTITIES_ABSOLUTE, FIGHT_WEAKEST_CHARACTER }

enum eDefinitiveBotType { NONE, ALWAYS }

enum eRelicBotType { NEVER, RANDOM, PRIORITIZE_UPGRADE }

public enum eLevelBotType { ONE, ROOM_LOWEST, ROOM_AVERAGE_FLOOR, ROOM_AVERAGE_CEIL }

public enum eSkillTreeLevelBotType { NONE, LEVEL_MINUS, LEVEL }

/// <summary>The rules for a league's bots, with the strategies that follow from them for a match.</summary>
public sealed class BotGeneratorStaticModel(GameBotGeneratorStaticModel record)
{
    public string Id => record.id;
    public eAddBotModeType AddMode => DataText.ToEnum<eAddBotModeType>(record.addMode);
    public int AddDuration => record.addDuration;
    public string NameGenerator => record.nameGenerator ?? "";

    /// <summary>A hero that is listed twice is drawn twice as often.</summary>
    public IReadOnlyList<string> CharactersAllowed => record.charactersAllowed ?? [];

    public eLevelBotType LevelType => DataText.ToEnum<eLevelBotType>(record.levelType);
    public eSkillTreeLevelBotType SkillTreeLevelType => DataText.ToEnum<eSkillTreeLevelBotType>(record.skillTreeLevelType);
    public float SpecialSkinChance => record.specialSkinChance;
    public string? Temper => record.temper;

    public ePathfindingType PathfindingType => DataText.ToEnum<eMovementBotType>(record.movementType) switch
    {
        eMovementBotType.SEEK_WEAKEST_CHARACTER_PHASE_2 => ePathfindingType.SEEK_WEAKEST_CHARACTER_PHASE_2,
        eMovementBotType.CLOSEST_ENEMY => ePathfindingType.CLOSEST_ENEMY,
        _ => ePathfindingType.LESSER_COST,
    };

    public eTargetMovementStrategy TargetMovementStrategy =>
        DataText.ToEnum<eTargetMovementType>(record.targetMovementType) == eTargetMovementType.FIGHT_WEAKEST_CHARACTER
            ? eTargetMovementStrategy.FIGHT_WEAKEST_CHARACTER
            : eTargetMovementStrategy.AVOID_ENTITIES_ABSOLUTE;

    public eDefinitiveTechniqueStrategy DefinitiveTechniqueStrategy =>
        DataText.ToEnum<eDefinitiveBotType>(record.definitiveType) == eDefinitiveBotType.NONE
            ? eDefinitiveTechniqueStrategy.NONE
            : eDefinitiveTechniqueStrategy.ALWAYS;

    /// <summary>How the bots shop. All that buy anything do so by the same rules.</summary>
    public eShoppingStrategy ShoppingStrategy => DataText.ToEnum<eRelicBotType>(record.relicType) == eRelicBotType.NEVER
        ? eShoppingStrategy.NONE
        : eShoppingStrategy.PRIORITIZE_UPGRADE;

    public string[] RelicsPrioritizedBy(string heroId) =>
        RowOf(heroId, record.relicsPrioritizedPerCharacter) ?? record.relicsPrioritized ?? [];

    public string[] RelicsBannedBy(string heroId) => RowOf(heroId, record.relicsBannedPerCharacter) ?? record.relicsBanned ?? [];

    /// <summary>Returns the row at the hero's first index in the list of heroes, or null if that row is missing or empty.</summary>
    string[]? RowOf(string heroId, string[]?[]? rows) =>
        rows?.ElementAtOrDefault(Array.IndexOf(record.charactersAllowed ?? [], heroId)) is { Length: > 0 } row ? row : null;
}
