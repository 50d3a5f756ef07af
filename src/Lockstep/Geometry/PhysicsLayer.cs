using System.Runtime.InteropServices;
using System.Text;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// The name of a layer of colliders, in a form that fits into a component.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
[JsonConverter(typeof(Converter))]
public readonly record struct PhysicsLayer
{
    const int Size = 3 * sizeof(ulong);

    readonly ulong _start, _middle, _end;

    public PhysicsLayer(string name)
    {
        Span<ulong> words = stackalloc ulong[3];
        if (!Encoding.UTF8.TryGetBytes(name, MemoryMarshal.AsBytes(words), out _))
            throw new FormatException($"The layer name '{name}' is too long. Use at most {Size} letters.");
        _start = words[0];
        _middle = words[1];
        _end = words[2];
    }

    public override string ToString() => Encoding.UTF8.GetString(MemoryMarshal.AsBytes<ulong>([_start, _middle, _end])).TrimEnd('\0');

    sealed class Converter : JsonConverter<PhysicsLayer>
    {
        public override PhysicsLayer ReadJson(JsonReader reader, Type type, PhysicsLayer existing, bool hasExisting,
            JsonSerializer serializer) =>
            reader.Value is string name && Encoding.UTF8.GetByteCount(name) <= Size
                ? new(name)
                : throw new JsonSerializationException($"Expected the name of a layer at '{reader.Path}', of at most {Size} letters.");

        public override void WriteJson(JsonWriter writer, PhysicsLayer value, JsonSerializer serializer) =>
            writer.WriteValue(value.ToString());
    }
}
