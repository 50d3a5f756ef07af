using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Starts a party's match. It needs two players, since it has no bots. Other members can see who is playing.</summary>
sealed class PartyStartSimGame(
    RelayClientWrapper relay,
    RoomAgreement agreement,
    MatchmakingService matchmaking,
    MultiplayerBotsService bots,
    RemoteMatchService matches,
    SimWrapper sim,
    Clock clock,
    PartyService party) : StartSimGame(relay, agreement, matchmaking, bots, matches, sim, clock)
{
    readonly RoomAgreement _agreement = agreement;

    public FsmEvent? NotEnoughPlayersEvent { get; set; }

    protected override void StartSim(int seed)
    {
        if (_agreement.Seats is not { Count: > 1 })
        {
            Event(NotEnoughPlayersEvent);
            return;
        }

        party.SetLocalPlayerIsPlaying(true);
        base.StartSim(seed);
    }
}

/// <summary>Gives up the seat, and stays in the room.</summary>
sealed class PartyFinishSimGame(SimWrapper sim, PartyService party) : FsmStateAction
{
    public override void OnEnter()
    {
        sim.FinishSim(disconnect: false);
        if (party.IsLocalPlayerInParty) party.SetLocalPlayerIsPlaying(false);
        Finish();
    }
}

/// <summary>Takes the player from a match that is off back to the lobby.</summary>
sealed class ResetPartyMultiplayerState(
    PartyMultiplayerMachine machine,
    RelayClientWrapper relay,
    IGameplaySceneLoader scenes,
    MultiplayerEventsEmitter emitter,
    MissedMatchService missed,
    IMessageBus bus) : FsmStateAction
{
    public PartyTrouble? Trouble { get; set; }

    public override void OnEnter()
    {
        Log.Info("#Party# Reset Party Multiplayer State");
        var isStopped = machine.IsSimStartFlagActive && relay.Failure == DisconnectCause.ServerStopped;
        if (machine.IsSimStartFlagActive && Trouble == PartyTrouble.Lost && !isStopped) missed.AwaitResult();
        machine.Abandon();
        if (scenes.IsGameplaySceneLoaded) scenes.UnloadGameplayScene();
        emitter.OnMatchAborted();
        if (Trouble is { } trouble) bus.Notify(new PartyTroubleEvent(isStopped ? PartyTrouble.MatchStopped : trouble));
        Finish();
    }
}
