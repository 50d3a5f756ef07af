using System.Collections.Concurrent;
using System.Collections.Immutable;

namespace Gorvash.Server;

/// <summary>What relay, backend and referee know of a room in common. Any thread reads it.</summary>
sealed class RoomRecord(string? partyName, string key)
{
    /// <summary>An id that no other room has, neither in this run of the server nor in another.</summary>
    public string Key => key;

    public string? PartyName => partyName;

    public bool IsParty => partyName is not null;

    /// <summary>The ids of the players who are in the room now. The first is the master.</summary>
    public ImmutableList<string> Members { get; set; } = [];

    /// <summary>The ids of all players who have ever been in the room.</summary>
    public ImmutableHashSet<string> Visitors { get; set; } = [];

    /// <summary>The ids of the players in the room's match, by seat. Empty before the match begins.</summary>
    public ImmutableList<string> Seats { get; set; } = [];

    /// <summary>The seed of the room's match. The backend writes it.</summary>
    public int Seed { get; set; }
    /// <summary>What each player brings who has prepared the match, by player id. The backend writes it.</summary>
    public ConcurrentDictionary<string, Entrant> Entrants { get; } = [];

    /// <summary>Until when the match may begin, and then until when it may end. See `RelayDesk.Now`.</summary>
    public TimeSpan Deadline { get; set; }

    /// <summary>True once the backend has started the match. Only then does the match count.</summary>
    public bool HasStarted { get; set; }

    /// <summary>The match as the referee follows it. Null before the start, and for a match that the backend doesn't know of.</summary>
    public LiveMatch? Match { get; set; }

    /// <summary>By player. The referee writes them, each as soon as that player's match is over.</summary>
    public ConcurrentDictionary<string, Verdict> Verdicts { get; } = [];

    /// <summary>The verdict on a player who would leave the match now, undefeated. Null while leaving costs nothing.</summary>
    public Verdict? VerdictOnLeaving { get; set; }

    /// <summary>The ids of players who have left others in the match, and are charged for it.</summary>
    public ImmutableHashSet<string> Deserters { get; set; } = [];

    /// <summary>Returns whether anybody else is in the room. A player who was alone in a match can leave it for free.</summary>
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

    /// <summary>Players with a new verdict or desertion, for `ServerCore` to save: relay and referee can't wait for the database.</summary>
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
