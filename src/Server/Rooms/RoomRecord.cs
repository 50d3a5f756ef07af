using System.Collections.Concurrent;
using System.Collections.Immutable;

namespace Gorvash.Server;

/// <summary>What relay, backend and referee know of a room in common. Any thread reads it.</summary>
sealed class RoomRecord(string? partyName, string key)
{
    /// <summary>No other room has it, of this run of the server or another.</summary>
    public string Key => key;

    public string? PartyName => partyName;

    public bool IsParty => partyName is not null;

    /// <summary>Who is there now.</summary>
    public ImmutableList<string> Members { get; set; } = [];

    /// <summary>Who has ever been there.</summary>
    public ImmutableHashSet<string> Visitors { get; set; } = [];

    /// <summary>Who was given a seat in the room's match; nobody before it begins.</summary>
    public ImmutableList<string> Seats { get; set; } = [];

    /// <summary>The seed of its match, and what each has brought who has prepared it. The backend writes them.</summary>
    public int Seed { get; set; }
    public ConcurrentDictionary<string, Entrant> Entrants { get; } = [];

    /// <summary>Until when the match may begin, and then until when it may end. See `RelayDesk.Now`.</summary>
    public TimeSpan Deadline { get; set; }

    /// <summary>The backend has started the match, and counts it.</summary>
    public bool HasStarted { get; set; }

    /// <summary>None before the start, nor for a match that the backend knows nothing of.</summary>
    public LiveMatch? Match { get; set; }

    /// <summary>By player. The referee writes them, each as soon as that player's match is over.</summary>
    public ConcurrentDictionary<string, Verdict> Verdicts { get; } = [];

    /// <summary>What a player who still stands would get by leaving now. None while there is nothing to lose.</summary>
    public Verdict? VerdictOnLeaving { get; set; }

    /// <summary>Who has left others in the lurch, and pays for it.</summary>
    public ImmutableHashSet<string> Deserters { get; set; } = [];

    /// <summary>Whoever leaves a match in which they were alone lets nobody down.</summary>
    public bool HasOthersThan(string playerId) => Members.Exists(member => member != playerId);
}

/// <summary>The room that each player was in last. A result may be reported after the room is gone, so its record outlives it.</summary>
sealed class RoomLedger
{
    static readonly TimeSpan KeptFor = TimeSpan.FromHours(1);

    readonly ConcurrentDictionary<string, RoomRecord> _lastRooms = [];
    readonly Queue<(TimeSpan At, string PlayerId, RoomRecord Room)> _departures = new();

    /// <summary>Rooms whose match has begun, for the referee.</summary>
    public ConcurrentQueue<RoomRecord> Begun { get; } = [];

    /// <summary>Players of whose match there is news. Relay and referee must not wait for the database, so somebody else writes it down.</summary>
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
