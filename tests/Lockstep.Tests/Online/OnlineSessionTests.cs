namespace Gorvash.Lockstep.Tests;

public class OnlineSessionTests
{
    static readonly Line Clean = new(), Poor = new(RoundTripMs: 150, JitterMs: 30, LossPercent: 5, DuplicatePercent: 2);

    /// <summary>Creates a room whose players are all ready. In these tests, any command counts as "ready".</summary>
    static VirtualRoom Ready(int seats, Line line, SealedRecord? record = null)
    {
        var room = new VirtualRoom(seats, line, record: record);
        foreach (var client in room.Clients) client.Session.SendCommand(client.Seat, new Say());
        room.Run(3000);
        return room;
    }

    static MatchEnd?[] Ends(VirtualRoom room) => [.. room.Clients.Select(client => client.Session.End)];

    static void AssertInStep(VirtualRoom room, VirtualRoom.Client client) =>
        Assert.InRange(client.Session.Predicted.Number - room.Sealer.Tick, 2, 20);

    static void AssertAllPlayedTheSame(IEnumerable<VirtualRoom.Client> clients, int seats)
    {
        using var replay = clients.First().Session.Record.Replay(new FrameContext(new VirtualRoom.Rules(), seats));
        var checksums = new List<ulong>();
        while (checksums.Count < clients.Min(client => client.Session.Record.Checksums.Count))
        {
            replay.Step(RelayLink.ChecksumInterval);
            checksums.Add(replay.Verified.Checksum());
        }

        Assert.True(checksums.Count > 5);
        Assert.All(clients, client => Assert.Equal(checksums, client.Session.Record.Checksums.Take(checksums.Count)));
    }

    [Theory]
    [InlineData("nothing", false)]
    [InlineData("nothing", true)]
    [InlineData("outage", true)]
    [InlineData("freeze", true)]
    [InlineData("long freeze", true)]
    public void Whatever_happens_to_one_seat_all_play_the_same_match_and_nobody_else_waits(string trouble, bool isPoor)
    {
        using var room = Ready(4, isPoor ? Poor : Clean);
        var unlucky = room.Clients[3];
        string[] parts = [new('a', 4096), new('b', 4096), new('c', 100)];
        foreach (string part in parts) unlucky.Session.SendCommand(3, new Say { Text = part });
        room.Clients[1].Session.SendCommand(1, new Say { Text = "hello" });

        if (trouble == "outage") unlucky.CutUntil = room.Now + 2000;
        unlucky.IsFrozen = trouble.EndsWith("freeze");
        room.Run(trouble == "long freeze" ? 8000 : 2000);
        unlucky.IsFrozen = false;
        room.Run(trouble == "long freeze" ? 3000 : 1500);
        AssertInStep(room, unlucky);
        room.Run(55_000);

        Assert.All(Ends(room), end => Assert.Null(end));
        AssertAllPlayedTheSame(room.Clients, 4);
        Assert.All(room.Clients, client => Assert.Equal([.. parts, "hello"], client.Heard.OrderBy(text => text == "hello")));
        Assert.All(room.Clients[..3], client => Assert.Equal(0, client.Stalls));
        Assert.All(room.Clients.SelectMany(client => client.Traffic), bytes => Assert.InRange(bytes * 8 / room.Now, 5, 19));
    }

    [Theory]
    [InlineData(false, 12)]
    [InlineData(false, 55)]
    [InlineData(true, 55)]
    public void Whoever_is_cut_off_for_a_while_stands_still_and_is_back_in_a_moment(bool isPoor, int seconds)
    {
        using var room = Ready(3, isPoor ? Poor : Clean);
        var unlucky = room.Clients[2];
        var inputs = new Dictionary<int, uint>();
        room.Clients[0].Rules.Applied = (frame, player, input) =>
        {
            if (player == 2 && frame.IsVerified) inputs[frame.Number] = input;
        };

        int cutAt = room.Sealer.Tick;
        unlucky.CutUntil = room.Now + seconds * 1000;
        room.Run(seconds * 1000);
        Assert.All(inputs.Where(input => input.Key > cutAt + 90), input => Assert.Equal(0u, input.Value));

        room.Run(4000);
        AssertInStep(room, unlucky);
        room.Clients[0].Session.SendCommand(0, new Say { Text = "welcome back" });
        room.Run(3000);

        Assert.All(Ends(room), end => Assert.Null(end));
        Assert.Contains("welcome back", unlucky.Heard);
        Assert.Contains(inputs, input => input.Key > room.Sealer.Tick - 60 && input.Value != 0);
        AssertAllPlayedTheSame(room.Clients, 3);
    }

    [Fact]
    public void Whoever_comes_back_when_all_others_have_left_plays_on_from_there()
    {
        using var room = Ready(2, Poor);
        var unlucky = room.Clients[1];
        unlucky.CutUntil = room.Now + 30_000;
        room.Run(20_000);
        room.Sealer.Leave(0);
        room.Run(15_000);
        int caughtUpAt = room.Sealer.Tick;
        room.Run(1000);

        Assert.Null(unlucky.Session.End);
        Assert.False(unlucky.Session.Verified.IsConnected(0));
        Assert.InRange(unlucky.Session.Verified.Number - caughtUpAt, 40, 75);
    }

    [Fact]
    public void On_a_poor_line_nearly_every_input_makes_its_own_tick()
    {
        using var room = Ready(2, Poor);
        var session = room.Clients[0].Session;
        var (played, late) = (new Dictionary<int, long>(), 0);
        uint next = 0;
        session.PollInput = _ => ++next;
        room.Clients[0].Rules.Applied = (frame, player, input) =>
        {
            if (player != 0) return;
            if (!played.TryAdd(frame.Number, input) && frame.IsVerified && played[frame.Number] != input) late++;
        };

        room.Run(60_000);

        Assert.InRange(late, 0, 36);
    }

    [Theory]
    [InlineData(MatchEnd.Left)]
    [InlineData(MatchEnd.Silent)]
    [InlineData(MatchEnd.Diverged)]
    [InlineData(MatchEnd.Misbehaved)]
    public void A_seat_that_is_lost_is_gone_on_the_same_tick_for_the_others(MatchEnd cause)
    {
        using var room = Ready(3, Poor);
        var lost = room.Clients[2];
        var removed = new List<(int, MatchEnd)>();
        room.Sealer.Removed += (seat, why) => removed.Add((seat, why));

        if (cause == MatchEnd.Left) room.Sealer.Leave(2);
        if (cause == MatchEnd.Silent) lost.IsFrozen = true;
        if (cause == MatchEnd.Diverged) lost.Rules.Fault = frame => frame.Globals<long>()++;
        if (cause == MatchEnd.Misbehaved) lost.SendUp([200, 1, 2], isReliable: true);
        room.Run(70_000);
        lost.IsFrozen = false;
        room.Run(100);

        Assert.Equal([(2, cause)], removed);
        Assert.Equal([null, null, cause == MatchEnd.Left ? null : cause], Ends(room));
        Assert.False(room.Clients[0].Session.Verified.IsConnected(2));
        AssertAllPlayedTheSame(room.Clients[..2], 3);
    }

    /// <summary>Either the relay stands still alone, or the whole computer does.</summary>
    [Theory]
    [InlineData(4_000, 0)]
    [InlineData(0, 30_000)]
    public void A_relay_that_stood_still_drops_nobody_and_goes_on_where_it_was(int relayAlone, int all)
    {
        using var room = Ready(2, Clean);
        int before = room.Sealer.Tick;
        room.IsRelayFrozen = true;
        room.Run(relayAlone);
        room.IsRelayFrozen = false;
        room.Sealer.Update(TimeSpan.FromMilliseconds(relayAlone + all));
        room.Run(3000);

        Assert.Equal([null, null], Ends(room));
        Assert.InRange(room.Sealer.Tick - before, 180, 200);
        Assert.All(room.Clients, client => AssertInStep(room, client));
    }

    [Fact]
    public void Without_a_majority_the_match_is_void()
    {
        using var room = Ready(2, Clean);
        room.Clients[1].Rules.Fault = frame => frame.Globals<long>()++;
        room.Run(1500);
        Assert.Equal([MatchEnd.Void, MatchEnd.Void], Ends(room));
    }

    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    public void Whoever_plays_along_has_the_clients_match_and_decides_who_is_right_against_a_majority_too(int seats, int wrong)
    {
        var record = new SealedRecord(seats) { Fingerprint = 0 };
        using var room = Ready(seats, Poor, record);
        using var referee = new RefereeMatch(new FrameContext(new VirtualRoom.Rules(), seats), seats, record.Reader());
        room.Clients[1].Session.SendCommand(1, new Say { Text = "hello" });
        room.Run(5000);
        PlayAlong();
        Assert.Equal(room.Sealer.Tick, referee.Frame.Number);
        Assert.Null(record.FindDifference());

        int faultyFrom = room.Sealer.Tick + 60;
        foreach (var client in room.Clients[^wrong..])
            client.Rules.Fault = frame => frame.Globals<long>() += frame.Number > faultyFrom ? 1 : 0;
        room.Run(4000);
        Assert.All(Ends(room), end => Assert.Null(end));
        PlayAlong();
        room.Run(500);
        Assert.Equal([null, .. Enumerable.Repeat<MatchEnd?>(MatchEnd.Diverged, wrong)], Ends(room));

        void PlayAlong()
        {
            while (referee.Step()) record.Testify(referee.Frame.Number, referee.Frame.Checksum());
        }
    }

    [Fact]
    public void A_rule_that_throws_ends_the_match_and_says_so()
    {
        using var room = Ready(1, Clean);
        room.Clients[0].Rules.Fault = _ => throw new InvalidOperationException("broken");
        room.Run(500);
        Assert.Equal([MatchEnd.Failed], Ends(room));
        Assert.Contains("broken", Assert.Single(room.Toy.Logged));
    }

    [Fact]
    public void Other_content_is_refused_and_nobody_waits_for_ever_for_a_ready()
    {
        using var room = new VirtualRoom(4, Clean, hashOf: seat => seat == 1 ? 5u : 0u);
        foreach (var client in room.Clients[..3]) client.Session.SendCommand(client.Seat, new Say());
        room.Run(16_000);
        Assert.Equal([null, MatchEnd.OtherContent, null, MatchEnd.NeverReady], Ends(room));
    }

    /// <summary>The master has other content than the two others. Its content counts only if no client has the referee's.</summary>
    [Theory]
    [InlineData(6u, MatchEnd.OtherContent, null)]
    [InlineData(4u, null, MatchEnd.OtherContent)]
    public void Whoever_plays_along_says_what_the_match_is_made_of(uint truth, MatchEnd? master, MatchEnd? others)
    {
        var record = new SealedRecord(3);
        using var room = new VirtualRoom(3, Clean, hashOf: seat => seat == 0 ? 5u : 6u, record);
        room.Run(20_000);
        Assert.False(room.Sealer.HasStarted);

        record.Fingerprint = truth;
        room.Run(500);
        Assert.Equal([master, others, others], Ends(room));
    }

    /// <summary>The first two have set up another match than the others, and leave before it starts.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData(5u)]
    public void Whoever_has_left_has_no_say_in_what_the_match_is_made_of(uint? truth)
    {
        var record = new SealedRecord(4);
        using var room = new VirtualRoom(4, Clean, hashOf: seat => seat < 2 ? 5u : 6u, record);
        room.Run(50);
        foreach (int seat in (int[])[0, 1]) room.Sealer.Leave(seat);
        record.Fingerprint = truth;
        room.Run(500);
        Assert.Equal((true, 6u), (room.Sealer.HasStarted, room.Sealer.Hash));
    }

    [Fact]
    public void The_relay_writes_who_sent_player_data()
    {
        using var room = Ready(2, Clean);
        room.Clients[1].Session.SendPlayerData(1, [9]);
        room.Run(500);
        Assert.Equal(12, room.Clients[0].Session.Verified.PlayerData(1)!.ActorId);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_relay_waits_for_a_player_who_is_alone(int seatsAtFirst)
    {
        using var room = Ready(seatsAtFirst, Poor);
        if (seatsAtFirst == 2) room.Sealer.Leave(1);
        room.Run(1000);
        var alone = room.Clients[0];
        int before = alone.Session.Predicted.Number;

        alone.IsFrozen = true;
        room.Run(30_000);
        alone.IsFrozen = false;
        room.Run(1000);

        Assert.Null(alone.Session.End);
        Assert.InRange(alone.Session.Verified.Number - before, 40, 75);
    }

    [Fact]
    public void A_clock_that_runs_too_fast_gains_a_player_who_is_alone_five_seconds()
    {
        using var room = Ready(1, Clean);
        var (session, startedAt) = (room.Clients[0].Session, room.Sealer.Tick);
        for (int i = 0; i < 10_000; i++)
        {
            session.Update(TimeSpan.FromMilliseconds(100L));
            room.Run(1);
        }

        Assert.InRange(room.Sealer.Tick - startedAt, 14 * Frame.TicksPerSecond, 15 * Frame.TicksPerSecond);
    }

    [Fact]
    public void Random_bytes_and_floods_cost_only_their_sender()
    {
        var dice = new Random(1);
        for (int round = 0; round < 40; round++)
        {
            using var room = Ready(3, Clean);
            for (int i = 0; i < 1500; i++)
            {
                var bytes = new byte[dice.Next(20)];
                dice.NextBytes(bytes);
                byte[] flood = round == 0 ? [(byte)MatchMessageKind.Command, 0, 1, 1] : new byte[7];
                room.Clients[2].SendUp(round < 2 ? flood : bytes, isReliable: round % 2 == 0);
            }

            room.Run(500);
            Assert.Equal([null, null, MatchEnd.Misbehaved], Ends(room));
        }
    }
}
