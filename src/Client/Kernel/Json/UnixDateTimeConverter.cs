/*
 * Stores dates in JSON as a count of whole seconds from the Unix epoch, refuses to write earlier
 * ones, and turns such counts back into UTC dates.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Gorvash.Client.Kernel;

/// Dates as whole seconds since 1970.
public sealed class UnixDateTimeConverter : JsonConverter
{
    public override bool CanConvert(Type type) => type == typeof(DateTime) || type == typeof(DateTime?);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not DateTime date) throw new JsonSerializationException("Expected date object value.");
        if (date < DateTime.UnixEpoch) throw new ArgumentOutOfRangeException(nameof(value), "Unix epoc starts January 1st, 1970");

        // Ticks are divided as integers, which cuts off part of a second: 2.7 becomes 2.
        writer.WriteValue((date - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond);
    }

    /// <summary>
    /// 86400 gives 2 January 1970, 00:00 UTC. A string or a null throws.
    /// </summary>
    public override object ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Integer
            ? DateTime.UnixEpoch.AddSeconds(Convert.ToInt64(reader.Value, CultureInfo.InvariantCulture))
            : throw new JsonSerializationException($"Unexpected token parsing date. Expected Integer, got {reader.TokenType}.");
}
