using Gorvash.Economy;
using Gorvash.Lockstep;
using static Gorvash.Economy.RelayReport;

namespace Gorvash.Client;

/// <summary>
/// The game's only connection to the relay's rooms, for matchmaking and for parties. `Send` returns only whether a request was sent.
/// Listeners get everything else inside `Service`, including the results of the client's own requests.
/// </summary>
public sealed class RelayClientWrapper(CallFactory calls, IRelayTransport transport) : IDisposable
{
    /// <summary>Pictures between two `StillHereMark` packets. Even a slow computer sends several before the relay drops it.</summary>
    const int PicturesBetweenSigns = 10;

    readonly List<IRelayListener> _listeners = [];
    readonly Queue<byte[]> _earlyMatchMessages = new();
    RelayLine? _line;
    PacketSender? _match;
    int _actorNumber;
    DisconnectCause? _owedDisconnect;

    /// <summary>
    /// True from the request for a room with strangers, since the relay waits for this client as soon as it has put it into a room. On a
    /// bad line, the client learns of that only seconds later.
    /// </summary>
    bool _looksForMatch;
    int _picturesUntilSign;

    public bool IsConnected { get; private set; }

    /// <summary>Number of rooms, including parties. Updated when the client connects, leaves a room or enters the lobby.</summary>
    public int RoomsCreated { get; private set; }

    /// <summary>The current room, or null. The object is never modified: each change creates a new one.</summary>
    public RelayRoom? Room { get; private set; }

    public bool IsInRoom => Room is not null;

    /// <summary>The players in the current room, ordered by actor number. Empty outside a room.</summary>
    public IReadOnlyList<RelayPlayer> PlayersInRoom => Room?.Players ?? [];

    public RelayPlayer? LocalPlayer => PlayersInRoom.FirstOrDefault(player => player.ActorNumber == _actorNumber);

    public bool IsMasterClient => Room?.MasterNumber == _actorNumber;

    /// <summary>Nothing has come from the relay for some seconds. If it stays so, `Disconnected` follows.</summary>
    public bool IsReconnecting => _line?.IsSilent == true;

    public TimeSpan RoundTrip => _line?.RoundTrip ?? TimeSpan.Zero;

    /// <summary>Why the last connection ended. Null if this client closed it, or has started a new one.</summary>
    public DisconnectCause? Failure { get; private set; }

    /// <summary>The UDP port of the last connection that failed.</summary>
    public int FailedPort { get; private set; }

    /// <summary>Listeners are called in the order in which they were added. They can be added and removed during a report.</summary>
    public void AddCallbacks(IRelayListener listener)
    {
        if (!_listeners.Contains(listener)) _listeners.Add(listener);
    }

    public void RemoveCallbacks(IRelayListener listener) => _listeners.Remove(listener);

    /// <summary>Connects to the relay's rooms. Does nothing if there already is a connection or an attempt at one.</summary>
    public void Connect(string version)
    {
        if (_line is not null) return;

        Failure = null;
        _line = new RelayLine(calls, transport, RelayService.Rooms, version);
        _line.Opened += () => Report(new Connected());
        _line.Received += Receive;
        _line.Closed += OnClosed;
    }

    /// <summary>Closes the connection at once. The next `Service` reports it to the listeners.</summary>
    public void Disconnect(DisconnectCause cause = DisconnectCause.ByClient)
    {
        if (_line is not null)
        {
            _owedDisconnect = cause;
            Failure = cause == DisconnectCause.ByClient ? null : cause;
        }

        Reset();
    }

    public bool Send(RelayRequest request)
    {
        if (!IsConnected) return false;

        _looksForMatch |= request is RelayRequest.JoinRandomRoom or RelayRequest.CreateRoom { IsVisible: true };
        _line!.Send(RelayProtocol.Encode(request), RelayProtocol.RequestChannel);
        return true;
    }

    public void SendMatchPacket(ReadOnlySpan<byte> packet, bool isReliable) => _line?.Send(packet, RelayProtocol.MatchChannel, isReliable);

    /// <summary>Sets the receiver for the match's packets. It first gets the reliable packets that have already arrived.</summary>
    public void ReceiveMatch(PacketSender? receiver)
    {
        _match = receiver;
        while (_earlyMatchMessages.TryDequeue(out var message)) receiver?.Invoke(message, isReliable: true);
    }

    /// <summary>Handles what has arrived from the relay. Call it once in each picture.</summary>
    public void Service()
    {
        if (_owedDisconnect is { } cause)
        {
            _owedDisconnect = null;
            Report(new Disconnected(cause));
        }

        _line?.Poll();
        if (_looksForMatch && _match is null) ShowLife();
    }

    public void Dispose()
    {
        Reset();
        _owedDisconnect = null;
    }

    void ShowLife()
    {
        if (--_picturesUntilSign > 0) return;

        _picturesUntilSign = PicturesBetweenSigns;
        SendMatchPacket(RelayProtocol.StillHereMark, isReliable: false);
    }

    void OnClosed(DisconnectCause cause)
    {
        Failure = cause;
        FailedPort = _line!.Port;
        Reset();
        Report(new Disconnected(cause));
    }

    void Reset()
    {
        _line?.Dispose();
        _line = null;
        IsConnected = false;
        _looksForMatch = false;
        Room = null;
        ReceiveMatch(null);
    }

    void Receive(ReadOnlySpan<byte> bytes, byte channel, bool isReliable)
    {
        if (isReliable && channel == RelayProtocol.RequestChannel)
        {
            if (RelayProtocol.Decode<RelayReport>(bytes) is { } report) Report(report);
            else Log.Warn("#Relay# Dropped a report that cannot be read. Is the server of another version?");
        }
        else if (_match is not null) _match(bytes, isReliable);
        else if (isReliable) _earlyMatchMessages.Enqueue(bytes.ToArray());
    }

    void Report(RelayReport report)
    {
        Apply(report);
        foreach (var listener in _listeners.ToArray())
        {
            try
            {
                if (_listeners.Contains(listener)) listener.OnRelayReport(report);
            }
            catch (Exception error)
            {
                // Without this, the transport would lose everything that has arrived after this report.
                Log.Error($"#Relay# {listener.GetType().Name} failed on {report.GetType().Name}", error);
            }
        }
    }

    void Apply(RelayReport report)
    {
        switch (report)
        {
            case Connected: IsConnected = true; break;
            case ConnectedToMaster master: RoomsCreated = master.RoomCount; break;
            case JoinedLobby lobby: RoomsCreated = lobby.RoomCount; break;
            case Refused refused: Log.Warn($"#Relay# A request was refused: {refused.Code}"); break;
            case CreatedRoom: Log.Info(" ---- OnCreatedRoom "); break;
            case LeftRoom:
                Log.Info(" ---- OnLeftRoom ");
                Room = null;
                _looksForMatch = false;
                SendMatchPacket(RelayProtocol.LeftRoomMark, isReliable: true);
                break;
            case JoinedRoom joined:
                Log.Info(" ---- OnJoinedRoom ");
                Room = joined.Room;
                _actorNumber = joined.ActorNumber;
                _looksForMatch = joined.Room.IsVisible;
                ReceiveMatch(null);
                break;
            default: Room = Room is null ? null : After(Room, report); break;
        }
    }

    static RelayRoom After(RelayRoom room, RelayReport report) => report switch
    {
        PlayerEntered { Player: var entered } => room with { Players = [.. room.Players, entered] },
        PlayerLeft { Player: var left } =>
            room with { Players = [.. room.Players.Where(player => player.ActorNumber != left.ActorNumber)] },
        PlayerPropertiesChanged { Player: var changed } =>
            room with { Players = [.. room.Players.Select(player => player.ActorNumber == changed.ActorNumber ? changed : player)] },
        MasterSwitched switched => room with { MasterNumber = switched.ActorNumber },
        RoomPropertiesChanged changed => room with { IsVisible = changed.IsVisible, IsOpen = changed.IsOpen },
        RoomRated rated => room with { Properties = room.Properties.With(new() { [RelayProtocol.PARAM_MMR_KEY] = rated.Rating }) },
        _ => room,
    };
}
