namespace Gorvash.Client.Kernel;

/// First in, first out, but any element may leave early.
public sealed class LinkedQueue<T>
{
    readonly LinkedList<T> list = [];

    public int Count => list.Count;

    public void Enqueue(T element) => list.AddLast(element);

    public T Peek() => (list.First ?? throw new InvalidOperationException("The queue is empty. Check Count first.")).Value;

    public T Dequeue()
    {
        var first = Peek();
        list.RemoveFirst();
        return first;
    }

    public bool Remove(T element) => list.Remove(element);

    public void Clear() => list.Clear();
}
