namespace Gorvash.Lockstep;

/// <summary>
/// One pass over the entities that carry some components, by rising index: the same order after copy, rollback and load.
///
/// The pass never visits an entity that was created during it, so what a rule spawns acts from the next pass on,
/// whichever index it got. An entity is tested when its turn comes: one that was destroyed or lost a component by then
/// is left out.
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
