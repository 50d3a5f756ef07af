using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Connects to the relay. A failure is handled by `MultiplayerMachine`, like a lost connection.</summary>
sealed class ConnectToServer(RelayClientWrapper relay, MatchmakingService matchmaking, MultiplayerMachine machine)
    : MultiplayerAction(relay)
{
    public FsmEvent? ConnectedEvent { get; set; }

    protected override void Begin()
    {
        machine.IsLastMatchResultReceivedActive = false;
        machine.IsMatchmakingStartFlagActive = true;
        matchmaking.SetGameConfigForBots(false);
        MatchFingerprint.Prepare();

        if (Relay.IsConnected) Event(ConnectedEvent);
        else matchmaking.Connect();
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.ConnectedToMaster) Event(ConnectedEvent);
    }
}

sealed class ConnectToLobby(RelayClientWrapper relay) : FsmStateAction
{
    public FsmEvent? ErrorEvent { get; set; }

    public override void OnEnter()
    {
        if (relay.IsInRoom || !relay.Send(new RelayRequest.JoinLobby())) Event(ErrorEvent);
    }
}

/// <summary>Searches near the player's rating, then ever further from it, and last anywhere.</summary>
sealed class FindRoom(RelayClientWrapper relay, MatchmakingService matchmaking) : MultiplayerAction(relay)
{
    bool _hasSearchedAnyRoom;

    public FsmEvent? RoomFoundEvent { get; set; }
    public FsmEvent? NoRoomFoundEvent { get; set; }
    public FsmEvent? ErrorEvent { get; set; }

    protected override void Begin()
    {
        _hasSearchedAnyRoom = false;
        if (!matchmaking.Settings.shouldSearch) Log.Info("#Matchmaking# Avoid search. Create room forced");

        if (!matchmaking.Settings.shouldSearch || Relay.RoomsCreated == 0) Event(NoRoomFoundEvent);
        else if (!matchmaking.SearchRoomWithFilters()) Event(ErrorEvent);
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.JoinedRoom) Event(RoomFoundEvent);
        if (report is not RelayReport.JoinRandomFailed failed) return;

        Retry();
        Log.Info($"Room random search failed with code {(int)failed.Code} and msg {failed.Code}");
    }

    void Retry()
    {
        if (matchmaking.IncreaseMmrRange())
        {
            Log.Info("#Matchmaking# Retry - increases range succeed");
            if (!matchmaking.SearchRoomWithFilters()) Event(ErrorEvent);
        }
        else if (matchmaking.Settings.isSearchAnyRoomActive && !_hasSearchedAnyRoom)
        {
            Log.Info("#Matchmaking# Retry - increases range failed - searching any room");
            _hasSearchedAnyRoom = true;
            if (!matchmaking.SearchAnyRoom()) Event(ErrorEvent);
        }
        else
        {
            Log.Info("#Matchmaking# Retry - searching any room failed");
            Event(NoRoomFoundEvent);
        }
    }
}

sealed class CreateRoom(RelayClientWrapper relay, MatchmakingService matchmaking) : MultiplayerAction(relay)
{
    public FsmEvent? RoomCreatedEvent { get; set; }
    public FsmEvent? NoRoomCreatedEvent { get; set; }
    public FsmEvent? ErrorEvent { get; set; }

    protected override void Begin()
    {
        if (!matchmaking.CreatePublicRoom()) Event(ErrorEvent);
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.CreatedRoom) Event(RoomCreatedEvent);
        if (report is RelayReport.CreateRoomFailed) Event(NoRoomCreatedEvent);
    }
}
