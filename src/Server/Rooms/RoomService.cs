using static Gorvash.Economy.RelayReport;

namespace Gorvash.Server;

/// <summary>The relay's rooms: finding, making, entering and leaving them. Players meet only those of their own version.</summary>
sealed class RoomService : IRelayService
{
    /// <summary>
    /// The most rooms at one time. It is twice the number of matches that one core could seal on time in a test, since parties and waiting
    /// rooms cost next to nothing.
    /// </summary>
    const int MaxRooms = 500;

    const int LongestName = 64;

    /// <summary>How long a failed attempt to make or join a room goes unanswered. Else retries would exceed the rate limit.</summary>
    static readonly TimeSpan FailureDelay = TimeSpan.FromMilliseconds(100);

    /// <summary>Longer than a party takes to make its room anew.</summary>
    static readonly TimeSpan NameKeptFor = TimeSpan.FromSeconds(30);

    /// <summary>Oldest first.</summary>
    readonly List<Room> _rooms = [];
    readonly Dictionary<RelayPeer, Room> _roomOf = [];

    /// <summary>For each peer, the number of earlier rooms from which match packets may still arrive.</summary>
    readonly Dictionary<RelayPeer, int> _marksOwed = [];
    readonly Queue<(TimeSpan Due, RelayPeer Peer, RelayReport Report)> _delayed = new();

    /// <summary>
    /// Party rooms that were closed and are now empty. Until the given time, only the master who closed such a room can use its name.
    /// Otherwise a former member could make the party's next room.
    /// </summary>
    readonly Queue<(TimeSpan Until, Room Room)> _keptNames = new();
    readonly LobbyDoor _lobby;
    readonly Sleepers _sleepers = new();
    readonly RoomLedger _ledger;
    readonly ILogger _log;
    readonly Random _chance;
    TimeSpan _now, _lookedAt;
    int _connected;

    public RoomService(RoomLedger ledger, ILogger log, Random chance)
    {
        _ledger = ledger;
        _log = log;
        _chance = chance;
        _lobby = new LobbyDoor(
            hasRoomToFind: peer => FindRoomFor(peer, static _ => true) is not null,
            admit: peer => Answer(peer, new JoinedLobby(RoomsOf(peer.Version).Count())));
    }

    public RelayService Kind => RelayService.Rooms;

    /// <summary>Somebody plays or looks for a match. A party that only sits together doesn't count.</summary>
    public bool IsBusy => _connected > _roomOf.Count || _rooms.Exists(static room => room.IsPlaying || !room.Record.IsParty);

    public void OnConnected(RelayPeer peer)
    {
        _connected++;
        Welcome(peer);
    }

    public void OnRequest(RelayPeer peer, ReadOnlySpan<byte> bytes)
    {
        _sleepers.Hear(peer);
        if (RelayProtocol.Decode<RelayRequest>(bytes) is not { } request) peer.Drop(RelayRefusal.Malformed);
        else if (_roomOf.TryGetValue(peer, out var room)) ServeInside(room, peer, request);
        else ServeOutside(peer, request);
    }

    public void OnMatchPacket(RelayPeer peer, ReadOnlySpan<byte> packet, bool isReliable)
    {
        _sleepers.Hear(peer);
        if (!isReliable && packet.SequenceEqual(RelayProtocol.StillHereMark)) return;

        var owed = _marksOwed.GetValueOrDefault(peer);
        if (isReliable && packet.SequenceEqual(RelayProtocol.LeftRoomMark)) _marksOwed[peer] = Math.Max(0, owed - 1);
        else if (owed == 0) _roomOf.GetValueOrDefault(peer)?.ReceiveMatchPacket(peer, packet, isReliable);
    }

    public void OnDisconnected(RelayPeer peer)
    {
        _connected--;
        _marksOwed.Remove(peer);
        _sleepers.Forget(peer);
        _lobby.Forget(peer);
        var room = _roomOf.GetValueOrDefault(peer);
        Leave(peer, peer.HasHungUp ? RoomExit.GameClosed : RoomExit.LineLost);

        // A player who wants to leave a party sends a request for that. If the connection just ends, the game may have been restarted.
        room?.Guests.KeepPlaceOf(peer.Nick, _now);
    }

    public void Update(TimeSpan now, TimeSpan elapsed)
    {
        _now = now;
        foreach (var room in _rooms) room.Update(elapsed);
        if (now - _lookedAt >= Sleepers.TimeBetweenLooks) LookAround();
        _lobby.Update(now);
        while (_keptNames.TryPeek(out var kept) && kept.Until <= now) _keptNames.Dequeue();
        for (; _delayed.TryPeek(out var next) && next.Due <= now; _delayed.Dequeue()) Answer(next.Peer, next.Report);
    }

    /// <summary>Finds players who are no longer there, and shows them out.</summary>
    void LookAround()
    {
        _lookedAt = _now;
        foreach (var room in _rooms.ToArray())
        {
            room.TellOfSilence();
            while (room.FindLost() is { } peer)
            {
                room.Guests.KeepPlaceOf(peer.Nick, _now);
                ShowOut(peer, RoomExit.LineLost);
            }

            foreach (var peer in room.NeedsAllAwake ? room.Peers : [])
                if (_sleepers.IsAsleep(peer)) ShowOut(peer, RoomExit.LineLost);
        }
    }

    static void Answer(RelayPeer peer, RelayReport report) => peer.Send(report);

    /// <summary>Parses a filter such as "C0 BETWEEN 950 AND 1050", which is the only form. Returns null for any other text.</summary>
    static Func<Room, bool>? ParseFilter(string? filter) => filter?.Split(' ') switch
    {
        null => _ => true,
        [RelayProtocol.PARAM_MMR_KEY, "BETWEEN", var from, "AND", var to] when int.TryParse(from, out var least)
            && int.TryParse(to, out var most) => room => room.Rating >= least && room.Rating <= most,
        _ => null,
    };

    void Welcome(RelayPeer peer) => Answer(peer, new ConnectedToMaster(RoomsOf(peer.Version).Count()));

    void ServeOutside(RelayPeer peer, RelayRequest request)
    {
        switch (request)
        {
            case RelayRequest.JoinLobby: _lobby.Knock(peer, _now); break;
            case RelayRequest.CreateRoom settings: Create(peer, settings); break;
            case RelayRequest.JoinRandomRoom search: JoinRandom(peer, search.Filter); break;
            case RelayRequest.JoinRoom named: JoinByName(peer, named.Name); break;
            default: Answer(peer, new Refused(RelayRefusal.NotNow)); break;
        }
    }

    void ServeInside(Room room, RelayPeer peer, RelayRequest request)
    {
        RelayRefusal? refusal = null;
        switch (request)
        {
            case RelayRequest.SetPlayerProperties change: refusal = room.SetProperties(peer, change); break;
            case RelayRequest.RaiseEvent { Code: (byte)eRelayEventCode.PARTY_KICK_PLAYER } kick: refusal = Expel(room, peer, kick); break;
            case RelayRequest.RaiseEvent raised: refusal = room.Raise(peer, raised); break;
            case RelayRequest.SetRoomVisible change: refusal = room.SetVisible(peer, change.IsVisible); break;
            case RelayRequest.SetRoomOpen change: refusal = room.SetOpen(peer, change.IsOpen); break;
            case RelayRequest.AdmitGuest guest: refusal = room.AdmitGuest(peer, guest.Nick, _now); break;
            case RelayRequest.LeaveMatch: room.LeaveMatch(peer); break;
            case RelayRequest.LeaveRoom: ShowOut(peer); break;
            default: refusal = RelayRefusal.NotNow; break;
        }

        if (refusal is { } code) Answer(peer, new Refused(code));
    }

    /// <summary>Removes a member from a party, whether or not the client reacts to the event that tells it the reason.</summary>
    RelayRefusal? Expel(Room room, RelayPeer peer, RelayRequest.RaiseEvent kick)
    {
        if (room.FindExpellable(kick.Content) is not { } member) return RelayRefusal.NotAllowed;
        if (room.Raise(peer, kick) is { } refusal) return refusal;

        ShowOut(member, RoomExit.Expelled);
        return null;
    }

    void Create(RelayPeer peer, RelayRequest.CreateRoom settings)
    {
        var name = settings.Name ?? _chance.NextHex(32);
        RelayRefusal? refusal = name.Length > LongestName || !Room.IsSmall(settings.Properties) ? RelayRefusal.TooMuch
            : IsTaken(name, peer) ? RelayRefusal.RoomExists
            : _rooms.Count >= MaxRooms && !EndIdleRoom() ? RelayRefusal.RelayFull
            : null;
        if (refusal is { } code)
        {
            _delayed.Enqueue((_now + FailureDelay, peer, new CreateRoomFailed(code)));
            return;
        }

        var room = new Room(name, peer.Version, settings, new RoomRecord(partyName: settings.Name, _chance.NextHex(32)), _ledger, _log);
        _rooms.Add(room);
        Answer(peer, new CreatedRoom());
        Enter(peer, room);
        if (FindLast(name, peer.Version) is { } last) room.Guests.TakeOver(last.Guests, _now);
        foreach (var guest in settings.Guests) room.AdmitGuest(peer, guest, _now);
    }

    /// <summary>
    /// Removes a player who has been alone in a room for long, to make space. Otherwise one person could take up all rooms. Returns false
    /// if there is no such player.
    /// </summary>
    bool EndIdleRoom()
    {
        if (_rooms.Find(static room => room.IsIdle) is not { } idle) return false;

        ShowOut(idle.Peers[0]);
        return true;
    }

    /// <summary>Returns the party's previous room, or null if there is none whose name is still kept.</summary>
    Room? FindLast(string name, string version) =>
        _keptNames.LastOrDefault(kept => kept.Room.Version == version && kept.Room.Name == name).Room;

    bool IsTaken(string name, RelayPeer wisher)
    {
        var keptFor = FindLast(name, wisher.Version)?.ClosedBy;
        return (keptFor is not null && keptFor != wisher.PlayerId) || RoomsOf(wisher.Version).Any(room => room.Name == name);
    }

    /// <summary>Returns the oldest room that fits, or null. Players are never sent back to a room that they have left.</summary>
    Room? FindRoomFor(RelayPeer peer, Func<Room, bool> fits) =>
        RoomsOf(peer.Version).FirstOrDefault(room => room.WantsStrangers && fits(room) && !room.Record.Visitors.Contains(peer.PlayerId));

    void JoinRandom(RelayPeer peer, string? filter)
    {
        if (ParseFilter(filter) is not { } fits) Answer(peer, new JoinRandomFailed(RelayRefusal.Malformed));
        else if (FindRoomFor(peer, fits) is { } found) Enter(peer, found);
        else Answer(peer, new JoinRandomFailed(RelayRefusal.NoSuchRoom));
    }

    void JoinByName(RelayPeer peer, string name)
    {
        var room = RoomsOf(peer.Version).FirstOrDefault(room => room.Name == name);
        var failure = new JoinRoomFailed(room is null ? RelayRefusal.NoSuchRoom : RelayRefusal.RoomFull);
        if (room?.Admits(peer, _now) == true) Enter(peer, room);
        else _delayed.Enqueue((_now + FailureDelay, peer, failure));
    }

    void Enter(RelayPeer peer, Room room)
    {
        _lobby.Forget(peer);
        _roomOf[peer] = room;
        _ledger.Enter(peer.PlayerId, room.Record);
        room.Enter(peer);
    }

    void ShowOut(RelayPeer peer, RoomExit exit = RoomExit.Left)
    {
        Leave(peer, exit);
        _marksOwed[peer] = _marksOwed.GetValueOrDefault(peer) + 1;
        Answer(peer, new LeftRoom());
        Welcome(peer);
    }

    void Leave(RelayPeer peer, RoomExit exit)
    {
        if (!_roomOf.Remove(peer, out var room)) return;

        _ledger.Leave(peer.PlayerId, room.Record, _now);
        room.Leave(peer, exit);
        if (!room.IsEmpty) return;

        // One more update, so that the record of the match also says that the last player has left.
        room.Update(TimeSpan.Zero);
        _rooms.Remove(room);
        if (room is { Record.IsParty: true, ClosedBy: not null }) _keptNames.Enqueue((_now + NameKeptFor, room));
    }

    IEnumerable<Room> RoomsOf(string version) => _rooms.Where(room => room.Version == version);
}
