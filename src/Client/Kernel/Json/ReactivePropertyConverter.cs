using Newtonsoft.Json;
using R3;

namespace Gorvash.Client.Kernel;

/// A reactive value is its plain value in JSON. Reading keeps the object that is already there, and so its subscribers.
sealed class ReactivePropertyConverter<T> : JsonConverter<ReactiveProperty<T>>
{
    public override void WriteJson(JsonWriter writer, ReactiveProperty<T>? value, JsonSerializer serializer) =>
        serializer.Serialize(writer, value is null ? null : value.Value);

    public override ReactiveProperty<T> ReadJson(
        JsonReader reader, Type type, ReactiveProperty<T>? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var value = serializer.Deserialize<T>(reader)!;
        if (existingValue is null) return new ReactiveProperty<T>(value);

        existingValue.Value = value;
        return existingValue;
    }
}
