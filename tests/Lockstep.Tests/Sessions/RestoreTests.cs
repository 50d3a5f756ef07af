/*
 * Checks what a running session keeps and what it drops when Restore puts it back or forward to a
 * saved frame. The snapshots come from a second session, the peer, which gets no commands. A Total
 * above 0 in the restored session thus comes from its own turns or from ticks in which the player
 * counts as disconnected.
 */
namespace Gorvash.Lockstep.Tests;

public sealed class RestoreTests : IDisposable
{
    const int Lag = 8;

    readonly Toy _toy = new() { Systems = () => [new PresenceSystem(), new EachTick(Count)] };
    readonly LocalSession _session, _peer;

    public RestoreTests() => (_session, _peer) = (new(_toy.NewContext(), [0], lagTicks: Lag), new(_toy.NewContext(), [0]));

    /// <summary>Adds 1 to the total for each command, and 1000 for each tick in which the player is disconnected.</summary>
    static void Count(Frame frame)
    {
        if (frame.CommandOf(0) != null) frame.Globals<ToyGlobals>().Total++;
        if (!frame.IsConnected(0)) frame.Globals<ToyGlobals>().Total += 1000;
        frame.Events.Raise(new Ping(frame.Number));
    }

    long Total => _session.Verified.Globals<ToyGlobals>().Total;

    /// <summary>
    /// Only goes forward: a session that is already past the tick is returned as it is.
    /// </summary>
    static Frame RunTo(Session running, int tick)
    {
        while (running.Verified.Number < tick) running.Step();
        return running.Verified;
    }

    [Fact]
    public void Own_turns_that_are_on_their_way_still_arrive()
    {
        RunTo(_session, 20);
        _session.SendCommand(0, new Say());
        _session.Step();

        // The session has verified 21 ticks and predicted 29. The snapshot jumps to 24, but the
        // command was given for a later tick and must still count, first in prediction and then
        // once in the verified match.
        _session.Restore(RunTo(_peer, 24).Save());

        Assert.Equal((24, 21 + Lag), (_session.Verified.Number, _session.Predicted.Number));
        Assert.Equal(1, _session.Predicted.Globals<ToyGlobals>().Total);
        RunTo(_session, 40);
        Assert.Equal(1, Total);
    }

    /// <summary>
    /// The command plays soon after tick 170. The first case ends at 160, before it, and the second
    /// starts at 300, after it, so neither may count it.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(310, 300)]
    public void Going_back_plays_no_turn_that_belongs_to_another_tick(int detour, int tick)
    {
        // Saved before the detour, because the peer cannot go back from 310 to 300.
        byte[] earlier = RunTo(_peer, tick).Save();
        RunTo(_session, 170);
        _session.SendCommand(0, new Say());
        RunTo(_session, 190);
        if (detour > 0) _session.Restore(RunTo(_peer, detour).Save());

        _session.Restore(earlier);

        RunTo(_session, tick + 60);
        Assert.Equal(0, Total);
    }

    [Fact]
    public void Events_of_ticks_that_run_anew_are_delivered_anew()
    {
        var pings = new List<int>();
        _session.Events.Subscribe<Ping>(ping => pings.Add(ping.Value));
        byte[] earlier = RunTo(_peer, 10).Save();
        RunTo(_session, 20);

        _session.Restore(earlier);
        pings.Clear();
        RunTo(_session, 30);

        // Ticks 11 to 30 are verified and 8 more are predicted, so 28 pings are due, each once
        // although predicted ticks run again.
        Assert.Equal(Enumerable.Range(11, 20 + Lag), pings);
    }

    [Fact]
    public void A_frame_that_somebody_kept_follows_a_restore_and_throws_once_the_session_is_over()
    {
        // Verified hands out the session's own frame, so a kept reference shows the restored
        // state.
        var kept = _session.Verified;
        var entity = kept.Create();

        _session.Restore(RunTo(_peer, 10).Save());
        Assert.Equal(10, kept.Number);

        _session.Dispose();
        Action[] uses = [() => kept.RNG.Next(), () => kept.Exists(entity), () => kept.Globals<ToyGlobals>().Total++, () => _session.Step()];
        Assert.All(uses, use => Assert.Throws<ObjectDisposedException>(use));
    }

    public void Dispose()
    {
        _session.Dispose();
        _peer.Dispose();
        _toy.Dispose();
    }
}
