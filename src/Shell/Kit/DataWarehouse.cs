using System.Collections;

namespace Gorvash.Shell;

/// <summary>The live objects of one kind by id. References are resolved in a separate step, since they may arrive later.</summary>
interface IWarehouse<T> : IEnumerable<T> where T : class
{
    void Register(string id, T model);

    void Unregister(string id);

    void RegisterAndResolve(string id, T model);

    T? Find(string? id);

    IEnumerable<T> Find(Predicate<T> filter);

    void Clear();

    bool ResolveReferences(string id);

    bool ResolveReferences(T model);

    bool ResolveAllReferences();

    /// <summary>Tries to resolve what is still unresolved, in at most two passes. Returns whether everything is resolved.</summary>
    bool ResolvePending();

    /// <summary>Tries to resolve what is still unresolved, in one pass. Returns whether everything is resolved.</summary>
    bool ResolveFailed();
}

/// <summary>A warehouse for objects that refer to no others. Warehouses for other objects override `ResolveReferences(model)`.</summary>
class DataWarehouse<T> : IWarehouse<T> where T : class
{
    readonly OrderedDictionary<string, T> _dictionary = [];

    /// <summary>The objects that are still unresolved. A new object is one of them until a pass has resolved it.</summary>
    internal LinkedQueue<T> FailedElements { get; } = new();

    public void Register(string id, T model)
    {
        if (_dictionary.TryAdd(id, model)) FailedElements.Enqueue(model);
        else Log.Warn($"#Warehouse# Model element with id {id} is already in warehouse {this}");
    }

    public void Unregister(string id)
    {
        if (_dictionary.Remove(id, out var model)) FailedElements.Remove(model);
        else Log.Warn($"#Warehouse# Model elemen with id {id} is not registered in the warehouse {this}");
    }

    public void RegisterAndResolve(string id, T model)
    {
        Register(id, model);
        ResolveReferences(id);
    }

    public T? Find(string? id) => id is null ? null : _dictionary.GetValueOrDefault(id);

    public IEnumerable<T> Find(Predicate<T> filter) => _dictionary.Values.Where(filter.Invoke);

    public void Clear()
    {
        _dictionary.Clear();
        FailedElements.Clear();
    }

    /// <summary>Whether everything that the object refers to was found.</summary>
    public virtual bool ResolveReferences(T model) => true;

    public bool ResolveReferences(string id)
    {
        if (Find(id) is not { } model) return false;
        if (!ResolveReferences(model)) return ResolveFailed();

        FailedElements.Remove(model);
        ResolveFailed();
        return true;
    }

    public bool ResolveAllReferences()
    {
        FailedElements.Clear();
        foreach (var model in this)
            if (!ResolveReferences(model)) FailedElements.Enqueue(model);

        return ResolveFailed();
    }

    public bool ResolvePending() => ResolveFailed() || ResolveFailed();

    public bool ResolveFailed()
    {
        var allResolved = true;
        for (var left = FailedElements.Count; left > 0; left--)
        {
            var model = FailedElements.Dequeue();
            if (ResolveReferences(model)) continue;

            FailedElements.Enqueue(model);
            allResolved = false;
        }
        return allResolved;
    }

    public IEnumerator<T> GetEnumerator() => _dictionary.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>First in, first out, but any element may leave early.</summary>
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

    public bool Remove(T element) => _list.Remove(element);

    public void Clear() => _list.Clear();
}
