using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// The name is taken until the last member has left the old room.
sealed class PartyRecreateRoom(RelayClientWrapper relay, PartyService party, MultiplayerClientService client)
    : PartyCreateRoom(relay, party, client)
{
    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.CreateRoomFailed { Code: RelayRefusal.RoomExists }) Begin();
        else if (report is RelayReport.CreateRoomFailed) Event(ErrorEvent);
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

/// Limits its state to the time of one of the party's waits.
sealed class PartyTimeOut(RemoteMatchService matches, Clock clock) : FsmStateAction
{
    /// An invitation can overtake the making of its room, and the guest's place on the list.
    const float AdmissionSeconds = 3;

    float _timeElapsed;

    public enum Wait { Admission, Master, AllPlayers }

    public Wait For { get; set; }

    public string? TimeOutEvent { get; set; }

    float Limit => For switch
    {
        Wait.Admission => AdmissionSeconds,
        Wait.Master => matches.GetMatchConfig().partyRecreationWaitForMasterTimeout,
        _ => matches.GetMatchConfig().partyRecreationWaitForAllPlayers,
    };

    public override void OnEnter() => _timeElapsed = 0;

    public override void OnUpdate()
    {
        if ((_timeElapsed += clock.Delta) <= Limit) return;

        Log.Info(For switch
        {
            Wait.Admission => "#Party# Time out trying to join the room of an invitation.",
            Wait.Master => "#Party# Time out trying to join a recreated room.",
            _ => "#Party# Time out waiting for all players to reconnect.",
        });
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
