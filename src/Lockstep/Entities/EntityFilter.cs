namespace Gorvash.Lockstep;

/// <summary>
/// Enumerates the entities that have certain components, by ascending index. The order is the same
/// after a copy, a rollback or a load.
///
/// Entities that are created during the enumeration are not visited, whatever index they get; the next enumeration includes them.
/// Each entity is checked when its turn comes: one that was destroyed or has lost a component by then is left out.
/// </summary>
public struct EntityFilter
{
    readonly EntityStore _store;
    readonly int _first, _second, _third, _newest;
    int _next;

    internal EntityFilter(EntityStore store, int first, int second, int third)
    {
        _store = store;
        _first = first;
        _second = second;
        _third = third;
        _newest = store.LastBirth;
    }

    public EntityRef Current { get; private set; }

    public readonly EntityFilter GetEnumerator() => this;

    public bool MoveNext()
    {
        var found = _store.Next(_next, _first, _second, _third, _newest);
        if (!found.IsValid) return false;

        Current = found;
        _next = found.Index + 1;
        return true;
    }
}
