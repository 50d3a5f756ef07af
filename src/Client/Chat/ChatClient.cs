using Gorvash.Economy;
using Gorvash.Lockstep;

namespace Gorvash.Client;

public sealed class ChatSettings
{
    /// <summary>Only players with the same version reach each other.</summary>
    public string ProtocolVersion { get; init; } = "";

    public string ChatRegion { get; init; } = ChatProtocol.RegionChannel;

    /// <summary>In characters, as `string.Length` counts them.</summary>
    public int MaxMessageLength { get; init; } = 140;

    /// <summary>Seconds between two tries to connect, or to get into a channel.</summary>
    public int ReconnectTime { get; init; } = 1;

    /// <summary>Seconds after a lost connection from which `PatientReconnectTime` applies instead of `ReconnectTime`.</summary>
    public int ReconnectTimeout { get; init; } = 60;

    /// <summary>Seconds between two attempts to connect once `ReconnectTimeout` has passed. They go on until the game ends.</summary>
    public int PatientReconnectTime { get; init; } = 10;
}

/// <summary>The game's only connection to the chat server. After it is lost, the client reconnects by itself.</summary>
public sealed class ChatClient(CallFactory calls, IRelayTransport transport, ChatSettings settings) : IDisposable
{
#if DEBUG
    const string Build = "_development";
#else
    const string Build = "_production";
#endif

    /// <summary>Allows fewer requests than the server, which would otherwise drop a client that answers a flood of questions.</summary>
    Allowance _requests = new(perSecond: 40, burst: 200);

    RelayLine? _line;
    double _now;
    double _sentAt = double.NegativeInfinity;
    double? _droppedAt, _retryAt;

    public event Action? Connected;

    /// <summary>Raised only if `Connected` was raised before.</summary>
    public event Action? Disconnected;

    public event Action<ChatReport>? Reported;

    public bool IsConnected { get; private set; }

    /// <summary>True if the server doesn't answer. A relay port that can't be reached doesn't count: a search reports it.</summary>
    public bool IsServerAway { get; private set; }

    /// <summary>Opens a new connection. Closes the current one first.</summary>
    public void Connect()
    {
        Dispose();
        IsServerAway = false;
        Open();
    }

    /// <summary>Reconnects at once if the next attempt is still ahead. Call it whenever the server has answered another call.</summary>
    public void TryNow()
    {
        if (_retryAt is not null) Open();
    }

    /// <summary>Closes the connection. The client reconnects by itself, as after any lost connection.</summary>
    public void Disconnect()
    {
        if (_line is not null) OnClosed(DisconnectCause.ByClient);
    }

    /// <summary>Returns whether the request was sent. False without a connection, or after too many requests in a short time.</summary>
    public bool Send(ChatRequest request)
    {
        if (!IsConnected || !_requests.TryTake(TimeSpan.FromSeconds(_now))) return false;

        _sentAt = _now;
        _line!.Send(RelayProtocol.Encode(request), RelayProtocol.RequestChannel);
        return true;
    }

    public void Tick(float deltaTime)
    {
        _now += deltaTime;
        if (_now >= _retryAt) Open();
        _line?.Poll();
    }

    public void Dispose()
    {
        _line?.Dispose();
        _line = null;
        (_droppedAt, _retryAt) = (null, null);
        if (!IsConnected) return;

        IsConnected = false;
        Log.Info("#RELAY CHAT#: Chat disconnected");
        Disconnected?.Invoke();
    }

    void Open()
    {
        _retryAt = null;
        _line = new RelayLine(calls, transport, RelayService.Chat, settings.ProtocolVersion + Build);
        _line.Opened += OnOpened;
        _line.Received += Receive;
        _line.Closed += OnClosed;
    }

    void OnOpened()
    {
        IsConnected = true;
        IsServerAway = false;
        _droppedAt = null;
        Log.Info("#RELAY CHAT#: Chat connected");
        Connected?.Invoke();
    }

    void OnClosed(DisconnectCause cause)
    {
        var droppedAt = _droppedAt ?? _now;
        Dispose();
        IsServerAway = cause is DisconnectCause.ServerStopped or DisconnectCause.NoTicket or DisconnectCause.Lost;

        // The player has connected from elsewhere. Reconnecting here would close that newer connection.
        if (cause == DisconnectCause.SignedInElsewhere) return;

        var isNew = _now - droppedAt < settings.ReconnectTimeout;
        _droppedAt = droppedAt;
        _retryAt = _now + (isNew ? settings.ReconnectTime : settings.PatientReconnectTime);
    }

    void Receive(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
    {
        try
        {
            if (RelayProtocol.Decode<ChatReport>(bytes) is { } report) Reported?.Invoke(report);
            else Log.Warn("#RELAY CHAT#: Dropped a report that cannot be read. Is the server of another version?");
        }
        catch (Exception error)
        {
            // An exception must not reach the transport, which would then lose everything that has arrived after this report.
            Log.Error("#RELAY CHAT#: A report could not be handled", error);
        }
    }
}
