namespace Gorvash.Shelf;

/// <summary>A binary heap. What compares as smaller comes out first; equal elements come out in no promised order.</summary>
sealed class PriorityQueue<T>(Comparison<T> compareFunction, int size = 1)
{
    /// <summary>The children of slot p are in 2p + 1 and 2p + 2.</summary>
    readonly List<T> _heap = new(size);

    public int Length => _heap.Count;

    public bool IsEmpty() => _heap.Count == 0;

    public T? Peek() => IsEmpty() ? default : _heap[0];

    public PriorityQueue<T> Enqueue(T value)
    {
        var slot = _heap.Count;
        _heap.Add(value);
        for (; slot > 0 && compareFunction(value, _heap[(slot - 1) / 2]) < 0; slot = (slot - 1) / 2) _heap[slot] = _heap[(slot - 1) / 2];
        _heap[slot] = value;
        return this;
    }

    public PriorityQueue<T> EnqueueArray(params ReadOnlySpan<T> values)
    {
        foreach (var value in values) Enqueue(value);
        return this;
    }

    public T? Dequeue()
    {
        if (IsEmpty()) return default;

        var (first, last) = (_heap[0], _heap[^1]);
        _heap.RemoveAt(_heap.Count - 1);
        if (!IsEmpty()) Sink(last);
        return first;
    }

    public void Clear() => _heap.Clear();

    public PriorityQueue<T> Clone()
    {
        var clone = new PriorityQueue<T>(compareFunction, _heap.Capacity);
        clone._heap.AddRange(_heap);
        return clone;
    }

    /// <summary>The elements in the order in which they would come out.</summary>
    public T[] ToArray()
    {
        var clone = Clone();
        var elements = new T[Length];
        for (var i = 0; i < elements.Length; i++) elements[i] = clone.Dequeue()!;
        return elements;
    }

    public override string ToString() => $"[{string.Join(",", ToArray())}]";

    void Sink(T value)
    {
        var slot = 0;
        for (var child = 1; child < _heap.Count; child = 2 * slot + 1)
        {
            if (child + 1 < _heap.Count && compareFunction(_heap[child + 1], _heap[child]) < 0) child++;
            if (compareFunction(_heap[child], value) >= 0) break;

            _heap[slot] = _heap[child];
            slot = child;
        }
        _heap[slot] = value;
    }
}
