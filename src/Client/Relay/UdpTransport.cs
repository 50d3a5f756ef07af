using System.Net;
using System.Net.Sockets;
using Gorvash.Economy;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Gorvash.Client;

/// <summary>Connects to the relay over UDP. Its own threads keep a connection alive while a scene loads.</summary>
sealed class UdpTransport(CoreServerSettings server) : IRelayTransport
{
    public TimeProvider Clock => TimeProvider.System;

    /// <summary>
    /// Connects to a port on the backend's host. The server sends only the port, because the address that the client already uses for the
    /// backend works behind a router too.
    /// </summary>
    public IRelayConnection Connect(int port, byte[] greeting) => new UdpConnection(new Uri(server.Address).IdnHost, port, greeting);
}

sealed class UdpConnection(string host, int port, byte[] greeting) : IRelayConnection
{
    readonly Task<IPAddress[]> _addresses = IPAddress.TryParse(host, out var address)
        ? AsyncTask.FromResult<IPAddress[]>([address])
        : Dns.GetHostAddressesAsync(host);

    bool _isOver;
    NetManager? _socket;
    NetPeer? _peer;

    public event Action? Opened;
    public event PacketReceiver? Received;
    public event Action<DisconnectCause>? Closed;

    public TimeSpan RoundTrip => TimeSpan.FromMilliseconds(_peer?.RoundTripTime ?? 0);

    public TimeSpan Silence => _peer is { ConnectionState: ConnectionState.Connected, TimeSinceLastPacket: var silence }
        ? TimeSpan.FromMilliseconds(silence)
        : TimeSpan.Zero;

    public void Poll()
    {
        if (!_isOver && _socket is null && _addresses.IsCompleted) Open();
        if (!_isOver) _socket?.PollEvents();
    }

    public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
    {
        if (isReliable) _peer?.Send(bytes, channel, DeliveryMethod.ReliableOrdered);
        else _peer?.Send(bytes, DeliveryMethod.Unreliable);

        // Or it would wait up to 15 ms for the transport's next round.
        _socket?.TriggerUpdate();
    }

    public void Dispose()
    {
        _isOver = true;
        _socket?.DisconnectAll();

        // Stopping waits for the transport's threads, which would cost a picture or two.
        if (_socket is { } socket) AsyncTask.Run(() => socket.Stop());
        (_socket, _peer) = (null, null);
    }

    static DisconnectCause CauseOf(DisconnectInfo end) => end.Reason switch
    {
        DisconnectReason.ConnectionFailed => DisconnectCause.Unreachable,
        DisconnectReason.ConnectionRejected => DisconnectCause.NoTicket,
        DisconnectReason.RemoteConnectionClose when end.AdditionalData.TryGetByte(out var code) => ((RelayRefusal)code).Cause,
        _ => DisconnectCause.Lost,
    };

    void Open()
    {
        // A server listens on IPv4 unless it is told otherwise.
        var address = _addresses.IsCompletedSuccessfully ? _addresses.Result.MinBy(found => found.AddressFamily) : null;
        _socket = new NetManager(Listener(), new TicketLayer(greeting))
        {
            AutoRecycle = true,
            IPv6Enabled = address?.AddressFamily == AddressFamily.InterNetworkV6,
            ChannelsCount = RelayProtocol.ChannelCount,
            MaxFragmentsCount = RelayProtocol.MaxFragments,
            MaxConnectAttempts = RelayProtocol.MostKnocks,

            // Only `RelayLine` ends silent connections. This time-out would also disconnect a computer that was asleep.
            DisconnectTimeout = int.MaxValue,
        };
        if (address is not null && _socket.Start()) _peer = _socket.Connect(new IPEndPoint(address, port), greeting);
        else Closed?.Invoke(DisconnectCause.Unreachable);
    }

    EventBasedNetListener Listener()
    {
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += request => request.RejectForce();
        listener.PeerDisconnectedEvent += (_, end) =>
        {
            if (!_isOver) Closed?.Invoke(CauseOf(end));
        };
        listener.PeerConnectedEvent += _ =>
        {
            if (!_isOver) Opened?.Invoke();
        };
        listener.NetworkReceiveEvent += (_, reader, channel, method) =>
        {
            if (!_isOver) Received?.Invoke(reader.GetRemainingBytesSpan(), channel, method != DeliveryMethod.Unreliable);
        };
        return listener;
    }

    /// <summary>Adds the ticket to the packet that reports a new network address, as when a laptop changes its network.</summary>
    sealed class TicketLayer(byte[] greeting) : PacketLayerBase(extraPacketSizeForLayer: 0)
    {
        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length) { }

        public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
        {
            var packet = data.AsSpan(offset, length);
            if (!MovedLine.IsToldBy(packet)) return;

            data = MovedLine.Prove(packet, greeting);
            (offset, length) = (0, data.Length);
        }
    }
}
