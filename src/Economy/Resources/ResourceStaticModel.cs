using Newtonsoft.Json;

namespace Gorvash.Economy;

/// <summary>
/// A currency, a kind of worker, or "time". Has the amount that a player starts with, and its worth in the premium currency.
/// </summary>
public class ResourceStaticModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("resource")] public string? Resource { get; set; }
    [JsonProperty("is_worker")] public bool IsWorker { get; set; }
    [JsonProperty("initial")] public int Initial { get; set; }
    [JsonProperty("premium")] public bool Premium { get; set; }
    [JsonProperty("is_primary")] public bool IsPrimary { get; set; }
    [JsonProperty("icon")] public string? Icon { get; set; }
    [JsonProperty("min_warehouse_capacity")] public int MinWarehouseCapacity { get; set; }

    /// <summary>True if prices between two thresholds are interpolated. If false, the price of the lower threshold applies.</summary>
    [JsonProperty("interpolate_conversion")] public bool InterpolateConversion { get; set; }

    /// <summary>Amounts in ascending order. The price of each is at the same index in `PremiumConversionValue`.</summary>
    [JsonProperty("premium_conversion_range", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] PremiumConversionRange { get; set; } = [];

    [JsonProperty("premium_conversion_value", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] PremiumConversionValue { get; set; } = [];

    /// <summary>The id in place of a resource where a record names none.</summary>
    public const string None = "none";

    /// <summary>The resource whose amounts are seconds.</summary>
    public const string Time = "time";
}

/// <summary>A currency of this game.</summary>
public sealed class GorvashResourcesStaticModel : ResourceStaticModel
{
    /// <summary>
    /// A JSON object as text. Its keys are the ids of other currencies, and its values are texts that say how much of them one unit gives.
    /// </summary>
    [JsonProperty("conversions")] public string? Conversions { get; set; }

    /// <summary>Returns how much of the other currency one unit gives, or null if the record doesn't say.</summary>
    /// <exception cref="JsonException">The conversions are not an object of whole numbers.</exception>
    public int? ConversionTo(string currency) => ReadConversions().TryGetValue(currency, out var rate) ? rate : null;

    /// <summary>Returns how much of other currencies one unit gives, by their ids.</summary>
    /// <exception cref="JsonException">The conversions are not an object of whole numbers.</exception>
    public Dictionary<string, int> ReadConversions() => JsonConvert.DeserializeObject<Dictionary<string, int>>(Conversions ?? "") ?? [];
}

/// <summary>
/// Reads whole numbers from tables that were made in spreadsheets, and may have fractions. Rounds to
/// the nearest number, and halves to the even one.
/// </summary>
sealed class RoundedIntConverter : JsonConverter<int>
{
    public override int ReadJson(JsonReader reader, Type objectType, int existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.Value switch
        {
            null when reader.TokenType == JsonToken.Null => 0,
            long whole and >= int.MinValue and <= int.MaxValue => (int)whole,
            double number and >= int.MinValue and <= int.MaxValue => (int)Math.Round(number, MidpointRounding.ToEven),
            _ => throw new JsonSerializationException($"Expected a 32-bit number at {reader.Path}."),
        };

    public override void WriteJson(JsonWriter writer, int value, JsonSerializer serializer) => writer.WriteValue(value);
}

public interface IPremiumPrices
{
    /// <summary>Returns how much of the premium currency buys this amount of a resource.</summary>
    int GetPremiumForResource(string resource, int amount);
}
