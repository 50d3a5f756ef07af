using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>Prepares the match on the backend, as every client does. The backend tells the last one that all are ready.</summary>
sealed class WaitAllPlayersReady(
    RelayClientWrapper relay,
    RoomAgreement agreement,
    MatchmakingService matchmaking,
    MultiplayerClientService client,
    MultiplayerBotsService bots,
    RemoteMatchService matches,
    ITimeProvider time,
    Clock clock) : MultiplayerAction(relay)
{
    string[] _rivals = [];
    float _timeElapsed;

    /// <summary>True once the backend has answered this client with the seed. All others may be ready before that.</summary>
    bool _isPrepared;

    public FsmEvent? AllPlayersReadyEvent { get; set; }
    public FsmEvent? TimeOutEvent { get; set; }
    public FsmEvent? RequestErrorEvent { get; set; }

    /// <summary>Nobody else is there, not even bots.</summary>
    public FsmEvent? AloneEvent { get; set; }

    protected override void Begin()
    {
        _timeElapsed = 0;
        _isPrepared = false;
        Prepare();
    }

    public override void OnUpdate()
    {
        if (_isPrepared && agreement.ReadyPlayers is not null)
        {
            Log.Info("#Matchmaking# All players ready!!");
            Event(AllPlayersReadyEvent);
        }
        else if ((_timeElapsed += clock.Delta) > matches.GetMatchConfig().expirationTime)
        {
            Log.Warn($"#Matchmaking# Time out preparing match at time: {time.Time}");
            Event(TimeOutEvent);
        }
    }

    /// <summary>
    /// Prepares the match again when the players in the room have changed. Otherwise the backend
    /// would wait in vain for somebody who has left, or whose id it didn't get from this client.
    /// </summary>
    public override void OnRelayReport(RelayReport report)
    {
        if (agreement.ReadyPlayers is null && Relay.IsInRoom
            && (report is RelayReport.PlayerLeft || !_rivals.SequenceEqual(matchmaking.GetRivalIds()))) Prepare();
    }

    void Prepare()
    {
        // The backend isn't told of a match that somebody plays alone.
        if (matchmaking.PlayersInRoomCount < 2)
        {
            Event(AloneEvent);
            return;
        }

        _rivals = matchmaking.GetRivalIds();
        var freeSeats = bots.IsInParty ? 0 : matchmaking.NumberOfBots;
        if (_rivals.Length + freeSeats == 0) return;

        Log.Info($"#Matchmaking# Sending prepare battle request at time: {time.Time}");
        var onOk = WhileHere<MultiplayerMatchRemoteModel>(OnPrepared);
        matches.PrepareMatch(client.Hero.HeroId, _rivals, freeSeats, onOk, WhileHere<int>(OnError));
    }

    void OnPrepared(MultiplayerMatchRemoteModel match)
    {
        _isPrepared = true;
        if (match.readyToStart) matchmaking.SendEvent(eRelayEventCode.ALL_PLAYERS_READY);
    }

    void OnError(int code)
    {
        if (_isPrepared && agreement.ReadyPlayers is not null) return;

        Log.Warn($"#Matchmaking# Error on prepare match request message: {code}");
        Event(RequestErrorEvent);
    }
}
