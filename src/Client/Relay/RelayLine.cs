using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>A connection to one of the relay's services. It first gets a ticket. All events are raised inside `Poll`.</summary>
sealed class RelayLine : IDisposable
{
    /// <summary>After this silence, the connection may be broken: the transport usually hears from the relay every second.</summary>
    static readonly TimeSpan Doubt = TimeSpan.FromSeconds(1.5);

    /// <summary>
    /// The most that one poll can add to `_silence`. A longer pause means that this computer was asleep.
    /// Even a slow computer polls more often than this, so there, the relay's silence is still counted in full.
    /// </summary>
    static readonly TimeSpan LongestPause = TimeSpan.FromMilliseconds(250);

    readonly IRelayTransport _transport;
    readonly RelayService _service;
    readonly string _version;
    CallRelayTicket? _ticket;
    IRelayConnection? _connection;
    bool _isOver;
    long _polledAt;

    /// <summary>How long the relay has been silent. Leaves out time in which this computer slept and couldn't receive anything.</summary>
    TimeSpan _silence;

    public RelayLine(CallFactory calls, IRelayTransport transport, RelayService service, string version)
    {
        _transport = transport;
        _service = service;
        _version = version;
        calls.Send<CallRelayTicket>(call => call.IsQuiet = service == RelayService.Chat, call => _ticket = call, call => _ticket = call);
    }

    public event Action? Opened;
    public event PacketReceiver? Received;

    /// <summary>Never raised after `Dispose`.</summary>
    public event Action<DisconnectCause>? Closed;

    /// <summary>The relay's UDP port, or 0 until the backend has sent it.</summary>
    public int Port => _ticket?.Port ?? 0;

    /// <summary>True while the relay is silent. If it returns in time, nothing is lost: both ends repeat what hasn't arrived.</summary>
    public bool IsSilent => _silence > Doubt;

    public TimeSpan RoundTrip => _connection?.RoundTrip ?? TimeSpan.Zero;

    public void Poll()
    {
        if (!_isOver && _connection is null && _ticket is not null) Open(_ticket);
        if (!_isOver) _connection?.Poll();
        if (!_isOver) Listen();
    }

    public void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable = true) => _connection?.Send(bytes, channel, isReliable);

    public void Dispose()
    {
        _isOver = true;
        _connection?.Dispose();
        _connection = null;
    }

    void Listen()
    {
        var sincePoll = _transport.Clock.GetElapsedTime(_polledAt);
        _polledAt = _transport.Clock.GetTimestamp();
        if (_connection is null || _connection.Silence < Doubt) _silence = TimeSpan.Zero;
        else _silence += sincePoll < LongestPause ? sincePoll : LongestPause;

        if (_silence > RelayProtocol.PatienceOf(_service)) Close(DisconnectCause.Lost);
    }

    void Open(CallRelayTicket ticket)
    {
        if (!ticket.Succeeded)
        {
            Close(DisconnectCause.NoTicket);
            return;
        }

        _connection = _transport.Connect(ticket.Port, RelayProtocol.Encode(new RelayGreeting(ticket.Ticket, _service, _version)));
        _connection.Opened += () => Opened?.Invoke();
        _connection.Received += (bytes, channel, isReliable) => Received?.Invoke(bytes, channel, isReliable);
        _connection.Closed += Close;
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
    /// <summary>The chat's requests don't wait in the queue, and so can't delay the calls that the player asked for.</summary>
    public override ePriority Priority => IsQuiet ? ePriority.PRIORITY_NOW : ePriority.PRIORITY_NORMAL;

    [JsonProperty(Wire.RelayTicket.Ticket)] public string Ticket { get; set; } = "";

    [JsonProperty(Wire.RelayTicket.Port)] public int Port { get; set; }
}
