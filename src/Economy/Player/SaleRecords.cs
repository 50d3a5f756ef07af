/*
 * Holds two kinds of timed offer as JSON data. Only the incremental one computes anything, its
 * next price; limits and times aren't enforced here.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

/// A store pack that is on offer for a while.
public sealed class SaleDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("in_app")] public string InApp { get; set; } = "";
    [JsonProperty("start_time")] public int StartTime { get; set; }
    [JsonProperty("end_time")] public int EndTime { get; set; }
    [JsonProperty("sale_description")] public string SaleDescription { get; set; } = "";
}

/// An offer that costs more with each purchase.
public sealed class IncrementalSaleDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("prize")] public string Prize { get; set; } = "";
    [JsonProperty("type")] public string Type { get; set; } = "";
    [JsonProperty("resource")] public string Resource { get; set; } = "";
    [JsonProperty("amount")] public int Amount { get; set; }
    [JsonProperty("limit")] public int Limit { get; set; }
    [JsonProperty("base_price")] public int BasePrice { get; set; }
    [JsonProperty("by_purchase_multiplier")] public int ByPurchaseMultiplier { get; set; }
    [JsonProperty("times_purchased")] public int TimesPurchased { get; set; }
    [JsonProperty("end_time")] public int EndTime { get; set; }

    /// <summary>
    /// Multiplies the base price once per purchase made: 100 with multiplier 2 costs 100 at first
    /// and 800 after three purchases. It is recomputed on each read, ignores Limit, and the result
    /// must fit in an int.
    /// </summary>
    [JsonIgnore] public int NextPrice => (int)(BasePrice * Math.Pow(ByPurchaseMultiplier, TimesPurchased));
}
