using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Gorvash.Server;

/// <summary>The relay's UDP port, and the one thread that feeds the relay from it.</summary>
sealed class RelayHost : IDisposable
{
    /// <summary>
    /// The most packets that are read in one round, so that a flood can't keep the thread from its other work. It is ten times what arrives
    /// in a round when all rooms play.
    /// </summary>
    const int PacketsPerRound = 512;

    /// <summary>In milliseconds, the most silence that one round can add. A thread that was held up couldn't hear anybody.</summary>
    const float LongestRound = 250;

    static readonly TimeSpan FarewellTime = TimeSpan.FromSeconds(5);

    readonly List<NetManager> _sockets = [];
    readonly Relay _relay;
    readonly TimeProvider _clock;
    readonly ILogger _log;
    readonly Thread _thread;
    long _received;
    volatile bool _isStopping;

    /// <summary>Opens the port on all of the addresses, and starts the thread.</summary>
    /// <exception cref="IOException">The port is taken.</exception>
    public RelayHost(IEnumerable<IPAddress> addresses, int port, Relay relay, TimeProvider clock, ILogger log)
    {
        Port = port;
        _relay = relay;
        _clock = clock;
        _log = log;
        foreach (var address in addresses) Listen(address);

        _thread = new Thread(Run) { Name = "Relay", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        _thread.Start();
    }

    public int Port { get; private set; }

    public int People => _relay.People;

    public void Dispose()
    {
        _isStopping = true;
        _thread.Join();
    }

    void Listen(IPAddress address)
    {
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += Admit;
        listener.NetworkReceiveEvent += Receive;
        listener.PeerDisconnectedEvent += (line, end) =>
        {
            if (line.Tag is RelayPeer peer) _relay.OnLineEnded(peer, hasHungUp: end.Reason == DisconnectReason.RemoteConnectionClose);
        };

        var isV6 = address.AddressFamily == AddressFamily.InterNetworkV6;
        var layer = new TicketLayer();
        var socket = layer.Socket = new NetManager(listener, layer)
        {
            AutoRecycle = true,
            IPv6Enabled = isV6,
            ChannelsCount = RelayProtocol.ChannelCount,
            MaxFragmentsCount = RelayProtocol.MaxFragments,

            // The relay disconnects silent clients sooner than this. The timeout only clears up those that never confirm it.
            DisconnectTimeout = (int)(RelayProtocol.LongestSilence + FarewellTime).TotalMilliseconds,

            // A laptop that changes its network keeps its place. See `TicketLayer`.
            AllowPeerAddressChange = true,
            EnableStatistics = true,
            MaxPacketPerManualReceive = PacketsPerRound,
            PacketPoolSize = 8192,
        };

        // The library always opens an IPv4 socket. If the address is an IPv6 one, the IPv4 socket only listens on loopback.
        if (!socket.StartInManualMode(isV6 ? IPAddress.Loopback : address, isV6 ? address : IPAddress.IPv6Loopback, Port))
        {
            foreach (var opened in _sockets) opened.Stop();
            throw new IOException($"UDP port {Port} cannot be opened on {address}.");
        }

        _sockets.Add(socket);
        Port = socket.LocalPort;
    }

    /// <summary>The transport's timeouts go by real time, like the clients' own; everything else by the server's clock.</summary>
    void Run()
    {
        var (start, realBefore) = (_clock.GetTimestamp(), Stopwatch.GetTimestamp());
        while (!_isStopping)
        {
            var real = Stopwatch.GetTimestamp();
            try
            {
                foreach (var socket in _sockets) socket.PollEvents();
                _relay.Update(_clock.GetElapsedTime(start));
                var round = MathF.Min((float)Stopwatch.GetElapsedTime(realBefore, real).TotalMilliseconds, LongestRound);
                foreach (var socket in _sockets) socket.ManualUpdate(round);
            }
            catch (Exception fault)
            {
                _log.LogError(fault, "#Relay# A round failed");
            }

            realBefore = real;
            if (!HasMoreWaiting()) Thread.Sleep(_relay.IsBusy ? 1 : 15);
        }

        // Players who disconnected just before are still charged for leaving. For that, one more tick has to be sealed without them.
        foreach (var socket in _sockets) socket.PollEvents();
        _relay.Update(_clock.GetElapsedTime(start));
        foreach (var socket in _sockets)
        {
            socket.DisconnectAll([(byte)RelayRefusal.ServerStopped]);
            socket.Stop();
        }
    }

    /// <summary>
    /// Returns whether more packets may be waiting, since the last round was full. If the thread slept then, the sockets would overflow,
    /// and most of the lost packets would be the players'.
    /// </summary>
    bool HasMoreWaiting()
    {
        var before = _received;
        _received = _sockets.Sum(static socket => socket.Statistics.PacketsReceived);
        return _received - before >= PacketsPerRound;
    }

    void Admit(ConnectionRequest request)
    {
        NetPeer? line = null;
        var greeting = request.Data.GetRemainingBytes();
        var peer = _relay.Admit(greeting, () => new UdpLine(line = request.Accept(), greeting));

        // `RejectForce` keeps nothing in memory about whoever was turned away.
        if (line is null) request.RejectForce([(byte)RelayRefusal.BadTicket]);
        else line.Tag = peer;
    }

    void Receive(NetPeer line, NetPacketReader reader, byte channel, DeliveryMethod method)
    {
        if (line.Tag is not RelayPeer peer) return;

        if (method is DeliveryMethod.Unreliable or DeliveryMethod.ReliableOrdered)
            _relay.Receive(peer, reader.GetRemainingBytesSpan(), channel, isReliable: method == DeliveryMethod.ReliableOrdered);
        else
            peer.Drop(RelayRefusal.Malformed);
    }

    /// <summary>Checks clients whose address has changed. They must send the connection's ticket again, or they are ignored.</summary>
    sealed class TicketLayer() : PacketLayerBase(extraPacketSizeForLayer: 0)
    {
        public NetManager? Socket { get; set; }

        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
        {
            var packet = data.AsSpan(0, length);
            if (!MovedLine.IsToldBy(packet)) return;

            var isKnown = Socket!.TryGetPeerById(MovedLine.NumberIn(packet), out var peer);
            length = MovedLine.Check(packet, isKnown && peer.Tag is RelayPeer { Line: UdpLine line } ? line.Greeting : null);
        }

        public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length) { }
    }

    sealed class UdpLine(NetPeer peer, byte[] greeting) : IPeerLine
    {
        public byte[] Greeting => greeting;

        public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
        {
            if (isReliable) peer.Send(bytes, channel, DeliveryMethod.ReliableOrdered);
            else peer.Send(bytes, DeliveryMethod.Unreliable);
        }

        public bool IsLocal => IPAddress.IsLoopback(peer.Address);

        public TimeSpan Silence => TimeSpan.FromMilliseconds(peer.TimeSinceLastPacket);

        public int WaitingOn(byte channel) => peer.GetPacketsCountInReliableQueue(channel, ordered: true);

        public void Close(RelayRefusal reason) => peer.Disconnect([(byte)reason]);
    }
}
