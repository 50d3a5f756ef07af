/*
 * Checks what listeners hear when a tick is simulated several times before it is verified, and
 * when one listener fails. Frames raise events, and `Dispatch` passes them on to the subscribers
 * of the context.
 */
namespace Gorvash.Lockstep.Tests;

public class EventTests
{
    /// <summary>
    /// With 1, 3, 2 the first run shows one ping and the second two more. The verified run has only
    /// two, so one of the three is taken back.
    /// </summary>
    [Theory]
    [InlineData(new[] { 2, 2, 2 }, 2, 0)]
    [InlineData(new[] { 1, 3, 2 }, 3, 1)]
    [InlineData(new[] { 1, 0, 1 }, 1, 0)]
    [InlineData(new[] { 0, 0, 2 }, 2, 0)]
    public void Equal_events_of_one_run_all_show_and_their_repeats_in_later_runs_do_not(int[] raisedByRun, int shown, int takenBack)
    {
        using var toy = new Toy { Systems = () => [new EachTick(RaiseAsOftenAsTheInputSays)] };
        using Frame start = toy.NewFrame(), frame = new(start.Context);
        int pings = 0, verifiedPings = 0, verdicts = 0, unconfirmed = 0;
        var events = frame.Context.Events;
        events.Subscribe<Ping>(_ => pings++);
        events.SubscribeVerified<Ping>(_ => verifiedPings++);
        events.Subscribe<Verdict>(_ => verdicts++);
        events.Settled += (_, confirmed) => unconfirmed += confirmed ? 0 : 1;

        foreach (var (run, count) in raisedByRun.Index())
        {
            // A plain subscriber hears no verdict before the verified run, unlike a ping.
            Assert.Equal(0, verdicts);
            // Every run repeats the same tick from the same start, and only the last is verified.
            frame.CopyFrom(start);
            frame.Advance([new PlayerTick(true, (uint)count)], verified: run == raisedByRun.Length - 1);
            events.Dispatch();
        }

        Assert.Equal((shown, raisedByRun[^1], raisedByRun[^1], takenBack), (pings, verifiedPings, verdicts, unconfirmed));
    }

    [Fact]
    public void A_listener_that_fails_or_leaves_does_not_disturb_the_others()
    {
        using var toy = new Toy();
        using var frame = toy.NewFrame();
        var heard = new List<int>();
        IDisposable? failing = null;
        failing = frame.Context.Events.Subscribe<Ping>(_ =>
        {
            failing!.Dispose();
            throw new InvalidOperationException();
        });
        frame.Context.Events.Subscribe<Ping>(ping => heard.Add(ping.Value));

        for (int i = 0; i < 10_000; i++) frame.Events.Raise(new Ping(i));
        frame.Context.Events.Dispatch();

        Assert.Equal(Enumerable.Range(0, 10_000), heard);
        // The failing listener left during its first call, so 10,000 events log just one error.
        Assert.Single(toy.Logged);
    }

    /// <summary>
    /// The values are constant, which makes events of different runs equal.
    /// </summary>
    static void RaiseAsOftenAsTheInputSays(Frame frame)
    {
        for (int i = 0; i < frame.Globals<ToyGlobals>().Inputs[0]; i++)
        {
            frame.Events.Raise(new Ping(5));
            frame.Events.Raise(new Verdict(5));
        }
    }
}
