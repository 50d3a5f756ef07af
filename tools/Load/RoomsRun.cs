using System.Diagnostics;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;
using static Gorvash.Load.ScriptedSeat;

namespace Gorvash.Load;

/// Full rooms whose matches all run at once, and which the server's referee plays along. Lateness is taken at the clients, so it includes
/// this tool's own.
sealed record RoomsRun(int Dropped, double CoreShare, double MedianMs, double P99Ms, double KbitUp, double KbitDown)
{
    /// Of one core. None where the system doesn't tell.
    public double? RefereeShare { get; init; }

    /// What the server has taken for the matches, from the first player's call to the last tick.
    public long MatchMegabytes { get; init; }

    /// How long a player waits whose call needs to know how the match stands. It grows if the referee doesn't keep up.
    public double RefereeMs { get; init; }

    /// IPv4 and UDP.
    const int HeaderBytes = 28;

    /// As the server's thread is called.
    const string Referee = "Referee";

    /// By then the server's code is compiled for good.
    static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(60), Settling = TimeSpan.FromSeconds(20);

    public static async Task<RoomsRun> Measure(ServerProcess server, int rooms, int seconds)
    {
        var players = Enumerable.Range(0, Seats * rooms).Select(_ => new WireClient(server.BaseUrl)).ToArray();
        var nicks = new string[players.Length];
        await Parallel.ForAsync(0, players.Length, async (i, _) => nicks[i] = (string)(await players[i].SignIn())["player"]!["nick"]!);
        var tickets = new List<(int Port, string Ticket)>();
        foreach (var player in players) tickets.Add(await BareRelayClient.TicketOf(player));

        var (seats, clock) = (new List<ScriptedSeat>(), Stopwatch.StartNew());
        foreach (var (number, (port, ticket)) in tickets.Index())
        {
            var room = number / Seats;
            var party = nicks[(Seats * room)..][..Seats];
            seats.Add(new ScriptedSeat(new BareRelayClient(port, ticket), players[number], $"room {room}", party, isMaster: number % Seats == 0));
            if (number % 20 == 0) Round(seats, clock);
        }

        Until(() => seats.Chunk(Seats).All(room => room[0].IsFull));
        var memory = server.Memory;
        var starting = Task.WhenAll(seats.Chunk(Seats).Select(StartMatch));
        Until(() => starting.IsCompleted);

        var matches = await starting;
        using var over = new CancellationTokenSource();
        Thread[] playing = [.. matches.Chunk((matches.Length + 1) / 2).Select(share => new Thread(() => PlayOn(share, over.Token)))];
        foreach (var thread in playing) thread.Start();
        foreach (var (number, seat) in seats.Index()) seat.Join(matches[number / Seats]);
        Until(() => seats.TrueForAll(seat => seat.IsPlaying));
        for (var settled = clock.Elapsed + Settling; clock.Elapsed < settled;) Round(seats, clock);

        var run = Watch(server, seats, clock, seconds) with { MatchMegabytes = (server.Memory - memory) >> 20 };
        var asking = AskReferee(seats);
        Until(() => asking.IsCompleted);
        run = run with { RefereeMs = await asking };
        over.Cancel();
        foreach (var thread in playing) thread.Join();
        foreach (var match in matches) match.Dispose();
        foreach (var seat in seats) seat.Relay.Dispose();
        foreach (var player in players) player.Dispose();
        return run;

        void Until(Func<bool> condition)
        {
            for (var limit = clock.Elapsed + LongestStart; !condition() && clock.Elapsed < limit;) Round(seats, clock);
        }
    }

    /// On the backend, as its clients do it.
    static async Task<PlayedMatch> StartMatch(ScriptedSeat[] room)
    {
        await Task.Yield();
        var ids = room.Select(seat => seat.Player.PlayerId).ToArray();
        var hero = MatchContent.BuiltIn.HeroIds[0];
        foreach (var seat in room)
        {
            var rivals = ids.Except([seat.Player.PlayerId]);
            await seat.Player.Call("Match/PrepareMatch", new { config = "default", hollowkin = hero, rivals, bots = 0 });
        }

        JToken started = await room[0].Player.Call("Match/StartMatch", new { friendly = true });
        var match = new PlayedMatch((int)started["match"]!["seed"]!, Seats);
        match.SetUp();
        return match;
    }

    /// One player in each room would give up, which costs nothing in a party. The slowest answer counts.
    static async Task<double> AskReferee(List<ScriptedSeat> seats)
    {
        var slowest = 0.0;
        foreach (var room in seats.Chunk(Seats))
        {
            await room[0].Player.Call("Match/ForfeitMatch").ConfigureAwait(false);
            slowest = Math.Max(slowest, room[0].Player.LastWait.TotalMilliseconds);
        }

        return slowest;
    }

    static void PlayOn(PlayedMatch[] matches, CancellationToken over)
    {
        using var quiet = Log.Capture(static (_, _) => { }, LogLevel.Error);
        for (; !over.IsCancellationRequested; Thread.Sleep(5))
            foreach (var match in matches) match.PlayOn();
    }

    static RoomsRun Watch(ServerProcess server, List<ScriptedSeat> seats, Stopwatch clock, int seconds)
    {
        var (lateness, processorBefore, refereeBefore) = (new List<double>(), server.ProcessorTime, server.TimeOfThread(Referee));
        foreach (var seat in seats) seat.Relay.Traffic.Reset();
        for (var end = clock.Elapsed + TimeSpan.FromSeconds(seconds); clock.Elapsed < end;) Round(seats, clock, lateness);

        lateness.Sort();
        return new RoomsRun(
            Dropped: seats.Count(seat => !seat.IsPlaying),
            CoreShare: (server.ProcessorTime - processorBefore).TotalSeconds / seconds,
            MedianMs: lateness.ElementAtOrDefault(lateness.Count / 2),
            P99Ms: lateness.ElementAtOrDefault((int)(lateness.Count * 0.99)),
            KbitUp: seats.Average(seat => Kbit(seat.Relay.Traffic.BytesSent, seat.Relay.Traffic.PacketsSent)),
            KbitDown: seats.Average(seat => Kbit(seat.Relay.Traffic.BytesReceived, seat.Relay.Traffic.PacketsReceived)))
        {
            RefereeShare = (server.TimeOfThread(Referee) - refereeBefore)?.TotalSeconds / seconds,
        };

        double Kbit(long bytes, long packets) => (bytes + packets * HeaderBytes) * 8 / 1000.0 / seconds;
    }

    static void Round(List<ScriptedSeat> seats, Stopwatch clock, List<double>? lateness = null)
    {
        foreach (var seat in seats)
            if (seat.Poll(clock.Elapsed) is { } late) lateness?.Add(late.TotalMilliseconds);
        Thread.Sleep(1);
    }
}
