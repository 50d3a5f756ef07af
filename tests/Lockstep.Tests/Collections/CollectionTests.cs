/*
 * Tests the lists and dictionaries that live in a frame's memory, above all what happens when they
 * change while being walked. The random test compares a frame list with an ordinary one that gets
 * the same changes. The others follow fixed examples of freed handles, memory use, and references
 * held across changes.
 */
using CsCheck;

namespace Gorvash.Lockstep.Tests;

public class CollectionTests
{
    /// <summary>
    /// Each row of `meddling` holds the changes for one step. Twelve rows suffice, since a walk
    /// visits at most the 12 elements it began with.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_walk_visits_once_each_element_that_is_still_there_whatever_happens_meanwhile(bool backwards) =>
        Gen.Select(Gen.Int[0, 12], Gen.Int[-3, 14].Array[0, 3].Array[12]).Sample((count, meddling) =>
        {
            using var toy = new Toy();
            using var frame = toy.NewFrame();
            var list = frame.Resolve(frame.NewList<int>());
            list.AddRange([.. Enumerable.Range(0, count)]);
            var model = Enumerable.Range(0, count).ToList();
            // What the walk has yet to visit, in its order. Added numbers are left out, so
            // visiting one of them fails the test.
            var due = backwards ? Enumerable.Reverse(model).ToList() : [.. model];

            using var walk = backwards ? list.Backwards().GetEnumerator() : list.GetEnumerator();
            for (int step = 0; walk.MoveNext(); step++)
            {
                Assert.Equal(due[0], walk.Current);
                due.RemoveAt(0);

                // Changes the list within a nested enumeration, as a nested signal would: adds the negative
                // numbers, and removes the others.
                using var nested = list.GetEnumerator();
                foreach (int value in meddling[step])
                {
                    // Both lists must agree on whether the value was there. Removing it from `due`
                    // does nothing if it was already visited.
                    if (value < 0) { list.Add(value); model.Add(value); }
                    else { Assert.Equal(model.Remove(value), list.Remove(value)); due.Remove(value); }
                }
            }

            Assert.Empty(due);
            Assert.Equal(model, list.Span.ToArray());
        }, threads: 1);

    [Fact]
    public void A_list_freed_during_its_walk_ends_it_and_its_handle_stays_dead()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        // `stale` is a copy, so freeing through `handle` leaves it pointing at the dead list.
        FrameList<int> handle = frame.NewList<int>(), stale = handle;
        frame.Resolve(handle).AddRange([1, 2, 3]);

        int visits = 0;
        foreach (int _ in frame.Resolve(handle))
        {
            visits++;
            frame.Free(ref handle);
        }

        frame.Advance([]);
        // The new lists may take over the freed memory. The stale handle must neither read them
        // nor, when freed itself, harm them.
        var successors = new[] { frame.NewList<int>(), frame.NewList<int>() };
        foreach (var successor in successors) frame.Resolve(successor).Add(7);

        Assert.Equal((1, 0), (visits, frame.Resolve(stale).Count));
        frame.Free(ref stale);
        Assert.All(successors, successor => Assert.Equal([7], frame.Resolve(successor).Span.ToArray()));
    }

    [Fact]
    public void An_empty_list_costs_only_its_header()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        int before = frame.Size;
        frame.NewList<FPVector3>();
        // Room for elements is therefore not taken before the first is added.
        Assert.Equal(16, frame.Size - before);
    }

    [Fact]
    public void A_dictionary_keeps_its_order_and_its_values_stay_in_place()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        var dictionary = frame.Resolve(frame.NewDictionary<FPVector2, int>());
        // Adding from 9 down to 0 tells the order of insertion from a sorted one.
        for (int i = 9; i >= 0; i--) dictionary.Set(new FPVector2(0, i), i);
        // This reference is held across all the changes below. If growth moved the values, the 50
        // written later would be lost.
        ref int five = ref dictionary[new FPVector2(0, 5)];

        var seen = new List<int>();
        foreach (var entry in dictionary)
        {
            seen.Add(entry.Value);
            // Each odd entry removes the even one after it, so 9 removes 8 and 1 removes 0. Five
            // old entries and five new ones, which the walk skips, make 10.
            if (entry.Value % 2 == 1) dictionary.Remove(new FPVector2(0, entry.Value - 1));
            dictionary.TryAdd(new FPVector2(1, entry.Value), -1);
        }

        five = 50;
        Assert.Equal([9, 7, 5, 3, 1], seen);
        Assert.False(dictionary.TryAdd(new FPVector2(0, 5), 0));
        Assert.Equal((50, 10), (dictionary[new FPVector2(0, 5)], dictionary.Count));
    }
}
