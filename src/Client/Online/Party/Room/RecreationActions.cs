using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client.Online;

/// The name is taken until the last member has left the old room.
sealed class PartyRecreateRoom(RelayClient relay, PartyService party, MultiplayerClientService client)
    : PartyCreateRoom(relay, party, client)
{
    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.CreateRoomFailed { Code: RelayRefusal.RoomExists }) Begin();
        else if (report is RelayReport.CreateRoomFailed) Event(ErrorEvent);
    }
}

/// Knocks until the leader has made the room.
sealed class PartyRecreateWaitToJoinRoom(RelayClient relay, PartyService party) : PartyEnterRoom(relay, party)
{
    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.JoinRoomFailed) Begin();
    }
}

sealed class PartyRecreateWaitForAllPlayersReconnected(PartyService party) : FsmStateAction
{
    public string? StartedGameEvent { get; set; }

    public override void OnEnter() { }

    public override void OnUpdate()
    {
        if (party.CheckAllPlayersReadyToStartGame()) Event(StartedGameEvent);
    }
}

/// Limits its state to one of the game data's two times.
sealed class PartyTimeOut(RemoteMatchService matches, Clock clock) : FsmStateAction
{
    float _timeElapsed;

    public enum Wait { Master, AllPlayers }

    public Wait For { get; set; }

    public string? TimeOutEvent { get; set; }

    float Limit => For == Wait.Master
        ? matches.MatchConfig.partyRecreationWaitForMasterTimeout
        : matches.MatchConfig.partyRecreationWaitForAllPlayers;

    public override void OnEnter() => _timeElapsed = 0;

    public override void OnUpdate()
    {
        if ((_timeElapsed += clock.Delta) <= Limit) return;

        Log.Info(For == Wait.Master
            ? "#Party# Time out trying to join a recreated room."
            : "#Party# Time out waiting for all players to reconnect.");
        Event(TimeOutEvent);
    }
}

sealed class PartyRecreationSuccess(PartyService party, PartyMultiplayerMachine match) : FsmStateAction
{
    public override void OnEnter()
    {
        Log.Info("#Party# Everything ready to start.");
        match.StartMultiplayer();
        party.FinishedRoomRecreation(hasSucceeded: true);
        Finish();
    }
}

sealed class PartyRecreationFailure(PartyService party) : FsmStateAction
{
    public override void OnEnter()
    {
        party.FinishedRoomRecreation(hasSucceeded: false);
        Finish();
    }
}
