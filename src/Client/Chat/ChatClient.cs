using Gorvash.Economy;
using Gorvash.Lockstep;

namespace Gorvash.Client;

public sealed class ChatSettings
{
    /// <summary>Only players with the same version reach each other.</summary>
    public string ProtocolVersion { get; init; } = "";

    public string ChatRegion { get; init; } = ChatProtocol.RegionChannel;

    /// <summary>In UTF-16 units.</summary>
    public int MaxMessageLength { get; init; } = 140;

    /// <summary>Seconds between two tries to connect, or to get into a channel.</summary>
    public int ReconnectTime { get; init; } = 1;

    /// <summary>Seconds from a drop, after which the tries become rarer.</summary>
    public int ReconnectTimeout { get; init; } = 60;

    /// <summary>Seconds between two of the rarer tries, which go on for as long as the game does.</summary>
    public int PatientReconnectTime { get; init; } = 10;
}

/// <summary>The game's one connection to the chat, which comes back by itself after a drop. Its events are raised inside `Tick`.</summary>
public sealed class ChatClient(CallFactory calls, IRelayTransport transport, ChatSettings settings) : IDisposable
{
#if DEBUG
    const string Build = "_development";
#else
    const string Build = "_production";
#endif

    /// <summary>Less than the server allows, so that answering a flood of questions cannot get this client thrown out.</summary>
    Allowance _requests = new(perSecond: 40, burst: 200);

    RelayLine? _line;
    double _now;
    double _sentAt = double.NegativeInfinity;
    double? _droppedAt, _retryAt;

    public event Action? Connected;

    /// <summary>Only after `Connected`.</summary>
    public event Action? Disconnected;

    public event Action<ChatReport>? Reported;

    public bool IsConnected { get; private set; }

    /// <summary>The server has said goodbye or fallen silent. If only the relay's port doesn't answer, a search for a match says so.</summary>
    public bool IsServerAway { get; private set; }

    /// <summary>In place of any connection that there is.</summary>
    public void Connect()
    {
        Dispose();
        IsServerAway = false;
        Open();
    }

    /// <summary>The server has answered somebody else, so there is no need to wait for the next try.</summary>
    public void TryNow()
    {
        if (_retryAt is not null) Open();
    }

    /// <summary>The client connects again by itself, as after any drop.</summary>
    public void Disconnect()
    {
        if (_line is not null) OnClosed(DisconnectCause.ByClient);
    }

    /// <summary>Whether it went out.</summary>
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

        // The newest connection wins, and this one doesn't fight it.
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
            // The transport would lose all that has arrived behind this report.
            Log.Error("#RELAY CHAT#: A report could not be handled", error);
        }
    }
}
