using Gorvash.Lockstep;

namespace Gorvash.Server;

/// <summary>One player's connection to one service.</summary>
sealed class RelayPeer(IPeerLine line, TicketHolder holder, string version, IRelayService service, Action<RelayPeer> onDropped)
{
    /// <summary>The most reliable packets that can wait for a client. One that has more no longer listens, and is dropped.</summary>
    const int MaxWaiting = 1000;

    Allowance _requests = service.Kind == RelayService.Chat ? new(perSecond: 50, burst: 300) : new(perSecond: 30, burst: 100);

    public string PlayerId => holder.PlayerId;
    public string Nick => holder.Nick;
    public string Version => version;
    public IRelayService Service => service;
    public IPeerLine Line => line;

    /// <summary>Set once it is dropped. Nothing more is heard from it or sent to it.</summary>
    public RelayRefusal? DroppedFor { get; private set; }

    /// <summary>The client has ended the connection itself. A silence, by contrast, may be the fault of either end.</summary>
    public bool HasHungUp { get; set; }

    public void Send<T>(T message) => Send(RelayProtocol.Encode(message), RelayProtocol.RequestChannel);

    public void SendMatchPacket(ReadOnlySpan<byte> packet, bool isReliable)
    {
        if (isReliable) Send(packet, RelayProtocol.MatchChannel);
        else if (DroppedFor is null) line.Send(packet, RelayProtocol.MatchChannel, isReliable: false);
    }

    public void Send(ReadOnlySpan<byte> bytes, byte channel)
    {
        if (line.WaitingOn(channel) >= MaxWaiting) Drop(RelayRefusal.TooMuch);
        if (DroppedFor is null) line.Send(bytes, channel, isReliable: true);
    }

    /// <summary>Safe at any time: the connection is closed, and its service told, once the work at hand is done.</summary>
    public void Drop(RelayRefusal reason)
    {
        if (DroppedFor is not null) return;

        DroppedFor = reason;
        onDropped(this);
    }

    public bool MayRequest(TimeSpan now) => _requests.TryTake(now);
}
