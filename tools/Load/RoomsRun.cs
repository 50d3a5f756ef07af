using System.Diagnostics;

namespace Gorvash.Load;

/// <summary>
/// What full rooms cost whose matches all run at once, while the server's referee simulates each match too. Lateness is measured at the
/// clients, so it includes delays that this tool causes.
/// </summary>
sealed record RoomsRun(int Dropped, double CoreShare, double MedianMs, double P99Ms, double KbitUp, double KbitDown)
{
    /// <summary>How much of one processor core the referee used, from 0 to 1. Null if the system doesn't tell.</summary>
    public double? RefereeShare { get; init; }

    /// <summary>
    /// Megabytes of memory that the server has taken for the matches, from the first call that prepares one to the last measured tick.
    /// </summary>
    public long MatchMegabytes { get; init; }

    /// <summary>
    /// The longest wait for a call that needs the current state of a match. It grows if the referee doesn't keep up with the matches.
    /// </summary>
    public double RefereeMs { get; init; }

    /// <summary>Size of a packet's IPv4 and UDP headers.</summary>
    const int HeaderBytes = 28;

    /// <summary>Name of the server's thread that runs the matches.</summary>
    const string Referee = "Referee";

    /// <summary>Time to wait before measuring. After that, the runtime has finished optimising the server's code.</summary>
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

    /// <summary>
    /// Lets one player in each room forfeit, which costs nothing in a party. Returns the milliseconds that the slowest answer took.
    /// </summary>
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
