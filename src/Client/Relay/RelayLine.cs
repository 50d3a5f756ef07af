using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Gorvash.Economy;
using LiteNetLib;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// One connection to one of the relay's services, from asking for its ticket to its end. The transport's own threads keep
/// it alive while a scene loads; its events are raised inside `Poll` alone.
sealed class RelayLine : IDisposable
{
    public delegate void Receiver(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

    /// The answer to the transport's next ping comes long before this, if anybody is there.
    static readonly TimeSpan Doubt = TimeSpan.FromSeconds(1);

    static readonly TimeSpan LongestPause = TimeSpan.FromMilliseconds(50);

    readonly Task<IPAddress[]> _addresses;
    readonly RelayService _service;
    readonly string _version;
    CallRelayTicket? _ticket;
    NetManager? _socket;
    NetPeer? _peer;
    bool _isOver;
    long _polledAt;
    TimeSpan _silence;

    public RelayLine(CallFactory calls, CoreServerSettings server, RelayService service, string version)
    {
        (_service, _version) = (service, version);

        // The server tells only a port. The host by which the backend was reached holds behind a router too.
        var host = new Uri(server.Address).IdnHost;
        _addresses = IPAddress.TryParse(host, out var address)
            ? AsyncTask.FromResult<IPAddress[]>([address])
            : Dns.GetHostAddressesAsync(host);
        calls.Send<CallRelayTicket>(call => call.IsQuiet = service == RelayService.Chat, call => _ticket = call, call => _ticket = call);
    }

    public event Action? Opened;
    public event Receiver? Received;

    /// Not after `Dispose`.
    public event Action<DisconnectCause>? Closed;

    /// 0 until the backend has named it.
    public int Port => _ticket?.Port ?? 0;

    public TimeSpan RoundTrip => TimeSpan.FromMilliseconds(_peer?.RoundTripTime ?? 0);

    public void Poll()
    {
        if (!_isOver && _socket is null && _ticket is not null && _addresses.IsCompleted) Open(_ticket);
        if (!_isOver) _socket?.PollEvents();
        if (!_isOver && HasGoneSilent()) Close(DisconnectCause.Lost);
    }

    public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable = true)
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
        DisconnectReason.RemoteConnectionClose when end.AdditionalData.TryGetByte(out var code) => (RelayRefusal)code switch
        {
            RelayRefusal.SignedInElsewhere => DisconnectCause.SignedInElsewhere,
            RelayRefusal.ServerStopped => DisconnectCause.ServerStopped,
            _ => DisconnectCause.Dropped,
        },
        _ => DisconnectCause.Lost,
    };

    /// The transport itself would take a computer that stood still for a silent line. So doubt counts only the time awake.
    bool HasGoneSilent()
    {
        var sincePoll = Stopwatch.GetElapsedTime(_polledAt);
        _polledAt = Stopwatch.GetTimestamp();
        var isSilent = _peer is { ConnectionState: ConnectionState.Connected, TimeSinceLastPacket: > RelayProtocol.SilenceMilliseconds };
        _silence = !isSilent ? TimeSpan.Zero : _silence + (sincePoll < LongestPause ? sincePoll : LongestPause);
        return _silence > Doubt;
    }

    void Open(CallRelayTicket ticket)
    {
        // A server listens on IPv4 unless it is told otherwise.
        var address = _addresses.IsCompletedSuccessfully ? _addresses.Result.MinBy(found => found.AddressFamily) : null;
        if (!ticket.Succeeded || address is null)
        {
            Close(ticket.Succeeded ? DisconnectCause.Unreachable : DisconnectCause.NoTicket);
            return;
        }

        _socket = new NetManager(Listener())
        {
            AutoRecycle = true,
            IPv6Enabled = address.AddressFamily == AddressFamily.InterNetworkV6,
            ChannelsCount = RelayProtocol.ChannelCount,
            MaxFragmentsCount = RelayProtocol.MaxFragments,
            DisconnectTimeout = int.MaxValue,
        };
        var greeting = RelayProtocol.Encode(new RelayGreeting(ticket.Ticket, _service, _version));
        if (_socket.Start()) _peer = _socket.Connect(new IPEndPoint(address, ticket.Port), greeting);
        else Close(DisconnectCause.Unreachable);
    }

    EventBasedNetListener Listener()
    {
        var listener = new EventBasedNetListener();
        listener.ConnectionRequestEvent += request => request.RejectForce();
        listener.PeerDisconnectedEvent += (_, end) => Close(CauseOf(end));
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

    void Close(DisconnectCause cause)
    {
        if (_isOver) return;

        Dispose();
        Closed?.Invoke(cause);
    }
}

sealed class CallRelayTicket(CallContext context) : CallSessionBinded(context, Wire.RelayTicket.Path)
{
    /// The chat's tries must not hold up what the player asks for.
    public override ePriority Priority => IsQuiet ? ePriority.PRIORITY_NOW : ePriority.PRIORITY_NORMAL;

    [JsonProperty(Wire.RelayTicket.Ticket)] public string Ticket { get; set; } = "";

    [JsonProperty(Wire.RelayTicket.Port)] public int Port { get; set; }
}
