using System.Text.Json;
using System.Text.Json.Serialization;

namespace Gorvash.Economy;

/// <summary>
/// What a room or a player in it tells the others: texts, whole numbers and flags by name. If a value is missing or of another type than
/// asked for, it reads as null or false.
/// </summary>
[JsonConverter(typeof(Converter))]
public sealed class RelayProperties : Dictionary<string, object>
{
    public string? Text(string key) => this.GetValueOrDefault(key) as string;

    public int? Number(string key) => this.GetValueOrDefault(key) as int?;

    public bool Flag(string key) => this.GetValueOrDefault(key) is true;

    public bool Holds(RelayProperties expected) => expected.All(one => one.Value.Equals(this.GetValueOrDefault(one.Key)));

    public RelayProperties With(RelayProperties changes)
    {
        var merged = new RelayProperties();
        foreach (var (key, value) in this.Concat(changes)) merged[key] = value;
        return merged;
    }

    sealed class Converter : JsonConverter<RelayProperties>
    {
        public override RelayProperties Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var properties = new RelayProperties();
            foreach (var property in JsonElement.ParseValue(ref reader).EnumerateObject())
            {
                properties[property.Name] = property.Value switch
                {
                    { ValueKind: JsonValueKind.String } text => text.GetString()!,
                    { ValueKind: JsonValueKind.Number } number when number.TryGetInt32(out var whole) => whole,
                    var flag => flag.GetBoolean(),
                };
            }

            return properties;
        }

        public override void Write(Utf8JsonWriter writer, RelayProperties properties, JsonSerializerOptions options) =>
            JsonSerializer.Serialize<Dictionary<string, object>>(writer, properties, options);
    }
}
