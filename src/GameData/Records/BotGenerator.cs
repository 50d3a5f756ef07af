using Newtonsoft.Json;

namespace Gorvash.GameData;

/// How the bots of a league are added, named, levelled and played.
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

    /// How quick and how careful they are: the path of an asset in content/sim/bots.json.
    public string? temper;
}
