using Newtonsoft.Json;

namespace Gorvash.Economy;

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
