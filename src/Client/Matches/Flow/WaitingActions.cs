using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Waits until the room is full or the time is up. All clients measure the time, but only the master decides whether bots
/// join, and the others follow its event. If no event comes, the master isn't responding, and `NoDecisionEvent` is sent.
/// </summary>
sealed class WaitRoomFull(RelayClientWrapper relay, MatchmakingService matchmaking, Clock clock) : MultiplayerAction(relay)
{
    /// <summary>Seconds to wait for the master. By then the relay has replaced a master that doesn't respond.</summary>
    public const float PatienceWithMaster = 7;

    float _timeElapsed, _timeOverdue;

    public FsmEvent? AllPlayersEvent { get; set; }
    public FsmEvent? TimeOutEvent { get; set; }
    public FsmEvent? FillWithBotsEvent { get; set; }
    public FsmEvent? NoDecisionEvent { get; set; }

    protected override void Begin()
    {
        matchmaking.SetGameConfigForBots(false);
        (_timeElapsed, _timeOverdue) = (0, 0);
    }

    public override void OnUpdate()
    {
        if (matchmaking.IsRoomFull && matchmaking.AllPlayersInRoomReady) Event(AllPlayersEvent);
        else KeepTime();
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.EventRaised raised) Follow((eRelayEventCode)raised.Code, "client");
        if (report is not RelayReport.PlayerEntered) return;

        _timeElapsed = MathF.Max(_timeElapsed - matchmaking.Settings.timeToAddOnPlayerJoin, 0);
        if (Relay.IsMasterClient) Note("Time added by master!!");
    }

    void KeepTime()
    {
        _timeElapsed += clock.Delta;
        var hasTimedOut = _timeElapsed >= matchmaking.Settings.timeOut;
        var fills = matchmaking.ShouldFillWithBots(_timeElapsed, hasTimedOut);
        if (!fills && !hasTimedOut) return;

        if (Relay.IsMasterClient) Decide(fills, hasTimedOut);
        else if ((_timeOverdue += clock.Delta) > PatienceWithMaster) Event(NoDecisionEvent);
    }

    void Decide(bool fills, bool hasTimedOut)
    {
        var decision = fills ? eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS : eRelayEventCode.WAIT_ROOM_TIME_OUT;
        Log.Info($"#MATCHMAKING TIMER# time elapsed {_timeElapsed} should fill with bots {fills} timeout {hasTimedOut}");
        matchmaking.SendEvent(decision);
        Follow(decision, "master");
    }

    void Follow(eRelayEventCode decision, string role)
    {
        switch (decision)
        {
            case eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS:
                Note($"Fill with bots {role}!!");
                matchmaking.SetGameConfigForBots(true);
                Event(FillWithBotsEvent);
                break;
            case eRelayEventCode.WAIT_ROOM_TIME_OUT:
                Note($"Time out {role}!!");
                Event(TimeOutEvent);
                break;
            case eRelayEventCode.BATTLE_START:
                Note("Master forced start!!");
                Event(AllPlayersEvent);
                break;
        }
    }

    static void Note(string news) => Log.Info($"<color=yellow>#Matchmaking# {news}</color>");
}

sealed class WaitAnyPlayer(MatchmakingService matchmaking) : FsmStateAction
{
    public FsmEvent? PlayerJoinedEvent { get; set; }

    public override void OnEnter() { }

    public override void OnUpdate()
    {
        if (matchmaking is { PlayersInRoomCount: > 1, AllPlayersInRoomReady: true }) Event(PlayerJoinedEvent);
    }
}

/// <summary>Despite the name, it says yes from two players on.</summary>
sealed class IsThereMoreThanTwoPlayers(MatchmakingService matchmaking) : FsmStateAction
{
    public FsmEvent? YesEvent { get; set; }
    public FsmEvent? NoEvent { get; set; }

    public override void OnEnter() => Event(matchmaking is { PlayersInRoomCount: > 1, AllPlayersInRoomReady: true } ? YesEvent : NoEvent);
}

/// <summary>Hides the room, so that nobody else can find it. Finishes once it is hidden.</summary>
sealed class SetRoomInvisible(RelayClientWrapper relay, MultiplayerEventsEmitter emitter, Clock clock) : MultiplayerAction(relay)
{
    float _timeElapsed;

    public FsmEvent? TimeOutEvent { get; set; }

    protected override void Begin()
    {
        _timeElapsed = 0;
        emitter.OnGameStartLocked();
        Hide();
    }

    /// <summary>Sends `TimeOutEvent` if the master doesn't hide the room. The others can't cancel any more, and would be stuck.</summary>
    public override void OnUpdate()
    {
        if (Relay is { IsMasterClient: false, IsReconnecting: false }) _timeElapsed += clock.Delta;
        if (_timeElapsed > WaitRoomFull.PatienceWithMaster) Event(TimeOutEvent);
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.MasterSwitched) _timeElapsed = 0;
        if (report is RelayReport.RoomPropertiesChanged or RelayReport.MasterSwitched) Hide();
    }

    /// <summary>Finishes if the room is hidden. Otherwise hides it if this client is the master; the other clients wait.</summary>
    void Hide()
    {
        if (Relay.Room is not { IsVisible: true }) Finish();
        else if (Relay.IsMasterClient) Relay.Send(new RelayRequest.SetRoomVisible(false));
    }
}

/// <summary>
/// Repeats the master's decision about bots once the room is hidden, for
/// players who joined after it was first sent. A new master repeats it too.
/// </summary>
sealed class RepeatRoomDecision(
    RelayClientWrapper relay, MatchmakingService matchmaking, MultiplayerBotsService bots, RoomAgreement agreement)
    : MultiplayerAction(relay)
{
    protected override void Begin() => Repeat();

    public override void OnRelayReport(RelayReport report)
    {
        if (report is RelayReport.MasterSwitched) Repeat();
    }

    void Repeat()
    {
        if (!Relay.IsMasterClient) return;

        var fills = bots.IsFilling || agreement.FillsWithBots;
        matchmaking.SendEvent(fills ? eRelayEventCode.WAIT_ROOM_FILL_WITH_BOTS : eRelayEventCode.WAIT_ROOM_TIME_OUT);
    }
}
