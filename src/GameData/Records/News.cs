using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>One item of news, with its texts in all its languages packed together. Times are server time in whole seconds.</summary>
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

/// <summary>An item of news with its texts unpacked. One whose texts can't be read has none.</summary>
public sealed class GorvashNewsStaticModel
{
    sealed record NewsStringData([JsonProperty("values", Required = Required.Always)] string?[] Values);

    public const string DEFAULT_LANGUAGE_CODE = "EN";

    readonly Dictionary<string, (string Title, string Description)> _texts = [];

    public GorvashNewsStaticModel(GameNewsStaticModel record)
    {
        Record = record;
        foreach (var (code, title, description) in (record.languageCodes ?? []).Zip(Unpack(record.titles), Unpack(record.descriptions)))
            _texts.TryAdd(code, (title ?? "", description ?? ""));
    }

    public GameNewsStaticModel Record { get; }

    /// <summary>Why some of the texts could not be read, or null if all could.</summary>
    public string? Problem { get; private set; }

    /// <summary>Returns the texts in a language. If that is missing, returns the English ones, or else empty ones.</summary>
    public (string Title, string Description) TextsIn(string languageCode) =>
        _texts.TryGetValue(languageCode, out var texts) ? texts : _texts.GetValueOrDefault(DEFAULT_LANGUAGE_CODE, ("", ""));

    string?[] Unpack(string? packed)
    {
        try
        {
            return JsonConvert.DeserializeObject<NewsStringData>(packed ?? "")?.Values ?? throw new JsonException("One is missing.");
        }
        catch (JsonException error)
        {
            Problem = $"Titles and descriptions should each be a text that holds {{\"values\": [...]}}. {error.Message}";
            return [];
        }
    }
}
