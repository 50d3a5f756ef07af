using Newtonsoft.Json;

namespace Gorvash.Economy;

/// One hero of the player.
public sealed class GameGorvashCharacterDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("elo")] public int Elo { get; set; }
    [JsonProperty("skin")] public string? SelectedSkinId { get; set; }
    [JsonProperty("unlocked")] public bool Unlocked { get; set; }
}

/// The level of something that is levelled with tokens, and the tokens held towards the next.
public sealed class TokenEntityDynamicModel
{
    [JsonProperty("templateId")] public string TemplateId { get; set; } = "";
    [JsonProperty("level")] public int Level { get; set; }
    [JsonProperty("tokens")] public int Tokens { get; set; }
}

/// Whether the player owns a skin.
public sealed class GameSkinDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("unlocked")] public bool IsUnlocked { get; set; }
}

/// Whether the player has bought a node of a skill tree.
public sealed class SkillNodeDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("unlocked")] public bool Unlocked { get; set; }
}
