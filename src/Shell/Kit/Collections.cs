using System.Numerics;
using Newtonsoft.Json;

namespace Gorvash.Shell;

interface IIndexable<out TKey>
{
    TKey Id { get; }
}

/// <summary>
/// A plain list in its JSON, whose values can be looked up by id after `Initialize`.
/// If two values have the same id, the first one is found.
/// </summary>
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

    /// <summary>Clears the look-up by id. `Values` stay.</summary>
    public void Clear() => _dictionary.Clear();
}

static class WarehouseExtensions
{
    /// <summary>
    /// Replaces the warehouse's objects with new ones, made from records. A record for which `make` returns null is left out:
    /// its template is missing, which the static model has already reported.
    /// </summary>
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

    /// <summary>Removes an element in constant time: the last element takes its place.</summary>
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

    /// <summary>
    /// Builds a template under `parent`, and returns one of its components.
    /// Position and rotation are in the world if `worldPositionStays`, or else relative to the parent.
    /// </summary>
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
