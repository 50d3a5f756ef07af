using Gorvash.Shell;

namespace Gorvash.Shelf;

/// <summary>A sorted set. Adding an element twice, or removing one that it doesn't have, throws an exception.</summary>
sealed class BinaryTree<T> where T : IComparable<T>
{
    readonly SortedSet<T> _elements = [];

    public int Count => _elements.Count;

    public bool IsEmpty => _elements.Count == 0;

    public void Insert(T data)
    {
        if (!_elements.Add(data)) throw new DuplicateItemException("Duplicated item " + data);
    }

    public void Remove(T data)
    {
        if (!_elements.Remove(data)) throw new ItemNotFoundException("Not found" + data);
    }

    /// <summary>The stored element that equals the given one.</summary>
    public T? Find(T data) => _elements.TryGetValue(data, out var found) ? found : default;

    public T? FindMin() => _elements.Min;

    public T? FindMax() => _elements.Max;

    public void RemoveMin()
    {
        if (!IsEmpty) _elements.Remove(_elements.Min!);
    }

    public void Clear() => _elements.Clear();
}
