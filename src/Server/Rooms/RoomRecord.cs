using System.Collections.Concurrent;
using System.Collections.Immutable;

namespace Gorvash.Server;

/// What relay, backend and referee know of a room in common. Any thread reads it.
sealed class RoomRecord(string? partyName, string key)
{
    /// No other room has it, of this run of the server or another.
    public string Key => key;

    public string? PartyName => partyName;

    public bool IsParty => partyName is not null;

    /// Who is there now.
    public ImmutableList<string> Members { get; set; } = [];

    /// Who has ever been there.
    public ImmutableHashSet<string> Visitors { get; set; } = [];

    /// Who was given a seat in the room's match; nobody before it begins.
    public ImmutableList<string> Seats { get; set; } = [];

    /// The seed of its match, and what each has brought who has prepared it. The backend writes them.
    public int Seed { get; set; }
    public ConcurrentDictionary<string, Entrant> Entrants { get; } = [];

    /// Until when the match may begin, and then until when it may end. See `RelayDesk.Now`.
    public TimeSpan Deadline { get; set; }

    /// The backend has started the match, and counts it.
    public bool HasStarted { get; set; }

    /// None before the start, nor for a match that the backend knows nothing of.
    public LiveMatch? Match { get; set; }

    /// By player. The referee writes them, each as soon as that player's match is over.
    public ConcurrentDictionary<string, Verdict> Verdicts { get; } = [];

    /// What a player who still stands would get by leaving now. None while there is nothing to lose.
    public Verdict? VerdictOnLeaving { get; set; }

    /// Who has left others in the lurch, and pays for it.
    public ImmutableHashSet<string> Deserters { get; set; } = [];

    /// Whoever leaves a match in which they were alone lets nobody down.
    public bool HasOthersThan(string playerId) => Members.Exists(member => member != playerId);
}

/// The room that each player was in last. A result may be reported after the room is gone, so its record outlives it.
sealed class RoomLedger
{
    static readonly TimeSpan KeptFor = TimeSpan.FromHours(1);

    readonly ConcurrentDictionary<string, RoomRecord> _lastRooms = [];
    readonly Queue<(TimeSpan At, string PlayerId, RoomRecord Room)> _departures = new();

    /// Rooms whose match has begun, for the referee.
    public ConcurrentQueue<RoomRecord> Begun { get; } = [];

    /// Players of whose match there is news. Relay and referee must not wait for the database, so somebody else writes it down.
    public ConcurrentQueue<(string PlayerId, RoomRecord Room)> News { get; } = [];

    public RoomRecord? LastRoomOf(string playerId) => _lastRooms.GetValueOrDefault(playerId);

    public void Enter(string playerId, RoomRecord room)
    {
        room.Visitors = room.Visitors.Add(playerId);
        room.Members = room.Members.Add(playerId);
        _lastRooms[playerId] = room;
    }

    public void Leave(string playerId, RoomRecord room, TimeSpan now)
    {
        room.Members = room.Members.Remove(playerId);
        _departures.Enqueue((now, playerId, room));
        while (_departures.Peek().At < now - KeptFor)
        {
            var (_, gone, left) = _departures.Dequeue();
            if (!left.Members.Contains(gone)) _lastRooms.TryRemove(KeyValuePair.Create(gone, left));
        }
    }
}
