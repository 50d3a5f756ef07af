namespace Gorvash.Lockstep;

/// <summary>
/// The entries of a dictionary on the frame's heap, in the order they were added.
///
/// The dictionary may change during a `foreach`, as a `ListView` may. Values never move in memory, so a `ref` to one stays valid
/// when nested signals add or remove other entries.
/// </summary>
public readonly unsafe struct DictionaryView<TKey, TValue> where TKey : unmanaged where TValue : unmanaged
{
    internal readonly RawDictionary Raw;

    internal DictionaryView(RawDictionary raw) => Raw = raw;

    /// <summary>The handle was set, and its dictionary has not been freed.</summary>
    public bool Exists => Raw.Keys.Exists;

    public int Count => Raw.Keys.Count;

    public ref TValue this[TKey key]
    {
        get
        {
            int index = Raw.Keys.IndexOf(&key);
            if (index < 0) throw new KeyNotFoundException($"The dictionary has no key {key}. Where that may be, ask with TryGet.");
            return ref *(TValue*)Raw.ValueAt(index);
        }
    }

    public bool ContainsKey(TKey key) => Raw.Keys.IndexOf(&key) >= 0;

    public bool TryGet(TKey key, out Ref<TValue> value)
    {
        int index = Raw.Keys.IndexOf(&key);
        value = index < 0 ? default : new Ref<TValue>(Raw.ValueAt(index));
        return index >= 0;
    }

    /// <summary>Adds an entry. Returns false, and changes nothing, if the key exists already or the dictionary isn't allocated.</summary>
    public bool TryAdd(TKey key, TValue value)
    {
        var room = ContainsKey(key) ? null : (TValue*)Raw.Append(&key);
        if (room != null) *room = value;
        return room != null;
    }

    public void Set(TKey key, TValue value)
    {
        if (TryGet(key, out var old)) old.Value = value;
        else TryAdd(key, value);
    }

    public bool Remove(TKey key)
    {
        int index = Raw.Keys.IndexOf(&key);
        if (index >= 0) Raw.RemoveAt(index);
        return index >= 0;
    }

    public void Clear() => Raw.Clear();

    public Enumerator GetEnumerator() => new(Raw);

    public readonly ref struct Entry(TKey key, Ref<TValue> value)
    {
        readonly Ref<TValue> _value = value;

        public TKey Key => key;
        public ref TValue Value => ref _value.Value;
    }

    public struct Enumerator : IDisposable
    {
        readonly RawDictionary _dictionary;
        ListWalk _walk;

        internal Enumerator(RawDictionary dictionary) => (_dictionary, _walk) = (dictionary, dictionary.Keys.Walk(backwards: false));

        public readonly Entry Current => new(*(TKey*)_dictionary.Keys.At(_walk.Index), new Ref<TValue>(_dictionary.ValueAt(_walk.Index)));

        public bool MoveNext() => _walk.MoveNext();

        public readonly void Dispose() => _walk.End();
    }
}
