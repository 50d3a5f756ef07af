namespace Gorvash.Server;

/// One thing that the relay's port serves. `GameServer` lists them. All run on the relay's one thread, so they need no
/// locks, and must never wait: no database, no files.
interface IRelayService
{
    RelayService Kind { get; }

    /// Something may be due in the next millisecond, so the relay's thread may hardly sleep.
    bool IsBusy { get; }

    /// An older connection of the same player to this service has been closed by now.
    void OnConnected(RelayPeer peer);

    /// On the request channel, and within the peer's allowance.
    void OnRequest(RelayPeer peer, ReadOnlySpan<byte> request);

    /// On the match channel, or unreliably.
    void OnMatchPacket(RelayPeer peer, ReadOnlySpan<byte> packet, bool isReliable) => peer.Drop(RelayRefusal.Malformed);

    /// Never from inside another call of this interface.
    void OnDisconnected(RelayPeer peer);

    /// `now` counts from the relay's start, by the server's clock.
    void Update(TimeSpan now, TimeSpan elapsed);
}
