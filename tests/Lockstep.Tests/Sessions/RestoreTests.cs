namespace Gorvash.Lockstep.Tests;

public sealed class RestoreTests : IDisposable
{
    const int Lag = 8;

    readonly Toy toy = new() { Systems = () => [new PresenceSystem(), new EachTick(Count)] };
    readonly LocalSession session, peer;

    public RestoreTests() => (session, peer) = (new(toy.NewContext(), [0], lagTicks: Lag), new(toy.NewContext(), [0]));

    /// Counts the commands, and the ticks that the player missed.
    static void Count(Frame frame)
    {
        if (frame.CommandOf(0) != null) frame.Globals<ToyGlobals>().Total++;
        if (!frame.IsConnected(0)) frame.Globals<ToyGlobals>().Total += 1000;
        frame.Events.Raise(new Ping(frame.Number));
    }

    long Total => session.Verified.Globals<ToyGlobals>().Total;

    static Frame RunTo(Session running, int tick)
    {
        while (running.Verified.Number < tick) running.Step();
        return running.Verified;
    }

    [Fact]
    public void Own_turns_that_are_on_their_way_still_arrive()
    {
        RunTo(session, 20);
        session.SendCommand(0, new Say());
        session.Step();

        session.Restore(RunTo(peer, 24).Save());

        Assert.Equal((24, 21 + Lag), (session.Verified.Number, session.Predicted.Number));
        Assert.Equal(1, session.Predicted.Globals<ToyGlobals>().Total);
        RunTo(session, 40);
        Assert.Equal(1, Total);
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(310, 300)]
    public void Going_back_plays_no_turn_that_belongs_to_another_tick(int detour, int tick)
    {
        byte[] earlier = RunTo(peer, tick).Save();
        RunTo(session, 170);
        session.SendCommand(0, new Say());
        RunTo(session, 190);
        if (detour > 0) session.Restore(RunTo(peer, detour).Save());

        session.Restore(earlier);

        RunTo(session, tick + 60);
        Assert.Equal(0, Total);
    }

    [Fact]
    public void A_match_that_has_gone_astray_can_be_put_right_as_soon_as_that_shows()
    {
        session.ReceiveChecksum(60, 1, RunTo(peer, 60).Checksum());
        byte[] right = RunTo(peer, 63).Save();
        int diverged = 0;
        session.Diverged += (_, _) =>
        {
            diverged++;
            session.Restore(right);
        };
        session.SendCommand(0, new Say());
        session.Step(55);

        session.Step(20);

        Assert.Equal(75 - Lag, session.Verified.Number);
        session.ReceiveChecksum(60, 1, 0);
        session.ReceiveChecksum(120, 1, RunTo(peer, 120).Checksum());
        Assert.Equal((peer.Verified.Checksum(), 1), (RunTo(session, 120).Checksum(), diverged));
    }

    [Fact]
    public void Events_of_ticks_that_run_anew_are_delivered_anew()
    {
        var pings = new List<int>();
        session.Events.Subscribe<Ping>(ping => pings.Add(ping.Value));
        byte[] earlier = RunTo(peer, 10).Save();
        RunTo(session, 20);

        session.Restore(earlier);
        pings.Clear();
        RunTo(session, 30);

        Assert.Equal(Enumerable.Range(11, 20 + Lag), pings);
    }

    [Fact]
    public void A_frame_that_somebody_kept_follows_a_restore_and_throws_once_the_session_is_over()
    {
        var kept = session.Verified;
        var entity = kept.Create();

        session.Restore(RunTo(peer, 10).Save());
        Assert.Equal(10, kept.Number);

        session.Dispose();
        Action[] uses = [() => kept.RNG.Next(), () => kept.Exists(entity), () => kept.Globals<ToyGlobals>().Total++, () => session.Step()];
        Assert.All(uses, use => Assert.Throws<ObjectDisposedException>(use));
    }

    public void Dispose()
    {
        session.Dispose();
        peer.Dispose();
        toy.Dispose();
    }
}
