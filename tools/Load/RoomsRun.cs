using System.Diagnostics;

namespace Gorvash.Load;

/// Full rooms whose matches all run at once. Lateness is taken at the clients, so it includes this tool's own.
sealed record RoomsRun(int Dropped, double CoreShare, double MedianMs, double P99Ms, double KbitUp, double KbitDown)
{
    /// IPv4 and UDP.
    const int HeaderBytes = 28;

    static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(20), Settling = TimeSpan.FromSeconds(2);

    public static async Task<RoomsRun> Measure(ServerProcess server, int rooms, int seconds)
    {
        var players = Enumerable.Range(0, 4 * rooms).Select(_ => new WireClient(server.BaseUrl)).ToArray();
        var nicks = new string[players.Length];
        await Parallel.ForAsync(0, players.Length, async (i, _) => nicks[i] = (string)(await players[i].SignIn())["player"]!["nick"]!);
        var tickets = new List<(int Port, string Ticket)>();
        foreach (var player in players)
        {
            using (player) tickets.Add(await BareRelayClient.TicketOf(player));
        }

        var (seats, clock) = (new List<ScriptedSeat>(), Stopwatch.StartNew());
        foreach (var (number, (port, ticket)) in tickets.Index())
        {
            var room = number / 4;
            var party = nicks[(4 * room)..][..4];
            seats.Add(new ScriptedSeat(new BareRelayClient(port, ticket), $"room {room}", party, isMaster: number % 4 == 0, seed: number));
            if (number % 20 == 0) Round(seats, clock);
        }

        for (var limit = clock.Elapsed + LongestStart; !seats.TrueForAll(seat => seat.IsPlaying) && clock.Elapsed < limit;)
            Round(seats, clock);
        for (var settled = clock.Elapsed + Settling; clock.Elapsed < settled;) Round(seats, clock);

        var run = Watch(server, seats, clock, seconds);
        foreach (var seat in seats) seat.Relay.Dispose();
        return run;
    }

    static RoomsRun Watch(ServerProcess server, List<ScriptedSeat> seats, Stopwatch clock, int seconds)
    {
        var (lateness, processorBefore) = (new List<double>(), server.ProcessorTime);
        foreach (var seat in seats) seat.Relay.Traffic.Reset();
        for (var end = clock.Elapsed + TimeSpan.FromSeconds(seconds); clock.Elapsed < end;) Round(seats, clock, lateness);

        lateness.Sort();
        return new RoomsRun(
            Dropped: seats.Count(seat => !seat.IsPlaying),
            CoreShare: (server.ProcessorTime - processorBefore).TotalSeconds / seconds,
            MedianMs: lateness.ElementAtOrDefault(lateness.Count / 2),
            P99Ms: lateness.ElementAtOrDefault((int)(lateness.Count * 0.99)),
            KbitUp: seats.Average(seat => Kbit(seat.Relay.Traffic.BytesSent, seat.Relay.Traffic.PacketsSent)),
            KbitDown: seats.Average(seat => Kbit(seat.Relay.Traffic.BytesReceived, seat.Relay.Traffic.PacketsReceived)));

        double Kbit(long bytes, long packets) => (bytes + packets * HeaderBytes) * 8 / 1000.0 / seconds;
    }

    static void Round(List<ScriptedSeat> seats, Stopwatch clock, List<double>? lateness = null)
    {
        foreach (var seat in seats)
            if (seat.Poll(clock.Elapsed) is { } late) lateness?.Add(late.TotalMilliseconds);
        Thread.Sleep(1);
    }
}
