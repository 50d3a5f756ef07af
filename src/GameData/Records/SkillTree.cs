using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>The nodes of one hero's skill tree.</summary>
public sealed class GameSkillTreeStaticModel
{
    public string id = "";
    [JsonProperty("skill_nodes")] public string[]? skillNodes;
    [JsonProperty("owner_id")] public string? ownerId;
}

/// <summary>One node of a skill tree: the skill it unlocks, what it takes, and where it is drawn.</summary>
public sealed class GameSkillNodeStaticModel
{
    public string id = "";
    [JsonProperty("parent_node")] public string? parentNode;
    [JsonProperty("skill_id")] public string? skillId;
    [JsonProperty("character_level")] public int characterLevel;
    public double price;
    [JsonProperty("root_position")] public float rootPosition;

    /// <summary>The price in whole coins.</summary>
    [JsonIgnore] public int Price => (int)price;

    [JsonIgnore] public bool HasParentNode => !string.IsNullOrEmpty(parentNode);
}
