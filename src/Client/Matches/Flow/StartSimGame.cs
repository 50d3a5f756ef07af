using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Starts the match. The room's master starts it on the backend and then raises an event, on which every client
/// starts its simulation. The action lasts as long as the match, and sends `BrokenOffEvent` if that breaks off.
/// </summary>
class StartSimGame(
    RelayClientWrapper relay,
    RoomAgreement agreement,
    MatchmakingService matchmaking,
    MultiplayerBotsService bots,
    RemoteMatchService matches,
    SimWrapper sim,
    Clock clock) : MultiplayerAction(relay)
{
    /// <summary>Seconds to wait for the master: 5 to load the match, after the time in which the relay notices a lost master.</summary>
    static readonly float START_MATCH_TIMEOUT = 5 + (float)RelayProtocol.ShortSilence.TotalSeconds;

    float _timeElapsed;
    bool _matchOngoing;

    /// <summary>
    /// Seconds for the backend's answer and the event that follows it. On a very slow line, the master itself would otherwise give up each
    /// time, and search for ever.
    /// </summary>
    float SecondsUnderway => 2 * (float)Relay.RoundTrip.TotalSeconds;

    public FsmEvent? TimeOutEvent { get; set; }
    public FsmEvent? RequestErrorEvent { get; set; }
    public FsmEvent? BrokenOffEvent { get; set; }

    protected override void Begin()
    {
        ((MatchMachine)Machine).IsSimStartFlagActive = true;
        _timeElapsed = 0;
        _matchOngoing = false;

        if (agreement.Seats is not null || matchmaking.PlayersInRoomCount < 2) Start();
        else AskBackend();
    }

    public override void OnUpdate()
    {
        if (_matchOngoing)
        {
            if (sim.End is not null) Event(BrokenOffEvent);
        }
        else if (agreement.Seats is not null) Start();
        else if (agreement.HasFailedToStart)
        {
            Log.Warn("#Matchmaking# Error starting match");
            Event(RequestErrorEvent);
        }
        else if ((_timeElapsed += clock.Delta) > START_MATCH_TIMEOUT + SecondsUnderway)
        {
            Log.Warn("#Matchmaking# Time out starting match");
            Event(TimeOutEvent);
        }
    }

    public override void OnRelayReport(RelayReport report)
    {
        if (report is not RelayReport.MasterSwitched || _matchOngoing || agreement.Seats is not null) return;

        _timeElapsed = 0;
        AskBackend();
    }

    protected virtual void StartSim(int seed) => sim.StartSim(new StartSimModel(seed));

    void AskBackend()
    {
        if (!Relay.IsMasterClient) return;

        matches.StartMatch(
            isFriendly: bots.IsInParty,
            WhileHere<MultiplayerMatchRemoteModel>(_ => matchmaking.SendEvent(eRelayEventCode.BATTLE_START)),
            WhileHere<int>(code =>
            {
                Log.Warn($"#Matchmaking# Error on start match request message: {code}");
                matchmaking.SendEvent(eRelayEventCode.BATTLE_START_ERROR);
            }));
    }

    void Start()
    {
        Log.Info("#Matchmaking# Match started!!");
        _matchOngoing = true;
        try
        {
            StartSim(matches.GetSeed());
        }
        catch (Exception error)
        {
            // Without this event, broken content would leave the player in an empty arena.
            Log.Error("#Matchmaking# The match cannot be set up", error);
            Event(RequestErrorEvent);
        }
    }
}
