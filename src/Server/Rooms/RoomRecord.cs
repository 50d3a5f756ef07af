using System.Collections.Concurrent;
using System.Collections.Immutable;
using System.Threading.Channels;

namespace Gorvash.Server;

/// What the backend may know of a room, to hold the clients' claims against. The relay writes it; any thread reads it.
sealed class RoomRecord(string? partyName, string key)
{
    readonly ConcurrentDictionary<int, string> _places = [];
    readonly ConcurrentDictionary<string, int> _stakes = [];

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

    /// Whose seat was taken away. For them there is no result.
    public ImmutableHashSet<string> Removed { get; set; } = [];

    /// People and bots together.
    public int Players { get; set; }

    /// How far the match has run.
    public int Ticks { get; set; }

    /// The place at which a player would leave now, if that costs anything: alone, they leave nobody in the lurch.
    public int? StakeOf(string playerId) =>
        Members.Exists(member => member != playerId) && _stakes.TryGetValue(playerId, out var place) ? place : null;

    public void SetStake(string playerId, int? place)
    {
        if (place is { } given) _stakes[playerId] = given;
        else _stakes.TryRemove(playerId, out _);
    }

    /// False if the place is somebody else's.
    public bool TryClaim(int place, string playerId) => _places.GetOrAdd(place, playerId) == playerId;
}

/// The room that each player was in last. A result may be reported after the room is gone, so its record outlives it.
sealed class RoomLedger
{
    static readonly TimeSpan KeptFor = TimeSpan.FromHours(1);

    readonly ConcurrentDictionary<string, RoomRecord> _lastRooms = [];
    readonly Queue<(TimeSpan At, string PlayerId, RoomRecord Room)> _departures = new();

    /// From the relay, which must not wait for the database, to whoever charges them.
    public Channel<Leaver> Leavers { get; } = Channel.CreateUnbounded<Leaver>();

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
