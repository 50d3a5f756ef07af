using Gorvash.Economy;
using Gorvash.Load;
using Gorvash.Lockstep;
using Newtonsoft.Json.Linq;
using static Gorvash.Economy.MatchErrorCodes;

namespace Gorvash.Server.Tests;

public sealed class MatchTests : RelayTest
{
    public MatchTests()
    {
        Game["matchConfig"] = JObject.Parse("""
            { "default": { "id": "default", "expiration_time": 15, "match_duration": 180,
                           "underdog_threshold": [50, 90, 500], "underdog_victory_bonus": [1, 2, 3] } }
            """);
        Game["eloRanges"] = JObject.Parse("""{ "ALL": { "id": "ALL", "max_elo": 999, "elo_4_players": [100, 5, -3, -7] } }""");
    }

    static Task<JObject> Prepare(Guest guest, Guest[] rivals, int bots = 0, string hero = "FIRST") => guest.Player.Call(
        "Match/PrepareMatch", new { config = "default", hollowkin = hero, rivals = rivals.Select(rival => rival.Player.PlayerId), bots });

    static Task<JObject> Start(Guest guest, bool friendly = false) => guest.Player.Call("Match/StartMatch", new { friendly });

    /// <summary>Reports the end of the match. The server ignores the place, since it is only the client's claim.</summary>
    static Task<JObject> End(Guest guest, int place = 0, string? callId = null) => guest.Player.Call(
        "Match/EndMatch", new { result = place, statistics = """{"SURVIVE":1}""", statistics_max = "{}", statistics_raw = "{}" }, callId);

    /// <summary>Records a verdict in place of the referee, since these clients play no match that it could follow.</summary>
    Task Judge(Guest guest, int place, bool hasLeft = false, bool isStillThere = false) =>
        Server.Dispatcher.Visit(guest.Player.PlayerId, (call, player) =>
        {
            var room = call.Relay.Rooms.LastRoomOf(player.Id)!;
            var verdict = new Verdict("FIRST", place, Players: 4) { HasLeft = hasLeft };
            if (isStillThere) room.VerdictOnLeaving = verdict;
            else room.Verdicts[player.Id] = verdict;
            return Settlement.Note(call, player, room);
        });

    [Fact]
    public async Task A_match_is_ready_when_all_have_named_each_other_and_all_get_one_seed()
    {
        var room = await RoomOf(2);
        var (master, other, stranger) = (room[0], room[1], await Connect());

        (await Prepare(stranger, [], bots: 3)).Refused(NOT_IN_A_MATCH);
        (await Prepare(master, [stranger])).Refused(ErrorCodes.BadParameters);
        (await Prepare(master, [other], hero: "DEAR")).Refused(HOLLOWKIN_LOCKED);
        (await Prepare(master, [other], bots: 3)).Refused(TOO_MUCH_PLAYERS);
        (await Prepare(master, [])).Refused(SO_FEW_PLAYERS);

        JObject[] replies = [await Prepare(master, [other]), await Prepare(other, [], bots: 2)];
        (await Start(master)).Refused(MATCH_NOT_READY_TO_START);
        replies = [.. replies, await Prepare(other, [master])];
        (await Start(other)).Refused(NOT_IN_A_MATCH);
        (await Start(master, friendly: true)).Refused(ErrorCodes.BadParameters);
        replies = [.. replies, await Start(master)];

        Assert.Equal([false, false, true, true], replies.Select(reply => reply.Ok().At<bool>("match.ready_to_start")));
        Assert.Single(replies.Select(reply => reply.At<int>("match.seed")).Distinct());
        (await End(master)).Refused(INVALID_MATCH_RESULT);
    }

    [Fact]
    public async Task A_match_pays_once_by_the_referees_word_and_only_who_has_played_to_their_end()
    {
        var room = await Started();
        (await End(room[0])).Refused(INVALID_MATCH_RESULT);
        await Judge(room[0], place: 1);
        await Judge(room[1], place: 2, hasLeft: true);

        var callId = WireClient.NewId();
        Assert.Equal(5, (await End(room[0], place: 0, callId)).Ok().At<int>("player.elo"));
        Assert.Equal(5, (await End(room[0], place: 0, callId)).Ok().At<int>("player.elo"));
        (await End(room[0])).Refused(NOT_IN_A_MATCH);
        (await End(room[1])).Refused(INVALID_MATCH_RESULT);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Who_never_reports_is_paid_with_the_next_sign_in_or_match(bool signsIn)
    {
        var winner = (await Started())[0];
        await Judge(winner, place: 0);

        var again = await Connect(winner.Player);
        Ask<RelayReport.CreatedRoom>(again, new RelayRequest.CreateRoom(null, IsVisible: false, IsOpen: true, []));
        Next<RelayReport.JoinedRoom>(again);
        var reply = signsIn ? await winner.Player.SignIn() : await Prepare(again, [], bots: 3);

        Assert.Equal(100, reply.Ok().At<int>("player.elo"));
        if (!signsIn) return;

        Assert.Equal((1, 100), (reply.At<int>("missed_match.position"), reply.At<int>("missed_match.trophies")));
        Assert.Null((await winner.Player.SignIn()).SelectToken("missed_match"));
    }

    [Theory]
    [InlineData(0, false, 150)]
    [InlineData(3, true, 43)]
    public async Task Who_has_gone_on_to_the_next_match_when_the_referee_speaks_gets_what_the_last_was_worth(
        int place, bool deserts, int trophies)
    {
        var player = (await Started())[0].Player;
        var last = await Server.Dispatcher.Visit(player.PlayerId, (call, own) =>
        {
            own.Data.Heroes["FIRST"].Elo = own.Account.Elo = 50;
            return call.Relay.Rooms.LastRoomOf(own.Id)!;
        });
        for (var next = 0; next < 2; next++)
        {
            var again = await Connect(player);
            Ask<RelayReport.CreatedRoom>(again, new RelayRequest.CreateRoom(null, IsVisible: false, IsOpen: true, []));
            Next<RelayReport.JoinedRoom>(again);
            (await Prepare(again, [], bots: 3)).Ok();
            (await Start(again)).Ok();
        }

        last.Verdicts[player.PlayerId] = new Verdict("FIRST", place, Players: 4) { HasLeft = deserts };
        if (deserts) last.Deserters = [player.PlayerId];
        Assert.True(await Server.Dispatcher.Visit(player.PlayerId, (call, own) => Settlement.Note(call, own, last)));

        Assert.Equal(trophies, (await player.SignIn()).Ok().At<int>("player.elo"));
        Assert.Equal(trophies, (await player.SignIn()).Ok().At<int>("player.elo"));
    }

    [Theory]
    [InlineData(26)]
    [InlineData(-26)]
    public async Task Only_the_time_that_passes_ends_a_match_and_not_a_clock_that_is_set(int hours)
    {
        var room = await RoomOf(2);
        (await Prepare(room[0], [room[1]])).Ok();
        (await Prepare(room[1], [room[0]])).Ok();

        Clock.Now += TimeSpan.FromHours(hours);
        (await Start(room[0])).Ok();
        Clock.Now += TimeSpan.FromHours(hours);
        (await room[1].Player.Call("Match/ForfeitMatch", new { })).Ok();

        Clock.Pass(TimeSpan.FromMinutes(34));
        (await room[1].Player.Call("Match/ForfeitMatch", new { })).Refused(MATCH_EXPIRED);
    }

    [Fact]
    public async Task A_master_cannot_begin_a_match_that_would_pay_nobody()
    {
        var room = await RoomOf(2);
        (await Prepare(room[0], [room[1]])).Ok();
        (await Prepare(room[1], [room[0]])).Ok();
        Assert.Equal(RelayRefusal.NotNow, Ask<RelayReport.Refused>(room[0], new RelayRequest.RaiseEvent(150)).Code);

        (await Start(room[0])).Ok();
        Ask<RelayReport.JoinedRoom>(await Connect(), new RelayRequest.JoinRoom(LastRoomName));
        Next<RelayReport.PlayerEntered>(room[0]);
        Assert.Equal(RelayRefusal.NotNow, Ask<RelayReport.Refused>(room[0], new RelayRequest.RaiseEvent(150)).Code);
    }

    [Fact]
    public async Task Who_meets_a_stronger_player_is_the_underdog()
    {
        var first = await Started();
        await Judge(first[0], place: 0);
        Assert.Equal(100, (await End(first[0])).Ok().At<int>("player.elo"));

        var newcomer = (await RoomOf(1))[0];
        var winner = await Connect(first[0].Player);
        Ask<RelayReport.JoinedRoom>(winner, new RelayRequest.JoinRoom(LastRoomName));
        (await Prepare(newcomer, [winner], bots: 2)).Ok();
        (await Prepare(winner, [newcomer], bots: 2)).Ok();

        Assert.Equal(2, (await Start(newcomer)).Ok().At<int>("match.underdog_victory_bonus"));
    }

    [Theory]
    [InlineData(3, "hangs up", 43)]
    [InlineData(2, "hangs up", 47)]
    [InlineData(1, "hangs up", 50)]
    [InlineData(null, "hangs up", 50)]
    [InlineData(3, "says so, and hangs up", 43)]
    [InlineData(3, "is the last one there, says so, and hangs up", 50)]
    [InlineData(3, "reports and hangs up", 43)]
    [InlineData(3, "vanishes, and the other plays on", 43)]
    [InlineData(3, "vanishes, and so does the other", 50)]
    [InlineData(3, "sends nonsense until the relay has enough, and the other plays on", 43)]
    [InlineData(3, "stays until the server stops", 50)]
    public async Task Who_walks_out_loses_the_trophies_of_their_place_unless_the_server_may_be_at_fault(int? place, string way, int left)
    {
        var room = await Started();
        var leaver = room[1];
        await Server.Dispatcher.Visit(leaver.Player.PlayerId, (_, player) => player.Data.Heroes["FIRST"].Elo = player.Account.Elo = 50);
        if (place is { } given) await Judge(leaver, given, hasLeft: !way.StartsWith("reports"), isStillThere: way.Contains("says so"));
        if (way.StartsWith("reports")) (await End(leaver)).Ok();

        if (way.StartsWith("is the last one"))
        {
            room[0].Relay.Dispose();
            Next<RelayReport.MasterSwitched>(leaver);
        }

        if (way.Contains("says so"))
        {
            var reply = (await leaver.Player.Call("Match/ForfeitMatch", new { })).Ok();
            Assert.Equal(left < 50 ? left : null, reply.SelectToken("player.elo")?.Value<int>());

            // The referee's verdict comes a moment later. It must not cost anything more.
            await Judge(leaver, 3, hasLeft: true);
        }

        // A second connection ends the first one at once. To the server, that looks like a lost connection.
        if (way.StartsWith("vanishes")) await Connect(leaver.Player);
        if (way.StartsWith("sends nonsense"))
        {
            leaver.Relay.SendMatchPacket([200, 1, 2], isReliable: true);
            Until(() => leaver.Relay.ClosedFor is not null);
        }

        if (way.EndsWith("hangs up")) leaver.Relay.Dispose();
        if (way.EndsWith("plays on")) PlayOnAlone(room);
        if (way.EndsWith("so does the other")) await Connect(room[0].Player);
        await Restart();

        var trophies = await Server.Dispatcher.Visit(
            leaver.Player.PlayerId, (_, player) => (player.Data.Heroes["FIRST"].Elo, player.Account.Elo));
        Assert.Equal((left, left), trophies);

        // A player who has called `ForfeitMatch` or `EndMatch` already knows the result.
        var told = (await leaver.Player.SignIn()).Ok().SelectToken("missed_match.trophies")?.Value<int>();
        Assert.Equal(way.Contains("says so") || way.StartsWith("reports") ? null : left - 50, told);

        // The trophies that are left are sent even if they were taken before the call.
        var missed = (await leaver.Player.Call("Match/MissedMatch", new { })).Ok();
        Assert.Equal((left, left), (missed.At<int>("player.elo"), missed.At<int>("dynamicData.gorvashCharacters.FIRST.elo")));
    }

    /// <summary>Two people and two bots.</summary>
    async Task<Guest[]> Started(ulong secondHash = 0)
    {
        var room = await RoomOf(2);
        (await Prepare(room[0], [room[1]], bots: 2)).Ok();
        (await Prepare(room[1], [room[0]], bots: 2)).Ok();
        (await Start(room[0])).Ok();
        foreach (var guest in room)
        {
            guest.Relay.Send(new RelayRequest.SetPlayerProperties(new() { [RelayProtocol.HeroProperty] = "FIRST" }));
            foreach (var member in room) Next<RelayReport.PlayerPropertiesChanged>(member);
        }

        foreach (var code in new byte[] { 120, 150 })
        {
            room[0].Relay.Send(new RelayRequest.RaiseEvent(code));
            foreach (var guest in room) Next<RelayReport.EventRaised>(guest);
        }

        foreach (var (seat, guest) in room.Index())
        {
            guest.Relay.Match = new RelayLink(seat, 2, guest.Relay.SendMatchPacket);
            guest.Relay.Match.Greet(players: 4, seat == 0 ? 0 : secondHash);
        }

        Until(() => Log.Any(line => line.Contains("#Referee#")));
        return room;
    }

    /// <summary>Lets the second player leave. For the first, who is then alone, ticks are sealed as fast as inputs arrive.</summary>
    void PlayOnAlone(Guest[] room)
    {
        room[1].Relay.Send(new RelayRequest.LeaveMatch());
        var (match, played) = (room[0].Relay.Match!, 0);
        Until(() =>
        {
            for (; played < match.ReceivedTick + 50; played++) match.Play(0);
            match.Update(TimeSpan.FromMilliseconds(10));
            return match.ReceivedTick > 200;
        });
    }
}
