using Newtonsoft.Json;

namespace Gorvash.Workshop;

interface IIndexable<out TKey>
{
    TKey Id { get; }
}

/// Authored as a plain list, and looked up by id once it is initialised. Of two values with one id, the first wins.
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

    /// The list stays.
    public void Clear() => _dictionary.Clear();
}
