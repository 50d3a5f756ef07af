using Newtonsoft.Json;

namespace Gorvash.GameData;

/// The nodes of one hero's skill tree.
public sealed class GameSkillTreeStaticModel
{
    public string id = "";
    [JsonProperty("skill_nodes")] public string[]? skillNodes;
    [JsonProperty("owner_id")] public string? ownerId;
}
