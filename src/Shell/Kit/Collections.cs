using System.Numerics;
using Newtonsoft.Json;

namespace Gorvash.Shell;

interface IIndexable<out TKey>
{
    TKey Id { get; }
}

/// <summary>Authored as a plain list, and looked up by id once it is initialised. Of two values with one id, the first wins.</summary>
[JsonObject(MemberSerialization.OptIn)]
sealed class SerializableDictionary<TKey, TValue>(IEnumerable<TValue>? initialValues = null)
    where TKey : notnull where TValue : IIndexable<TKey>
{
    [JsonProperty] readonly List<TValue> _values = [.. initialValues ?? []];
    readonly Dictionary<TKey, TValue> _dictionary = [];

    public IEnumerable<TValue> Values => _values;

    public void Initialize()
    {
        foreach (var value in _values) _dictionary.TryAdd(value.Id, value);
    }

    public TValue? GetValue(TKey id) => _dictionary.GetValueOrDefault(id);

    public bool Contains(TKey id) => _dictionary.ContainsKey(id);

    /// <summary>The list stays.</summary>
    public void Clear() => _dictionary.Clear();
}

static class WarehouseExtensions
{
    /// <summary>In place of what it holds. A record whose template is missing is left out; the static model has reported it.</summary>
    public static void Fill<TRecord, T>(
        this IWarehouse<T> warehouse, IEnumerable<KeyValuePair<string, TRecord>> table, Func<TRecord, T?> make) where T : class
    {
        warehouse.Clear();
        foreach (var (id, record) in table)
            if (make(record) is { } made) warehouse.Register(id, made);
        warehouse.ResolvePending();
    }
}

static class SequenceExtensions
{
    public static string ToReadableString<T>(this IEnumerable<T> enumerable, string separator) => string.Join(separator, enumerable);

    /// <summary>In constant time: the last element takes its place.</summary>
    public static void RemoveUnorderedAt<T>(this IList<T> list, int index)
    {
        list[index] = list[^1];
        list.RemoveAt(list.Count - 1);
    }
}

static class Tools
{
    /// <summary>Builds a template at the scene's origin, and hands out one of its components.</summary>
    public static T Instantiate<T>(Func<Node> template, Scene scene) where T : Component =>
        Instantiate<T>(template, scene.Root, Vector3.Zero, Quaternion.Identity, worldPositionStays: true);

    /// <summary>Position and rotation are the world's if they are to stay, and else the parent's.</summary>
    public static T Instantiate<T>(Func<Node> template, Node parent, Vector3 position, Quaternion rotation, bool worldPositionStays)
        where T : Component
    {
        var node = template();
        node.LocalPosition = position;
        node.LocalRotation = rotation;
        parent.Add(node);
        if (worldPositionStays) (node.Position, node.Rotation) = (position, rotation);
        return node.Require<T>();
    }
}
