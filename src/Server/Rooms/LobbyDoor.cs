namespace Gorvash.Server;

/// <summary>
/// Two who search an empty lobby at once would each find nothing and make a room of their own. So while there is no room
/// to find, searchers go in one at a time, and the next waits a moment for the room that the first is about to make.
/// </summary>
sealed class LobbyDoor(Func<RelayPeer, bool> hasRoomToFind, Action<RelayPeer> admit)
{
    static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(2);

    readonly List<(RelayPeer Peer, TimeSpan Since)> _waiting = [], _searching = [];

    public void Knock(RelayPeer peer, TimeSpan now)
    {
        Forget(peer);
        _waiting.Add((peer, now));
    }

    /// <summary>The peer has found a room, or is gone.</summary>
    public void Forget(RelayPeer peer)
    {
        _waiting.RemoveAll(waiting => waiting.Peer == peer);
        _searching.RemoveAll(searching => searching.Peer == peer);
    }

    public void Update(TimeSpan now)
    {
        while (_searching.Count > 0 && now - _searching[0].Since > LongestWait) _searching.RemoveAt(0);

        for (var i = 0; i < _waiting.Count; i++)
        {
            var (peer, since) = _waiting[i];
            var isAnotherAhead = _searching.Exists(searching => searching.Peer.Version == peer.Version);
            if (isAnotherAhead && now - since <= LongestWait && !hasRoomToFind(peer)) continue;

            _waiting.RemoveAt(i--);
            _searching.Add((peer, now));
            admit(peer);
        }
    }
}
