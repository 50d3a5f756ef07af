using System.Diagnostics;

namespace Gorvash.Load;

/// <summary>
/// Full rooms whose matches all run at once, and which the server's referee plays along. Lateness is taken at the clients, so it includes
/// this tool's own.
/// </summary>
sealed record RoomsRun(int Dropped, double CoreShare, double MedianMs, double P99Ms, double KbitUp, double KbitDown)
{
    /// <summary>Of one core. None where the system doesn't tell.</summary>
    public double? RefereeShare { get; init; }

    /// <summary>What the server has taken for the matches, from the first player's call to the last tick.</summary>
    public long MatchMegabytes { get; init; }

    /// <summary>How long a player waits whose call needs to know how the match stands. It grows if the referee doesn't keep up.</summary>
    public double RefereeMs { get; init; }

    /// <summary>IPv4 and UDP.</summary>
    const int HeaderBytes = 28;

    /// <summary>As the server's thread is called.</summary>
    const string Referee = "Referee";

    /// <summary>By then the server's code is compiled for good.</summary>
    static readonly TimeSpan Settling = TimeSpan.FromSeconds(20);

    public static async Task<RoomsRun> Measure(ServerProcess server, int count, int seconds)
    {
        using var rooms = await FullRooms.Start(server, count);
        rooms.Until(() => false, Settling);

        var run = Watch(server, rooms, seconds);
        var asking = AskReferee(rooms.Seats);
        rooms.Until(() => asking.IsCompleted, TimeSpan.FromMinutes(1));
        return run with { RefereeMs = await asking };
    }

    /// <summary>One player in each room would give up, which costs nothing in a party. The slowest answer counts.</summary>
    static async Task<double> AskReferee(List<ScriptedSeat> seats)
    {
        await Task.Yield();
        var slowest = 0.0;
        foreach (var room in seats.Chunk(ScriptedSeat.Seats))
        {
            await room[0].Player.Call("Match/ForfeitMatch");
            slowest = Math.Max(slowest, room[0].Player.LastWait.TotalMilliseconds);
        }

        return slowest;
    }

    static RoomsRun Watch(ServerProcess server, FullRooms rooms, int seconds)
    {
        var (lateness, processorBefore, refereeBefore) = (new List<double>(), server.ProcessorTime, server.TimeOfThread(Referee));
        foreach (var seat in rooms.Seats) seat.Relay.Traffic.Reset();
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds;) rooms.Round(lateness);

        lateness.Sort();
        return new RoomsRun(
            Dropped: rooms.Seats.Count(seat => !seat.IsPlaying),
            CoreShare: (server.ProcessorTime - processorBefore).TotalSeconds / seconds,
            MedianMs: lateness.ElementAtOrDefault(lateness.Count / 2),
            P99Ms: lateness.ElementAtOrDefault((int)(lateness.Count * 0.99)),
            KbitUp: rooms.Seats.Average(seat => Kbit(seat.Relay.Traffic.BytesSent, seat.Relay.Traffic.PacketsSent)),
            KbitDown: rooms.Seats.Average(seat => Kbit(seat.Relay.Traffic.BytesReceived, seat.Relay.Traffic.PacketsReceived)))
        {
            RefereeShare = (server.TimeOfThread(Referee) - refereeBefore)?.TotalSeconds / seconds,
            MatchMegabytes = (server.Memory - rooms.MemoryBefore) >> 20,
        };

        double Kbit(long bytes, long packets) => (bytes + packets * HeaderBytes) * 8 / 1000.0 / seconds;
    }
}
