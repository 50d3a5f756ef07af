using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client.Online;

/// One online match, from the play button to the report. The flow itself is content/graphs/multiplayer.json.
public sealed class MultiplayerMachine(RelayClient relay, MultiplayerEventsEmitter emitter)
    : Fsm("multiplayer"), IRelayListener, IMatchMachine
{
    const string Start = "MULTIPLAYER / START";
    const string FinishBattle = "MULTIPLAYER / FINISH BATTLE";
    const string FinishSimulation = "MULTIPLAYER / FINISH SIM";
    const string Solo = "MULTIPLAYER / FORCE SOLO MODE";
    const string Cancel = "MULTIPLAYER / CANCEL MATCHMAKING";
    const string ConnectionLost = "MULTIPLAYER / DISCONNECTED";

    const string SimStartFlag = "SimStartFlag", MatchmakingStartFlag = "MatchmakingStartFlag", ResultFlag = "LastMatchResultReceived";

    bool _startsAgain;

    /// From the play button until the match is wound up, however it went.
    public bool HasStarted { get; private set; }

    /// From the start of the simulation to the game over.
    public bool IsSimStartFlagActive { get => GetBool(SimStartFlag); internal set => SetBool(SimStartFlag, value); }

    /// From connecting to the game over or a cancel. Only then is a lost connection a failure.
    public bool IsMatchmakingStartFlagActive { get => GetBool(MatchmakingStartFlag); internal set => SetBool(MatchmakingStartFlag, value); }

    /// The report of the last match has been answered, well or badly.
    public bool IsLastMatchResultReceivedActive { get => GetBool(ResultFlag); internal set => SetBool(ResultFlag, value); }

    /// What ended this match's connection, if something did.
    internal DisconnectCause? DisconnectCause { get; private set; }

    /// While the last match is still being reported, the next one begins as soon as that is done.
    public void StartMultiplayer()
    {
        if (HasStarted)
        {
            _startsAgain = !IsMatchmakingStartFlagActive;
            return;
        }

        HasStarted = true;
        _startsAgain = false;
        DisconnectCause = null;
        IsSimStartFlagActive = false;
        emitter.OnMatchmakingStarted();
        SendEvent(Start);
    }

    /// Works until the simulation starts.
    public void CancelMatchmaking()
    {
        _startsAgain = false;
        if (!HasStarted || !IsMatchmakingStartFlagActive || IsSimStartFlagActive) return;

        IsMatchmakingStartFlagActive = false;
        SendEvent(Cancel);
        Log.Info(Cancel + " sent");
    }

    /// Stops waiting for other people.
    public void ActivateSoloMode()
    {
        if (!HasStarted) return;

        SendEvent(Solo);
        Log.Info(Solo + " sent");
    }

    public void FinishMultiplayer()
    {
        if (HasStarted) IsSimStartFlagActive = false;
    }

    public void SendFSMFinishEvent()
    {
        if (HasStarted) SendEvent(FinishBattle);
    }

    public void OnRelayReport(RelayReport report)
    {
        if (EventOf(report) is not { } name) return;

        SendEvent(name);
        Log.Info($"#Multiplayer machine# Event received. Send {name} event");
        if (report is Disconnected disconnected) Log.Info($"Cause of disconnections is {disconnected.Cause}");

        var isLoss = report is RelayReport.LeftRoom or Disconnected { Cause: not Online.DisconnectCause.ByClient };
        if (!isLoss || !IsMatchmakingStartFlagActive) return;

        DisconnectCause = (report as Disconnected)?.Cause;
        SendEvent(ConnectionLost);
    }

    internal void FinishSim()
    {
        if (!HasStarted) return;

        SendEvent(FinishSimulation);
        HasStarted = false;
        if (_startsAgain) StartMultiplayer();
    }

    protected override void InitializeInternal()
    {
        (HasStarted, _startsAgain) = (false, false);
        (IsSimStartFlagActive, IsMatchmakingStartFlagActive) = (false, false);
        relay.AddCallbacks(this);
        Enable();
    }

    protected override void DisposeInternal() => relay.RemoveCallbacks(this);

    static string? EventOf(RelayReport report) => report switch
    {
        Connected => RelayConstants.RELAY_CONNECTED,
        Disconnected => RelayConstants.RELAY_DISCONNECTED,
        RelayReport.ConnectedToMaster => RelayConstants.RELAY_CONNECTED_MASTER,
        RelayReport.JoinedLobby => RelayConstants.RELAY_JOINED_LOBBY,
        RelayReport.CreatedRoom => RelayConstants.RELAY_CREATED_ROOM,
        RelayReport.CreateRoomFailed => RelayConstants.RELAY_CREATED_ROOM_FAILED,
        RelayReport.JoinedRoom => RelayConstants.RELAY_JOINED_ROOM,
        RelayReport.JoinRoomFailed => RelayConstants.RELAY_JOIN_ROOM_FAILED,
        RelayReport.JoinRandomFailed => RelayConstants.RELAY_JOIN_RANDOM_FAILED,
        RelayReport.LeftRoom => RelayConstants.RELAY_LEFT_ROOM,
        _ => null,
    };
}
