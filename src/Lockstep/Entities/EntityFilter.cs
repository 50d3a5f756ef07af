using System.Numerics;

namespace Gorvash.Lockstep;

/// One pass over the entities that carry some components, by rising index: the same order after copy, rollback and load.
///
/// The pass never visits an entity that was created during it, so what a rule spawns acts from the next pass on,
/// whichever index it got. An entity is tested when its turn comes: one that was destroyed or lost a component by then
/// is left out.
public struct EntityFilter
{
    readonly EntityStore store;
    readonly int first, second, third, newest;
    int next;

    internal EntityFilter(EntityStore store, int first, int second, int third) =>
        (this.store, this.first, this.second, this.third, newest) = (store, first, second, third, store.LastVersion);

    public EntityRef Current { get; private set; }

    public readonly EntityFilter GetEnumerator() => this;

    public bool MoveNext()
    {
        for (int page; (page = next >> 6) < store.PageCount;)
        {
            ulong ahead = Matches(page) >> next;
            if (ahead == 0)
            {
                next = (page + 1) << 6;
                continue;
            }

            next += BitOperations.TrailingZeroCount(ahead);
            Current = store.At(next++);
            if (Current.IsValid && Current.Version <= newest) return true;
        }

        return false;
    }

    readonly ulong Matches(int page) =>
        first < 0 ? store.Taken(page) : store.Carriers(page, first) & store.Carriers(page, second) & store.Carriers(page, third);
}
