/*
 * Checks the edge cases of small helpers: table indexes beyond either end, missing lists, and a
 * timer that is paused or runs out.
 */
namespace Gorvash.Sim.Tests;

public class HelperTests
{
    [Theory]
    [InlineData(-1, 10)]
    [InlineData(1, 20)]
    [InlineData(7, 30)]
    public void A_table_goes_on_for_ever_at_both_ends(int index, int value)
    {
        // Index -1 gives the first value and 7 the last. A missing table gives the default value.
        Assert.Equal(value, new[] { 10, 20, 30 }.SafeGet(index));
        Assert.Equal(0, ArrayHelper.SafeGet<int>(null, index));
    }

    [Fact]
    public void Copying_nothing_keeps_a_list_and_copying_an_empty_one_clears_it()
    {
        using var match = new TestMatch(new PresenceSystem());
        var frame = match.Frame;
        var list = frame.NewList<int>();
        // A list that was never created is skipped without a log entry.
        ListHelper.AddElementsToList(frame, default(FrameList<int>), [9]);
        ListHelper.AddElementsToList(frame, list, [1, 1]);

        ListHelper.CopyList(frame, null, list);
        Assert.Equal([1, 1], frame.Resolve(list).Span.ToArray());

        ListHelper.CopyList(frame, [], list);
        Assert.Equal(0, frame.Resolve(list).Count);
        Assert.Empty(match.Logs);
    }

    [Fact]
    public void A_timer_overshoots_once_and_rests_while_paused()
    {
        using var match = new TestMatch(new PresenceSystem());
        var timer = new Timer();
        Assert.True(timer is { HasFinished: true, IsActive: false, HasBeenInitialized: false });

        timer.Pause();
        // A raw time of 655 is shorter than one tick of 1092. The paused tick must leave it alone,
        // or the timer would already be finished.
        timer.SetMaxTime(FP.FromRaw(655));
        timer.Tick(match.Frame);
        Assert.True(timer.IsActive);

        timer.Resume();
        timer.Tick(match.Frame);
        timer.Tick(match.Frame);
        // The first tick goes below zero to -437, and the second leaves it there.
        Assert.Equal(655 - 1092, timer.TimeLeft.Raw);
    }
}
