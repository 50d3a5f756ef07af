namespace Gorvash.Client.Kernel;

/// Unique elements in their own order; adding one twice or removing a stranger is an error.
public sealed class BinaryTree<T> where T : IComparable<T>
{
    readonly SortedSet<T> elements = [];

    public int Count => elements.Count;

    public bool IsEmpty => elements.Count == 0;

    public void Insert(T data)
    {
        if (!elements.Add(data)) throw new DuplicateItemException("Duplicated item " + data);
    }

    public void Remove(T data)
    {
        if (!elements.Remove(data)) throw new ItemNotFoundException("Not found" + data);
    }

    /// The stored element that equals the given one.
    public T? Find(T data) => elements.TryGetValue(data, out var found) ? found : default;

    public T? FindMin() => elements.Min;

    public T? FindMax() => elements.Max;

    public void RemoveMin()
    {
        if (!IsEmpty) elements.Remove(elements.Min!);
    }

    public void Clear() => elements.Clear();
}
