namespace Gorvash.Client.Kernel;

/// A binary heap. What compares as smaller comes out first; equal elements come out in no promised order.
public sealed class PriorityQueue<T>(Comparison<T> compareFunction, int size = 1)
{
    /// The children of slot p are in 2p + 1 and 2p + 2.
    readonly List<T> heap = new(size);

    public int Length => heap.Count;

    public bool IsEmpty() => heap.Count == 0;

    public T? Peek() => IsEmpty() ? default : heap[0];

    public PriorityQueue<T> Enqueue(T value)
    {
        var slot = heap.Count;
        heap.Add(value);
        for (; slot > 0 && compareFunction(value, heap[(slot - 1) / 2]) < 0; slot = (slot - 1) / 2) heap[slot] = heap[(slot - 1) / 2];
        heap[slot] = value;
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

        var (first, last) = (heap[0], heap[^1]);
        heap.RemoveAt(heap.Count - 1);
        if (!IsEmpty()) Sink(last);
        return first;
    }

    public void Clear() => heap.Clear();

    public PriorityQueue<T> Clone()
    {
        var clone = new PriorityQueue<T>(compareFunction, heap.Capacity);
        clone.heap.AddRange(heap);
        return clone;
    }

    /// The elements in the order in which they would come out.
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
        for (var child = 1; child < heap.Count; child = 2 * slot + 1)
        {
            if (child + 1 < heap.Count && compareFunction(heap[child + 1], heap[child]) < 0) child++;
            if (compareFunction(heap[child], value) >= 0) break;

            heap[slot] = heap[child];
            slot = child;
        }
        heap[slot] = value;
    }
}
