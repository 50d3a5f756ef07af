/*
 * Converts values whose JSON form differs from Json.NET's default, or whose existing objects have
 * to survive a read. The serializer asks `CanConvert` about a type, then calls `ReadJson` or
 * `WriteJson`, unless `CanRead` or `CanWrite` leaves that direction to the default handling. The
 * table and reactive property converters work on the existing value that the serializer passes in,
 * and create a new one only if there is none. No converter here keeps state between calls.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using R3;

namespace Gorvash.Client.Kernel;

/// <summary>
/// Merges a JSON object of records into an existing dictionary. A record with a known id is updated in place, and keeps the members that
/// the JSON leaves out or sets to null. Records with new ids are added. No record is removed.
/// </summary>
public sealed class MergeByIdConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(IDictionary));

    public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
    {
        // `JObject.Load` accepts only an object, so a null is caught first and leaves the table as
        // it was.
        if (reader.TokenType == JsonToken.Null) return existingValue;

        var table = (IDictionary)(existingValue ?? Activator.CreateInstance(type)!);
        // The declared type needs a second generic argument, as in `Dictionary<string, T>`: it is
        // the type of the records.
        var recordType = type.GetGenericArguments()[1];
        // `Populate` doesn't consult converters for its target itself, so a matching one is looked
        // up here and called directly below.
        var converter = serializer.Converters.FirstOrDefault(candidate => candidate.CanConvert(recordType));
        foreach (var (id, json) in JObject.Load(reader))
        {
            if (json is null or { Type: JTokenType.Null }) continue;

            // Nulls go before the merge, or they would overwrite known values. Only the record's
            // own members are checked, not nested ones. `ToList` allows removal during the loop.
            foreach (var member in json.Children<JProperty>().Where(member => member.Value.Type == JTokenType.Null).ToList())
                member.Remove();

            // A new reader stands before the first token, but `ReadJson` expects to be on it.
            using var record = json.CreateReader();
            record.Read();
            // With a known "a" of level 3, {"a":{"level":4},"b":{"level":1}} raises "a" to 4 in
            // the same object and adds "b".
            if (table[id] is not { } known) table[id] = serializer.Deserialize(record, recordType);
            else if (converter is null) serializer.Populate(record, known);
            else table[id] = converter.ReadJson(record, recordType, known, serializer);
        }
        return table;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException("A table is written like any other dictionary.");
}

/// <summary>Writes a reactive property as its plain value. Reading updates the existing property, which keeps its subscribers.</summary>
sealed class ReactivePropertyConverter<T> : JsonConverter<ReactiveProperty<T>>
{
    public override void WriteJson(JsonWriter writer, ReactiveProperty<T>? value, JsonSerializer serializer) =>
        serializer.Serialize(writer, value is null ? null : value.Value);

    public override ReactiveProperty<T> ReadJson(
        JsonReader reader, Type type, ReactiveProperty<T>? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var value = serializer.Deserialize<T>(reader)!;
        if (existingValue is null) return new ReactiveProperty<T>(value);

        // Subscribers hear of the new value through this assignment; by R3's default comparison,
        // an equal value notifies nobody.
        existingValue.Value = value;
        return existingValue;
    }
}

/// <summary>Dates as whole seconds since 1970.</summary>
public sealed class UnixDateTimeConverter : JsonConverter
{
    public override bool CanConvert(Type type) => type == typeof(DateTime) || type == typeof(DateTime?);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not DateTime date) throw new JsonSerializationException("Expected date object value.");
        if (date < DateTime.UnixEpoch) throw new ArgumentOutOfRangeException(nameof(value), "Unix epoc starts January 1st, 1970");

        // Integer division drops the fraction, so 1.9 seconds after the epoch becomes 1. The
        // date's `Kind` is not looked at.
        writer.WriteValue((date - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond);
    }

    public override object ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer) =>
        reader.TokenType == JsonToken.Integer
            ? DateTime.UnixEpoch.AddSeconds(Convert.ToInt64(reader.Value, CultureInfo.InvariantCulture))
            : throw new JsonSerializationException($"Unexpected token parsing date. Expected Integer, got {reader.TokenType}.");
}

/// <summary>Writes vectors as "x", "y" and "z". Reading them needs no help.</summary>
sealed class VectorConverter : JsonConverter
{
    public override bool CanRead => false;

    public override bool CanConvert(Type type) => type == typeof(Vector2) || type == typeof(Vector3);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        // A type added to `CanConvert` needs a branch here too, since an unmatched value writes
        // nothing.
        if (value is Vector2 flat) serializer.Serialize(writer, new { x = flat.X, y = flat.Y });
        else if (value is Vector3 vector) serializer.Serialize(writer, new { x = vector.X, y = vector.Y, z = vector.Z });
    }

    public override object ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer) =>
        throw new NotSupportedException("Unnecessary because CanRead is false. The type will skip the converter.");
}
