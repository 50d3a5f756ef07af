namespace Gorvash.Server;

/// <summary>
/// One service on the relay's port, such as rooms or chat. `ServerCore` lists them. All run on the relay's one thread, so they need no
/// locks, and must never wait: no database, no files.
/// </summary>
interface IRelayService
{
    RelayService Kind { get; }

    /// <summary>Something may be due in the next millisecond, so the relay's thread may hardly sleep.</summary>
    bool IsBusy { get; }

    /// <summary>An older connection of the same player to this service has been closed by now.</summary>
    void OnConnected(RelayPeer peer);

    /// <summary>On the request channel, and within the peer's allowance.</summary>
    void OnRequest(RelayPeer peer, ReadOnlySpan<byte> request);

    /// <summary>Called for each packet that came on the match channel, or unreliably. Services that expect none drop the peer.</summary>
    void OnMatchPacket(RelayPeer peer, ReadOnlySpan<byte> packet, bool isReliable) => peer.Drop(RelayRefusal.Malformed);

    /// <summary>Never from inside another call of this interface.</summary>
    void OnDisconnected(RelayPeer peer);

    /// <summary>`now` counts from the relay's start, by the server's clock.</summary>
    void Update(TimeSpan now, TimeSpan elapsed);
}
