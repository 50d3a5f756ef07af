using Newtonsoft.Json;

namespace Gorvash.Economy;

/// How far the player has come in a tutorial or another counted thing.
public sealed class ProgressDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("currentLevel")] public int CurrentLevel { get; set; }
}
