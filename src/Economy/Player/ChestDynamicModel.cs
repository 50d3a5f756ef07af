/*
 * Plain state of one chest, whose two times are Unix seconds in the JSON.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Gorvash.Economy;

/// A chest that the player owns.
public sealed class ChestDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }
    [JsonProperty("arena")] public string? Arena { get; set; }
    [JsonProperty("isOpening")] public bool IsOpening { get; set; }

    /// <summary>
    /// Starts at the epoch because UnixDateTimeConverter by default refuses to write earlier dates,
    /// and a DateTime left unset would be in year 1.
    /// </summary>
    [JsonProperty("startOpenTime"), JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTime StartOpenTime { get; set; } = DateTime.UnixEpoch;

    [JsonProperty("finishOpenTime"), JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTime FinishOpenTime { get; set; } = DateTime.UnixEpoch;
}
