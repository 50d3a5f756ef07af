using Newtonsoft.Json;

namespace Gorvash.Economy;

/// A currency, a kind of worker, or "time": how much of it a player starts with and what it is worth in the premium currency.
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

    /// Prices between two thresholds lie on a straight line, not on the lower step.
    [JsonProperty("interpolate_conversion")] public bool InterpolateConversion { get; set; }

    /// Ascending amounts, each with its price at the same place in the list of values.
    [JsonProperty("premium_conversion_range", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] PremiumConversionRange { get; set; } = [];

    [JsonProperty("premium_conversion_value", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] PremiumConversionValue { get; set; } = [];

    /// Stands where a record names no resource.
    public const string None = "none";

    /// The resource whose amounts are seconds.
    public const string Time = "time";
}

/// A currency of this game.
public sealed class GorvashResourcesStaticModel : ResourceStaticModel
{
    /// A JSON object as text: the id of another currency, and as text how much of it one unit gives.
    [JsonProperty("conversions")] public string? Conversions { get; set; }

    /// How much of the other currency one unit gives; none where the record doesn't say.
    /// <exception cref="JsonException">The conversions are not an object of whole numbers.</exception>
    public int? ConversionTo(string currency)
    {
        var rates = JsonConvert.DeserializeObject<Dictionary<string, int>>(Conversions ?? "");
        return rates is not null && rates.TryGetValue(currency, out var rate) ? rate : null;
    }
}

/// Tables come out of spreadsheets, fractions included: they round to the nearest whole number, halves to the even one.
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
    /// How much of the premium currency buys this amount of a resource.
    int GetPremiumForResource(string resource, int amount);
}
