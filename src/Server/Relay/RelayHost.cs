using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Gorvash.Server;

/// The UDP port and the one thread behind it. It lets in who has a ticket, and hands what they send to their service.
sealed class RelayHost : IDisposable
{
    const int LongestGreeting = 512, LongestRequest = 2048;

    /// So that a flood cannot keep the thread from its clocks.
    const int PacketsPerRound = 2048;

    /// In milliseconds. While this thread was kept waiting it heard nobody, and that is no silence of theirs.
    const float LongestRound = 250;

    readonly List<NetManager> _sockets = [];
    readonly Dictionary<(RelayService, string PlayerId), RelayPeer> _peers = [];
    readonly Queue<RelayPeer> _dropped = new();
    readonly IRelayService[] _services;
    readonly Tickets _tickets;
    readonly TimeProvider _clock;
    readonly ILogger _log;
    readonly Thread _thread;
    TimeSpan _now;
    volatile bool _isStopping;
    volatile int _people;

    /// <exception cref="IOException">The port is taken.</exception>
    public RelayHost(IEnumerable<IPAddress> addresses, int port, IRelayService[] services, Tickets tickets, TimeProvider clock, ILogger log)
    {
        Port = port;
        _services = services;
        _tickets = tickets;
        _clock = clock;
        _log = log;
        foreach (var address in addresses) Listen(address);

        _thread = new Thread(Run) { Name = "Relay", IsBackground = true, Priority = ThreadPriority.AboveNormal };
        _thread.Start();
    }

    public int Port { get; private set; }

    /// However many connections each of them has.
    public int People => _people;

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
        listener.PeerDisconnectedEvent += OnLineEnded;

        var isV6 = address.AddressFamily == AddressFamily.InterNetworkV6;
        var socket = new NetManager(listener)
        {
            AutoRecycle = true,
            IPv6Enabled = isV6,
            ChannelsCount = RelayProtocol.ChannelCount,
            MaxFragmentsCount = RelayProtocol.MaxFragments,
            DisconnectTimeout = RelayProtocol.SilenceMilliseconds,
            MaxPacketPerManualReceive = PacketsPerRound,
            PacketPoolSize = 8192,
        };

        // The library always opens an IPv4 socket, so beside an IPv6 address that one is loopback's.
        if (!socket.StartInManualMode(isV6 ? IPAddress.Loopback : address, isV6 ? address : IPAddress.IPv6Loopback, Port))
        {
            foreach (var opened in _sockets) opened.Stop();
            throw new IOException($"UDP port {Port} cannot be opened on {address}.");
        }

        _sockets.Add(socket);
        Port = socket.LocalPort;
    }

    /// The transport's timeouts go by real time, like the clients' own; everything else by the server's clock.
    void Run()
    {
        var (start, realBefore) = (_clock.GetTimestamp(), Stopwatch.GetTimestamp());
        while (!_isStopping)
        {
            var (before, real) = (_now, Stopwatch.GetTimestamp());
            _now = _clock.GetElapsedTime(start);
            try
            {
                Serve(_now - before, MathF.Min((float)Stopwatch.GetElapsedTime(realBefore, real).TotalMilliseconds, LongestRound));
            }
            catch (Exception fault)
            {
                _log.LogError(fault, "#Relay# A round failed");
            }

            realBefore = real;
            Thread.Sleep(Array.Exists(_services, static service => service.IsBusy) ? 1 : 15);
        }

        foreach (var socket in _sockets)
        {
            // Who hung up just before is still charged.
            socket.PollEvents();
            socket.DisconnectAll([(byte)RelayRefusal.ServerStopped]);
            socket.Stop();
        }
    }

    void Serve(TimeSpan elapsed, float realMilliseconds)
    {
        foreach (var socket in _sockets) socket.PollEvents();
        foreach (var service in _services) service.Update(_now, elapsed);
        while (_dropped.TryDequeue(out var peer)) Close(peer);
        foreach (var socket in _sockets) socket.ManualUpdate(realMilliseconds);
    }

    void Admit(ConnectionRequest request)
    {
        var bytes = request.Data.GetRemainingBytesSpan();
        var greeting = bytes.Length <= LongestGreeting ? RelayProtocol.Decode<RelayGreeting>(bytes) : null;
        var service = Array.Find(_services, service => service.Kind == greeting?.Service);
        if (service is null || _tickets.Redeem(greeting!.Ticket) is not { } holder)
        {
            // By force, which keeps nothing of the sender.
            request.RejectForce([(byte)RelayRefusal.BadTicket]);
            return;
        }

        if (_peers.GetValueOrDefault((service.Kind, holder.PlayerId)) is { } older)
        {
            older.Drop(RelayRefusal.SignedInElsewhere);
            Forget(older);
        }

        var line = request.Accept();
        var peer = _peers[(service.Kind, holder.PlayerId)] = new RelayPeer(line, holder, greeting.Version, service, _dropped.Enqueue);
        line.Tag = peer;
        CountPeople();
        service.OnConnected(peer);
    }

    void Receive(NetPeer line, NetPacketReader reader, byte channel, DeliveryMethod method)
    {
        if (line.Tag is not RelayPeer { DroppedFor: null } peer) return;

        var bytes = reader.GetRemainingBytesSpan();
        try
        {
            if (method == DeliveryMethod.Unreliable) peer.Service.OnMatchPacket(peer, bytes, isReliable: false);
            else if (method != DeliveryMethod.ReliableOrdered) peer.Drop(RelayRefusal.Malformed);
            else if (channel == RelayProtocol.MatchChannel) peer.Service.OnMatchPacket(peer, bytes, isReliable: true);
            else if (bytes.Length > LongestRequest || !peer.MayRequest(_now)) peer.Drop(RelayRefusal.TooMuch);
            else peer.Service.OnRequest(peer, bytes);
        }
        catch (Exception fault)
        {
            _log.LogError(fault, "#Relay# A packet of player {Player} could not be handled", peer.PlayerId);
            peer.Drop(RelayRefusal.Malformed);
        }
    }

    void OnLineEnded(NetPeer line, DisconnectInfo end)
    {
        if (line.Tag is not RelayPeer peer) return;

        peer.HasHungUp = end.Reason == DisconnectReason.RemoteConnectionClose;
        Forget(peer);
    }

    void CountPeople() => _people = _peers.Keys.Select(each => each.PlayerId).Distinct().Count();

    void Close(RelayPeer peer)
    {
        _log.LogWarning("#Relay# Disconnected player {Player}: {Reason}", peer.PlayerId, peer.DroppedFor);
        peer.Line.Disconnect([(byte)peer.DroppedFor!]);
        Forget(peer);
    }

    void Forget(RelayPeer peer)
    {
        if (peer.Line.Tag is null) return;

        peer.Line.Tag = null;
        _peers.Remove((peer.Service.Kind, peer.PlayerId));
        CountPeople();
        peer.Service.OnDisconnected(peer);
    }
}
