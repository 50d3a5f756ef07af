/*
 * Holds one counter as a number and a text, between which GetStringValue chooses.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Economy;

/// One named counter of the player.
public sealed class StatisticsDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("int_value")] public int IntValue { get; set; }
    [JsonProperty("string_value")] public string? StringValue { get; set; }

    /// <summary>
    /// A null text comes back as null. The invariant culture keeps the number's form independent of
    /// the machine's settings.
    /// </summary>
    public string? GetStringValue() => StringValue == "" ? IntValue.ToString(CultureInfo.InvariantCulture) : StringValue;
}
