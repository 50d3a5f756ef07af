/*
 * Checks what a room produces for a given clock and set of workers. The constructor sets the main
 * room to 60 gold an hour with ample storage, and Makes compares both the returned amount and the
 * room's store. The clock counts seconds, so 3600 is one hour.
 */
using Gorvash.Shell.Tests;

namespace Gorvash.Shelf.Tests;

public class RoomCases : RuleSuite
{
    public RoomCases() => Produces("Gold", perHour: 60, storage: 999999, of: Main);

    int Stored => Controller.GetData(Main)!.StoredResources;

    [Fact]
    public void testProductionAtStart() => Makes(0, clock: 0);

    [Fact]
    public void testProductionWithoutWorkers() => Makes(60, clock: 3600);

    [Fact]
    public void testProductionWithOneWorker() => Makes(66, clock: 3600, new Worker("01", 0.1));

    /// <summary>
    /// The shares are added together, not multiplied: 60 * (1 + 0.1 + 0.2 + 0.3) = 96.
    /// </summary>
    [Fact]
    public void testProductionWithVariousWorkers() => Makes(96, clock: 3600, new("01", 0.1), new("02", 0.2), new("03", 0.3));

    /// <summary>
    /// A missing argument gives 0 but an unknown room gives -1, so callers can tell them apart.
    /// Neither may touch the store.
    /// </summary>
    [Fact]
    public void testInvalidParameters()
    {
        At(3600);
        Assert.Equal(0, RoomOperations.ProduceResources(null, Main, []));
        Assert.Equal(0, RoomOperations.ProduceResources(Controller, null, []));
        Assert.Equal(0, RoomOperations.ProduceResources(Controller, Main, null));
        Assert.Equal(0, RoomOperations.ProduceResources(Controller, null, null));
        Assert.Equal(-1, RoomOperations.ProduceResources(Controller, "unknown", []));
        Assert.Equal(0, Stored);
    }

    [Fact]
    public void The_workers_share_has_to_fit_the_room_but_not_the_warehouse()
    {
        Produces("lives", perHour: 60, storage: 70, of: Main);
        Template(Main).ProduceWhenFull = false;
        Resources.Set("lives", 30);

        // The hour yields 60 and the worker's share of 1 would add another 60, but the storage of
        // 70 leaves room for only 10 of those. The 30 lives already held are not subtracted, and
        // the null worker is skipped.
        Assert.Equal(70, RoomOperations.ProduceResourcesCombined(At(3600), Main, [null, new("01", 1)]));
    }

    void Makes(int units, int clock, params Worker[] workers)
    {
        Assert.Equal(units, RoomOperations.ProduceResources(At(clock), Main, workers));
        Assert.Equal(units, Stored);
    }
}
