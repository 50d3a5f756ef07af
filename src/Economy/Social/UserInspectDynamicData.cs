using Newtonsoft.Json;

namespace Gorvash.Economy;

/// What anybody may know of a player.
public sealed class UserInspectDynamicData
{
    [JsonProperty(Wire.Tables.Statistics)] public Dictionary<string, StatisticsDynamicModel> Statistics { get; set; } = [];
    [JsonProperty(Wire.Tables.Heroes)] public Dictionary<string, GameGorvashCharacterDynamicModel> GorvashCharacters { get; set; } = [];
    [JsonProperty("userModel")] public InspectedUser UserModel { get; set; } = new();
}

public sealed class InspectedUser
{
    [JsonProperty("nick")] public string Nick { get; set; } = "";
    [JsonProperty("elo")] public int Elo { get; set; }
}
