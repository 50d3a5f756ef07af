using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Client.Kernel;

/// Pours an object of records into a living table: a known record keeps its identity and whatever the text leaves out or gives as
/// null, a new id is added, and no id is removed.
public sealed class MergeByIdConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(IDictionary));

    public override object? ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return existingValue;

        var table = (IDictionary)(existingValue ?? Activator.CreateInstance(type)!);
        var recordType = type.GetGenericArguments()[1];
        var converter = serializer.Converters.FirstOrDefault(candidate => candidate.CanConvert(recordType));
        foreach (var (id, json) in JObject.Load(reader))
        {
            if (json is null or { Type: JTokenType.Null }) continue;

            foreach (var member in json.Children<JProperty>().Where(member => member.Value.Type == JTokenType.Null).ToList())
                member.Remove();

            using var record = json.CreateReader();
            record.Read();
            if (table[id] is not { } known) table[id] = serializer.Deserialize(record, recordType);
            else if (converter is null) serializer.Populate(record, known);
            else table[id] = converter.ReadJson(record, recordType, known, serializer);
        }
        return table;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException("A table is written like any other dictionary.");
}
