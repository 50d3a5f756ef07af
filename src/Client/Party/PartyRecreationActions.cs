using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>The name is taken until the last member has left the old room.</summary>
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
    public FsmEvent? StartedGameEvent { get; set; }

    public override void OnEnter() { }

    public override void OnUpdate()
    {
        if (party.CheckAllPlayersReadyToStartGame()) Event(StartedGameEvent);
    }
}

/// <summary>Ends the wait for somebody who has closed their game. The chat knows at once who is there no more.</summary>
sealed class PartyMissDeserters(PartyService party, ChatClient chat, Clock clock) : FsmStateAction
{
    const float TimeBetweenCalls = 1;

    /// <summary>
    /// Since when somebody is missed. A chat that only connects anew is back by the next call; but the list of friends calls too, perhaps
    /// in the same moment.
    /// </summary>
    readonly Dictionary<string, float> _absentSince = [];
    float _now, _untilCall;

    public FsmEvent? DesertedEvent { get; set; }

    /// <summary>Who isn't in the room yet can only wait for the leader, who makes it.</summary>
    IEnumerable<string> Awaited =>
        from member in party.RecreatingRoomModel!.Players
        where !party.IsUserInParty(member.NickName) && (party.IsLocalPlayerInParty || member.IsLeader)
        select member.NickName;

    public override void OnEnter()
    {
        _absentSince.Clear();
        _untilCall = TimeBetweenCalls;
        chat.Reported += OnReport;
    }

    public override void OnUpdate()
    {
        _now += clock.Delta;
        if ((_untilCall -= clock.Delta) > 0) return;

        _untilCall = TimeBetweenCalls;
        foreach (var nickName in Awaited) chat.Send(new ChatRequest.SendPrivate(nickName, ChatConstants.PLAYER_STATE_CMD));
    }

    public override void OnExit() => chat.Reported -= OnReport;

    void OnReport(ChatReport report)
    {
        if (report is not ChatReport.Absent { User: var nickName } || !Awaited.Contains(nickName)) return;
        if (_absentSince.TryAdd(nickName, _now) || _now - _absentSince[nickName] < TimeBetweenCalls / 2) return;

        Log.Info($"#Party# {nickName} has closed the game, so there is no match.");
        party.NoteDeserter(nickName);
        Event(DesertedEvent);
    }
}

/// <summary>Limits its state to the time of one of the party's waits.</summary>
sealed class PartyTimeOut(RemoteMatchService matches, Clock clock) : FsmStateAction
{
    /// <summary>An invitation can overtake the making of its room, and the guest's place on the list.</summary>
    const float AdmissionSeconds = 3;

    float _timeElapsed;

    public enum Wait { Admission, Master, AllPlayers }

    public Wait For { get; set; }

    public FsmEvent? TimeOutEvent { get; set; }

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
    /// <summary>Nobody else is back.</summary>
    public FsmEvent? AloneEvent { get; set; }

    public override void OnEnter()
    {
        if (party.PlayersInRoomAmount <= 1)
        {
            Event(AloneEvent);
            return;
        }

        party.FinishedRoomRecreation(hasSucceeded: false);
        Finish();
    }
}
