namespace Gorvash.Server;

/// Friends who want to play together press Play within some seconds, not in one moment. So a room that looks for players is held open for the
/// friends of those in it who have the game open and are in no other room. All of that the relay knows by itself.
sealed class FriendWait(Attendance attendance, RoomLedger ledger)
{
    public static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(10);

    /// By then a room is gone where nobody waits for friends.
    static readonly TimeSpan OpenToStrangers = TimeSpan.FromSeconds(3);

    static readonly TimeSpan Memory = TimeSpan.FromMinutes(30);

    /// By friend: who has played without them, and when. Else whoever has an idle friend would wait before every match.
    readonly Dictionary<string, Dictionary<string, TimeSpan>> _playedWithout = [];

    public static bool AreFriends(RelayPeer one, RelayPeer other) => one.Friends.Contains(other.PlayerId) || other.Friends.Contains(one.PlayerId);

    /// Whoever isn't a friend would only be kept waiting there.
    public static bool IsForFriendsOnly(Room room, TimeSpan now) => room.Awaited is not null && now - room.OpenedAt > OpenToStrangers;

    /// Tells the room when that has changed.
    public void Update(Room room, TimeSpan now)
    {
        var left = LongestWait - (now - room.OpenedAt);
        var isHeld = left > TimeSpan.Zero && room is { WantsStrangers: true, IsImpatient: false } && AreAllFriends(room);
        string[] nicks = isHeld ? [.. Expected(room, now).Distinct().Select(friend => attendance.NickOf(friend)!)] : [];
        room.Await(nicks, (int)Math.Ceiling(left.TotalSeconds));
    }

    /// The room goes into its match.
    public void OnClosed(Room room, TimeSpan now)
    {
        foreach (var peer in room.Peers)
        foreach (var friend in peer.Friends.Where(IsFree))
        {
            if (!_playedWithout.TryGetValue(friend, out var players)) _playedWithout[friend] = players = [];
            players[peer.PlayerId] = now;
        }
    }

    /// Somebody plays, so that next time it is worth waiting for them.
    public void OnPlay(RelayPeer peer) => _playedWithout.Remove(peer.PlayerId);

    /// A stranger among them waits no longer than in any other room.
    static bool AreAllFriends(Room room) =>
        room.Peers.Count == 1 || room.Peers.All(peer => room.Peers.Any(other => other != peer && AreFriends(peer, other)));

    IEnumerable<string> Expected(Room room, TimeSpan now) =>
        from peer in room.Peers
        from friend in peer.Friends
        where IsFree(friend) && !HasPlayedWithout(friend, peer, now)
        select friend;

    bool IsFree(string playerId) =>
        attendance.NickOf(playerId) is not null && ledger.LastRoomOf(playerId)?.Members.Contains(playerId) != true;

    bool HasPlayedWithout(string friend, RelayPeer peer, TimeSpan now) =>
        _playedWithout.TryGetValue(friend, out var players) && players.TryGetValue(peer.PlayerId, out var at) && now - at < Memory;
}
