/*
 * Lets Json.NET read and write fixed-point scalars and vectors. `FPConverter.Read` parses the
 * token on which the reader stands and doesn't advance it, so the vector converter calls it for
 * each element and moves the reader itself. Writing sends the numbers' own text out raw, which
 * keeps them unquoted.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>
/// Reads and writes a fixed-point number as a JSON number. It is read from its decimal text, without floating-point arithmetic.
/// </summary>
sealed class FPConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(FP);

    /// <summary>
    /// Null is accepted only for a nullable target; for a plain `FP` it goes on to `Read`, which
    /// throws.
    /// </summary>
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Null && objectType != typeof(FP) ? null : Read(reader);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteRawValue(value!.ToString());

    internal static FP Read(JsonReader reader)
    {
        var text = Convert.ToString(reader.Value, CultureInfo.InvariantCulture);
        // The token type is tested too, so that a property name such as "1" isn't taken for a
        // number.
        return reader.TokenType is JsonToken.Integer or JsonToken.Float or JsonToken.String or JsonToken.Raw
            && FP.TryParse(text, out var value)
            ? value
            : throw new JsonSerializationException($"Expected a number at '{reader.Path}', but found {reader.TokenType} '{text}'.");
    }
}

/// <summary>A fixed-point vector as `[x, y]` or `[x, y, z]`.</summary>
sealed class FPVectorConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => objectType == typeof(FPVector2) || objectType == typeof(FPVector3);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var type = Nullable.GetUnderlyingType(objectType) ?? objectType;
        if (reader.TokenType == JsonToken.Null && type != objectType) return null;

        var flat = type == typeof(FPVector2);
        var parts = new List<FP>();
        // A token that starts no array leaves `parts` empty and fails the count check below, as
        // does null for a non-nullable vector. The loop stops on the closing bracket, where
        // Json.NET expects a converter to leave the reader.
        if (reader.TokenType == JsonToken.StartArray)
            while (reader.Read() && reader.TokenType != JsonToken.EndArray)
                parts.Add(FPConverter.Read(reader));
        if (parts.Count != (flat ? 2 : 3))
            throw new JsonSerializationException($"Expected a vector at '{reader.Path}'. Write it as {(flat ? "[x, y]" : "[x, y, z]")}.");

        return flat ? new FPVector2(parts[0], parts[1]) : new FPVector3(parts[0], parts[1], parts[2]);
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        FP[] parts = value is FPVector3 v ? [v.X, v.Y, v.Z] : [((FPVector2)value!).X, ((FPVector2)value).Y];
        writer.WriteStartArray();
        foreach (var part in parts) writer.WriteRawValue(part.ToString());
        writer.WriteEndArray();
    }
}
