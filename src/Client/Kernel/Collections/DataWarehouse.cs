/*
 * Keeps objects by id in the order they were added, plus a queue of those whose references are
 * still unresolved. Registering puts an object in both; a resolving pass asks
 * `ResolveReferences(model)` about each queued object and drops those it accepts. An object that
 * resolves may be what others waited for, so resolving by id runs a pass over the queue as well.
 */
using System.Collections;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Serves as it is for objects that refer to nothing; the others' warehouses override `ResolveReferences(model)`.
public class DataWarehouse<T> : IWarehouse<T> where T : class
{
    readonly OrderedDictionary<string, T> _dictionary = [];

    /// A new object counts as unresolved until a pass accepts it.
    internal LinkedQueue<T> FailedElements { get; } = new();

    public void Register(string id, T model)
    {
        // The first object under an id stays; a second one is neither stored nor queued.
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

    /// <summary>
    /// Lazy: the filter runs while the caller enumerates, so copy the result before registering or
    /// unregistering anything in that loop.
    /// </summary>
    public IEnumerable<T> Find(Predicate<T> filter) => _dictionary.Values.Where(filter.Invoke);

    public void Clear()
    {
        _dictionary.Clear();
        FailedElements.Clear();
    }

    /// Whether everything that the object refers to was found.
    public virtual bool ResolveReferences(T model) => true;

    public bool ResolveReferences(string id)
    {
        if (Find(id) is not { } model) return false;
        if (!ResolveReferences(model)) return ResolveFailed();

        // Taken out first, so that the pass below does not resolve it a second time.
        FailedElements.Remove(model);
        ResolveFailed();
        return true;
    }

    public bool ResolveAllReferences()
    {
        // Every object is tested afresh below, so old entries would end up in the queue twice.
        FailedElements.Clear();
        foreach (var model in this)
            if (!ResolveReferences(model)) FailedElements.Enqueue(model);

        // Gives a second chance to objects that were tested before the ones they refer to.
        return ResolveFailed();
    }

    /// <summary>
    /// The second pass runs only if the first left something. If A waits for B and stands before
    /// it, the first pass resolves B and the second A; a longer chain in that order can need
    /// another call.
    /// </summary>
    public bool ResolvePending() => ResolveFailed() || ResolveFailed();

    public bool ResolveFailed()
    {
        var allResolved = true;
        // The count is fixed at the start because failures go back to the end of the queue. Each
        // object thus gets one try per pass; looping until the queue is empty might never end.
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
