namespace Gorvash.Lockstep;

/// <summary>
/// The elements of a list on the frame's heap, in the order they were added.
///
/// Nested signals may change the list during a `foreach`: it visits each element once that was there at its start, except those
/// that are removed before their turn. A `ref` to an element is valid only until the list changes.
/// </summary>
public readonly unsafe struct ListView<T> where T : unmanaged
{
    internal readonly RawList Raw;

    internal ListView(RawList raw) => Raw = raw;

    /// <summary>The handle was set, and its list has not been freed.</summary>
    public bool Exists => Raw.Exists;

    public int Count => Raw.Count;

    /// <summary>The elements themselves, not a copy. Use the span only as long as the list doesn't change.</summary>
    public Span<T> Span => new(Raw.At(0), Count);

    public ref T this[int index] => ref Span[index];

    public void Add(T element)
    {
        var room = (T*)Raw.Append();
        if (room != null) *room = element;
    }

    public void AddRange(ReadOnlySpan<T> elements)
    {
        foreach (var element in elements) Add(element);
    }

    public int IndexOf(T element) => Raw.IndexOf(&element);

    public bool Contains(T element) => IndexOf(element) >= 0;

    /// <summary>Removes the first element that equals this one.</summary>
    public bool Remove(T element)
    {
        int index = IndexOf(element);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index) => Raw.RemoveAt(index);

    public void Clear() => Raw.Clear();

    public Enumerator GetEnumerator() => new(Raw, backwards: false);

    /// <summary>Enumerates from the last element to the first. As with `foreach`, the list may change meanwhile.</summary>
    public Reversed Backwards() => new(this);

    public readonly struct Reversed(ListView<T> list)
    {
        public Enumerator GetEnumerator() => new(list.Raw, backwards: true);
    }

    public struct Enumerator : IDisposable
    {
        readonly RawList _list;
        ListWalk _walk;

        internal Enumerator(RawList list, bool backwards) => (_list, _walk) = (list, list.Walk(backwards));

        public readonly ref T Current => ref *(T*)_list.At(_walk.Index);

        /// <summary>The index that the current element had when the enumeration reached it.</summary>
        public readonly int Index => _walk.Index;

        public bool MoveNext() => _walk.MoveNext();

        public readonly void Dispose() => _walk.End();
    }
}
