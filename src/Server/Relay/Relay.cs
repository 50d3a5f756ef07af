namespace Gorvash.Server;

/// <summary>
/// Accepts connections that have a valid ticket, and passes their packets to the right service. Its packets come from `RelayHost`, or in
/// tests from elsewhere, but always from one thread.
/// </summary>
sealed class Relay(IRelayService[] services, Tickets tickets, ILogger log)
{
    const int LongestGreeting = 512, LongestRequest = 2048;

    static readonly TimeSpan RollCallInterval = TimeSpan.FromMilliseconds(500);

    readonly Dictionary<(RelayService, string PlayerId), RelayPeer> _peers = [];
    readonly Queue<RelayPeer> _dropped = new();
    TimeSpan _now, _rollCalledAt;
    volatile int _people;

    /// <summary>How many players are connected, by however many connections each. Any thread may ask.</summary>
    public int People => _people;

    /// <summary>Something may be due in the next millisecond, so the relay's thread may hardly sleep.</summary>
    public bool IsBusy => Array.Exists(services, static service => service.IsBusy);

    /// <summary>
    /// Returns the new peer. Returns null if there is no valid ticket, and the connection must be refused. `accept` opens the connection,
    /// before anything is sent on it.
    /// </summary>
    public RelayPeer? Admit(ReadOnlySpan<byte> bytes, Func<IPeerLine> accept)
    {
        var greeting = bytes.Length <= LongestGreeting ? RelayProtocol.Decode<RelayGreeting>(bytes) : null;
        var service = Array.Find(services, service => service.Kind == greeting?.Service);
        if (service is null || tickets.Redeem(greeting!.Ticket) is not { } holder) return null;

        if (_peers.GetValueOrDefault((service.Kind, holder.PlayerId)) is { } older)
        {
            older.Drop(RelayRefusal.SignedInElsewhere);
            Forget(older);
        }

        var peer = _peers[(service.Kind, holder.PlayerId)] = new RelayPeer(accept(), holder, greeting.Version, service, _dropped.Enqueue);
        CountPeople();
        service.OnConnected(peer);
        return peer;
    }

    public void Receive(RelayPeer peer, ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
    {
        if (peer.DroppedFor is not null || !IsKnown(peer)) return;

        try
        {
            if (!isReliable || channel == RelayProtocol.MatchChannel) peer.Service.OnMatchPacket(peer, bytes, isReliable);
            else if (bytes.Length > LongestRequest || !peer.MayRequest(_now)) peer.Drop(RelayRefusal.TooMuch);
            else peer.Service.OnRequest(peer, bytes);
        }
        catch (Exception fault)
        {
            log.LogError(fault, "#Relay# A packet of player {Player} could not be handled", peer.PlayerId);
            peer.Drop(RelayRefusal.Malformed);
        }
    }

    /// <summary>Removes a peer whose connection has ended. `hasHungUp` is false if the transport gave up on the client.</summary>
    public void OnLineEnded(RelayPeer peer, bool hasHungUp)
    {
        peer.HasHungUp = hasHungUp;
        Forget(peer);
    }

    /// <summary>`now` counts from the relay's start, by the server's clock.</summary>
    public void Update(TimeSpan now)
    {
        var elapsed = now - _now;
        _now = now;
        foreach (var service in services) service.Update(now, elapsed);
        if (now - _rollCalledAt > RollCallInterval) CallTheRoll();
        while (_dropped.TryDequeue(out var peer)) Close(peer);
    }

    void CallTheRoll()
    {
        _rollCalledAt = _now;
        foreach (var peer in _peers.Values)
            if (peer.Line.Silence > RelayProtocol.PatienceOf(peer.Service.Kind)) peer.Drop(RelayRefusal.Silent);
    }

    void Close(RelayPeer peer)
    {
        log.LogWarning("#Relay# Disconnected player {Player}: {Reason}", peer.PlayerId, peer.DroppedFor);
        peer.Line.Close(peer.DroppedFor!.Value);
        Forget(peer);
    }

    void CountPeople() => _people = _peers.Keys.Select(each => each.PlayerId).Distinct().Count();

    bool IsKnown(RelayPeer peer) => _peers.GetValueOrDefault((peer.Service.Kind, peer.PlayerId)) == peer;

    void Forget(RelayPeer peer)
    {
        if (!IsKnown(peer)) return;

        _peers.Remove((peer.Service.Kind, peer.PlayerId));
        CountPeople();
        peer.Service.OnDisconnected(peer);
    }
}
