/*
 * Plain data for one item entry. Numbers missing from the JSON stay 0, while ids and arrays stay
 * null, so readers must be ready for null.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

/// One item, or one stack of them.
public sealed class ItemDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }

    /// Counts from 0.
    [JsonProperty("level")] public int Level { get; set; }

    [JsonProperty("quantity")] public int Quantity { get; set; }
    [JsonProperty("stats_modified")] public string[]? StatsModified { get; set; }
    [JsonProperty("stats_modified_values")] public string[]? StatsModifiedValues { get; set; }
    [JsonProperty("inventory")] public string? Inventory { get; set; }
}
