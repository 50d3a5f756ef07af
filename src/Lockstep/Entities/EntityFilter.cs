using System.Numerics;

namespace Gorvash.Lockstep;

/// One pass over the entities that carry some components, by rising index: the same order after copy, rollback and load.
///
/// The pass never visits an entity that was created during it, so what a rule spawns acts from the next pass on,
/// whichever index it got. An entity is tested when its turn comes: one that was destroyed or lost a component by then
/// is left out.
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
        _newest = store.LastVersion;
    }

    public EntityRef Current { get; private set; }

    public readonly EntityFilter GetEnumerator() => this;

    public bool MoveNext()
    {
        for (int page; (page = _next >> 6) < _store.PageCount;)
        {
            ulong ahead = Matches(page) >> _next;
            if (ahead == 0)
            {
                _next = (page + 1) << 6;
                continue;
            }

            _next += BitOperations.TrailingZeroCount(ahead);
            Current = _store.At(_next++);
            if (Current.IsValid && Current.Version <= _newest) return true;
        }

        return false;
    }

    readonly ulong Matches(int page) =>
        _first < 0 ? _store.Taken(page) : _store.Carriers(page, _first) & _store.Carriers(page, _second) & _store.Carriers(page, _third);
}
