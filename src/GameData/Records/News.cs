using Newtonsoft.Json;

namespace Gorvash.GameData;

/// One item of news, with its texts in all its languages packed together. Times are server time in whole seconds.
public sealed class GameNewsStaticModel
{
    public string id = "";
    [JsonProperty("start_timestamp")] public int startTimestamp;
    [JsonProperty("end_timestamp")] public int endTimestamp;
    [JsonProperty("language_codes")] public string[]? languageCodes;
    [JsonProperty("titles_raw")] public string? titles;
    [JsonProperty("descriptions_raw")] public string? descriptions;
    [JsonProperty("icon_name")] public string? iconName;
}
