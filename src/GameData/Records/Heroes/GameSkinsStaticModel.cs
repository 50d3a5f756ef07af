using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One skin of a hero.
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
