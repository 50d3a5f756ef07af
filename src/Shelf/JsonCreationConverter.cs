using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Shelf;

/// <summary>Reads members that are declared as an interface. The subclass creates the object, which is filled like any other.</summary>
abstract class JsonCreationConverter<T> : JsonConverter where T : class
{
    public override bool CanConvert(Type type) => type.IsAssignableTo(typeof(T));

    public abstract T Create(Type type, JObject json);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        JsonSerializer.Create().Serialize(writer, value);

    public override object ReadJson(JsonReader reader, Type type, object? existingValue, JsonSerializer serializer)
    {
        var json = JObject.Load(reader);
        var created = Create(type, json);
        serializer.Populate(json.CreateReader(), created);
        return created;
    }
}
