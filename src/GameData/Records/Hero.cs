using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One hero: the records it is made of, and its price. The secondary stats are parallel lists.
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
