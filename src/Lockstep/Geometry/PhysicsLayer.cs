using System.Runtime.InteropServices;
using System.Text;
using Newtonsoft.Json;

namespace Gorvash.Lockstep;

/// <summary>The name of a collider layer, stored with a fixed size so that it fits into a component.</summary>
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

/// <summary>The collider layers of a game, each with its bit in a layer mask, and which of them collide with each other.</summary>
public sealed class LayerTable
{
    readonly PhysicsLayer[] _layers;
    readonly int[] _collisions;

    public LayerTable(PhysicsLayer[] layers, params (PhysicsLayer A, PhysicsLayer B)[] colliding)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(layers.Length, 32);
        _layers = layers;
        _collisions = new int[layers.Length];
        foreach (var (a, b) in colliding)
        {
            _collisions[IndexOf(a)] |= MaskOf(b);
            _collisions[IndexOf(b)] |= MaskOf(a);
        }
    }

    public static LayerTable Empty { get; } = new([]);

    public int Count => _layers.Length;

    /// <summary>-1 for a layer that the table does not hold.</summary>
    public int IndexOf(in PhysicsLayer layer)
    {
        for (var index = 0; index < _layers.Length; index++)
            if (_layers[index] == layer)
                return index;
        return -1;
    }

    /// <summary>Zero for a layer that the table does not hold.</summary>
    public int MaskOf(in PhysicsLayer layer) => IndexOf(layer) is var index and >= 0 ? 1 << index : 0;

    /// <summary>Returns what is wrong with a layer that the table does not hold, or null.</summary>
    public string? Problem(in PhysicsLayer layer) =>
        IndexOf(layer) >= 0 ? null : $"There is no layer \"{layer}\".{Spelling.Hint($"{layer}", _layers.Select(known => $"{known}"))}";

    /// <summary>Returns a mask of the layers that collide with the layer at this index.</summary>
    internal int CollisionsOf(int index) => _collisions[index];
}
