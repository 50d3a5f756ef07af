using Newtonsoft.Json;

namespace Gorvash.Economy;

/// The player's state of a group of quests.
public sealed class QuestGroupDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("template_id")] public string? TemplateId { get; set; }
    [JsonProperty("start_date")] public int StartDate { get; set; }

    /// When the group is drawn anew.
    [JsonProperty("end_date")] public int EndDate { get; set; }

    [JsonProperty("quests")] public string[]? Quests { get; set; }
}
