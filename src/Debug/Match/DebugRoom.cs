using static Gorvash.Economy.RelayReport;

namespace Gorvash.Debug;

enum DebugRoomState { Disconnected, Connecting, InRoom, Starting, Playing }

/// <summary>Takes the player from the first screen into a room, through its match, and back. Nothing is reported to the backend.</summary>
sealed class DebugRoom(RelayClientWrapper relay, SimWrapper sim, DebugSimStarterService starter, IGameplaySceneLoader scenes)
    : IRelayListener, IDisposable
{
    const eRelayEventCode StartEvent = eRelayEventCode.WAIT_ROOM_TIME_OUT;
    const float StartTimeout = 10;

    Entrant _entrant = null!;
    RelayProperties _published = [];
    float _secondsStarting;

    public DebugRoomState State { get; private set; }

    /// <summary>The last error, as shown to the player. Empty if there is none.</summary>
    public string Trouble { get; private set; } = "";

    public bool IsMaster => relay.IsMasterClient;

    public IReadOnlyList<RelayPlayer> Players => relay.PlayersInRoom;

    public DebugRoomProperties Properties => DebugRoomProperties.Of(relay.Room);

    bool IsWaitingForSeats => State == DebugRoomState.Starting && !scenes.IsGameplaySceneLoaded;

    public bool IsMe(RelayPlayer player) => player.ActorNumber == relay.LocalPlayer?.ActorNumber;

    /// <summary>
    /// Connects to the relay. It brings together only clients of the same version, so `debug-` keeps these rooms apart from the game's own.
    /// </summary>
    public void Connect(string region, Entrant entrant)
    {
        if (State != DebugRoomState.Disconnected || scenes.IsGameplaySceneLoaded) return;

        _entrant = entrant;
        _published = [];
        Trouble = "";
        State = DebugRoomState.Connecting;
        relay.AddCallbacks(this);
        relay.Connect($"debug-{region}");
    }

    /// <summary>Sends the player's properties to the room, unless nothing has changed since the last time.</summary>
    public void Publish(RelayProperties properties)
    {
        if (State != DebugRoomState.InRoom || _published.Holds(properties)) return;

        _published = properties;
        Trouble = "";
        relay.Send(new RelayRequest.SetPlayerProperties(properties));
    }

    /// <summary>Starts the match for everybody in the room. The room is closed first, so that nobody joins after the start.</summary>
    public void Start()
    {
        if (State != DebugRoomState.InRoom || !IsMaster) return;

        relay.Send(new RelayRequest.SetRoomOpen(false));
        if (!relay.Send(new RelayRequest.RaiseEvent((byte)StartEvent))) Log.Error("Failed to send start game event");
    }

    public void Leave(string trouble = "")
    {
        Trouble = trouble;
        State = DebugRoomState.Disconnected;
        Dispose();
        if (scenes.IsGameplaySceneLoaded) scenes.UnloadGameplayScene();
    }

    public void Tick(float deltaTime)
    {
        relay.Service();

        if (State == DebugRoomState.Starting && sim.IsRunning) State = DebugRoomState.Playing;
        else if (State == DebugRoomState.Starting && (_secondsStarting += deltaTime) > StartTimeout) Leave("The match did not start.");
        else if (State == DebugRoomState.Playing && sim.End is { } cause) Leave($"The match has broken off: {cause}.");
        else if (State == DebugRoomState.Playing && !scenes.IsGameplaySceneLoaded) Leave();
    }

    public void OnRelayReport(RelayReport report)
    {
        switch (report)
        {
            case ConnectedToMaster: relay.Send(new RelayRequest.JoinLobby()); break;
            case JoinedLobby: relay.Send(new RelayRequest.JoinRandomRoom()); break;
            case JoinRandomFailed: relay.Send(new RelayRequest.CreateRoom(Name: null, IsVisible: true, IsOpen: true, [])); break;
            case JoinedRoom: OnJoined(); break;
            case EventRaised { Code: (byte)StartEvent } when State == DebugRoomState.InRoom: OnStartEvent(); break;
            case MasterSwitched when IsWaitingForSeats: Leave("The master has left."); break;
            case EventRaised { Code: (byte)eRelayEventCode.BATTLE_START }: starter.StartSimGame(relay.Room!, _entrant); break;
            case Refused { Code: RelayRefusal.TooMuch }: Trouble = "The bots' skills are more than a room holds. Name fewer."; break;
            case LeftRoom: Leave("This game stood still for too long, so it has lost its place. F5 starts anew."); break;
            case CreateRoomFailed failed: Leave($"No room could be made: {failed.Code}."); break;
            case Disconnected { Cause: not DisconnectCause.ByClient } end: Leave($"Disconnected: {end.Cause}. F5 starts anew."); break;
        }
    }

    public void Dispose()
    {
        relay.RemoveCallbacks(this);
        sim.FinishSim(disconnect: true);
    }

    void OnJoined()
    {
        State = DebugRoomState.InRoom;
        Publish(DebugRoomProperties.Wearing(_entrant.Hero));
    }

    /// <summary>
    /// Runs on every client when the master has started the match. The master then sends `BATTLE_START`:
    /// on that event, the relay assigns the seats, and all clients start.
    /// </summary>
    void OnStartEvent()
    {
        State = DebugRoomState.Starting;
        _secondsStarting = 0;
        if (!IsMaster) return;

        relay.Send(new RelayRequest.SetRoomVisible(false));
        relay.Send(new RelayRequest.RaiseEvent((byte)eRelayEventCode.BATTLE_START));
    }
}
