using System.Diagnostics;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Load;

/// <summary>
/// Rooms of four players each, whose real matches all start at once. One thread handles the connections of all players, and two run the
/// matches.
/// </summary>
sealed class FullRooms : IDisposable
{
    static readonly TimeSpan LongestStart = TimeSpan.FromSeconds(60);

    readonly Stopwatch _clock = Stopwatch.StartNew();
    readonly CancellationTokenSource _isOver = new();
    readonly List<Thread> _playing = [];

    public List<ScriptedSeat> Seats { get; } = [];

    public PlayedMatch[] Matches { get; private set; } = [];

    /// <summary>Bytes of memory that the server used before the first match.</summary>
    public long MemoryBefore { get; private set; }

    public static async Task<FullRooms> Start(ServerProcess server, int count)
    {
        var players = Enumerable.Range(0, ScriptedSeat.Seats * count).Select(_ => new WireClient(server.BaseUrl)).ToArray();
        var nicks = new string[players.Length];
        await Parallel.ForAsync(0, players.Length, async (i, _) => nicks[i] = (string)(await players[i].SignIn())["player"]!["nick"]!);

        var rooms = new FullRooms();
        foreach (var (number, player) in players.Index())
        {
            // A ticket is valid for half a minute, and a busy server needs longer to give one to every player. So each player connects at
            // once.
            var (port, ticket) = await BareRelayClient.TicketOf(player);
            var room = number / ScriptedSeat.Seats;
            var party = nicks[(ScriptedSeat.Seats * room)..][..ScriptedSeat.Seats];
            var isMaster = number % ScriptedSeat.Seats == 0;
            rooms.Seats.Add(new ScriptedSeat(new BareRelayClient(port, ticket), player, $"room {room}", party, isMaster));
            if (number % 20 == 0) rooms.Round();
        }

        rooms.Until(() => rooms.Seats.Chunk(ScriptedSeat.Seats).All(room => room[0].IsFull), LongestStart);
        rooms.MemoryBefore = server.Memory;
        await rooms.StartMatches();
        return rooms;
    }

    public void Until(Func<bool> condition, TimeSpan limit)
    {
        for (var end = _clock.Elapsed + limit; !condition() && _clock.Elapsed < end;) Round();
    }

    /// <summary>Sends and receives for all players. Adds to `lateness` how many milliseconds late each new tick has arrived.</summary>
    public void Round(List<double>? lateness = null)
    {
        foreach (var seat in Seats)
            if (seat.Poll(_clock.Elapsed) is { } late) lateness?.Add(late.TotalMilliseconds);
        Thread.Sleep(1);
    }

    public void Dispose()
    {
        _isOver.Cancel();
        foreach (var thread in _playing) thread.Join();
        foreach (var match in Matches) match.Dispose();
        foreach (var seat in Seats)
        {
            seat.Relay.Dispose();
            seat.Player.Dispose();
        }
    }

    async Task StartMatches()
    {
        var starting = Task.WhenAll(Seats.Chunk(ScriptedSeat.Seats).Select(StartMatch));
        Until(() => starting.IsCompleted, LongestStart);
        Matches = await starting;
        foreach (var share in Matches.Chunk((Matches.Length + 1) / 2))
        {
            _playing.Add(new Thread(() => PlayOn(share)));
            _playing[^1].Start();
        }

        foreach (var (number, seat) in Seats.Index()) seat.Join(Matches[number / ScriptedSeat.Seats]);
        Until(() => Seats.TrueForAll(seat => seat.IsPlaying), LongestStart);
    }

    /// <summary>Starts the match of a room with the same backend calls as the game's clients.</summary>
    static async Task<PlayedMatch> StartMatch(ScriptedSeat[] room)
    {
        await Task.Yield();
        var ids = room.Select(seat => seat.Player.PlayerId).ToArray();
        foreach (var seat in room)
        {
            var rivals = ids.Except([seat.Player.PlayerId]);
            var hollowkin = MatchContent.BuiltIn.HeroIds[0];
            await seat.Player.Call("Match/PrepareMatch", new { config = "default", hollowkin, rivals, bots = 0 });
        }

        JToken started = await room[0].Player.Call("Match/StartMatch", new { friendly = true });
        return new PlayedMatch((int)started["match"]!["seed"]!, room.Length);
    }

    void PlayOn(PlayedMatch[] matches)
    {
        using var quiet = Log.Capture(static (_, _) => { }, LogLevel.Error);
        for (; !_isOver.IsCancellationRequested; Thread.Sleep(5))
            foreach (var match in matches) match.PlayOn();
    }
}
