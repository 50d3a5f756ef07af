using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Creates the party's next room under the same name. Retries until all have left the old room, which frees the name.</summary>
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

/// <summary>Stops waiting for members who have closed their game or lost their line. The chat server soon knows who is gone.</summary>
sealed class PartyMissDeserters(PartyService party, ChatClient chat, Clock clock) : FsmStateAction
{
    const float TimeBetweenCalls = 1;

    /// <summary>
    /// Time at which each member was first reported absent, by unique name. Only another report some time later counts, since by
    /// then a chat that merely reconnects is back. Reports at the same moment can come from questions by `FriendsService`.
    /// </summary>
    readonly Dictionary<string, float> _absentSince = [];
    float _now, _untilCall;

    public FsmEvent? DesertedEvent { get; set; }

    /// <summary>Unique names of the members to wait for. Outside the new room that is only the leader, who has to create it.</summary>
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
        if (report is not ChatReport.Absent(var nickName, var hasLostTouch) || !Awaited.Contains(nickName)) return;
        if (_absentSince.TryAdd(nickName, _now) || _now - _absentSince[nickName] < TimeBetweenCalls / 2) return;

        Log.Info($"#Party# {nickName} {(hasLostTouch ? "has lost touch" : "has closed the game")}, so there is no match.");
        if (!hasLostTouch) party.NoteDeserter(nickName);
        Event(DesertedEvent);
    }
}

/// <summary>Sends `TimeOutEvent` when the kind of wait named by `For` has taken too long.</summary>
sealed class PartyTimeOut(RemoteMatchService matches, Clock clock) : FsmStateAction
{
    /// <summary>Seconds to keep trying, since an invitation can arrive before its room exists or the relay knows the guest.</summary>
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
    /// <summary>Sent if no other member has reached the new room.</summary>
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
