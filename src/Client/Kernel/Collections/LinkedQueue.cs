/*
 * Wraps a linked list, which can drop an element from the middle without shifting the rest.
 * `Dequeue` reads through `Peek`, so both throw on an empty queue.
 */
namespace Gorvash.Client.Kernel;

/// First in, first out, but any element may leave early.
sealed class LinkedQueue<T>
{
    readonly LinkedList<T> _list = [];

    public int Count => _list.Count;

    public void Enqueue(T element) => _list.AddLast(element);

    public T Peek() => (_list.First ?? throw new InvalidOperationException("The queue is empty. Check Count first.")).Value;

    public T Dequeue()
    {
        var first = Peek();
        _list.RemoveFirst();
        return first;
    }

    /// <summary>
    /// Searches from the front and removes just the first match; false means there was none.
    /// </summary>
    public bool Remove(T element) => _list.Remove(element);

    public void Clear() => _list.Clear();
}
