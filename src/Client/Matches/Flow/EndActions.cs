using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Lockstep;

namespace Gorvash.Client;

/// <summary>Finishes whatever the answer is, so that no screen waits for ever.</summary>
sealed class SendMatchResult(
    RelayClientWrapper relay,
    SimWrapper sim,
    RemoteMatchService matches,
    IMultiplayerMatchService results,
    MultiplayerEventsEmitter emitter) : MultiplayerAction(relay)
{
    MatchMachine Match => (MatchMachine)Machine;

    protected override void Begin()
    {
        Match.IsMatchmakingStartFlagActive = false;
        Match.IsLastMatchResultReceivedActive = false;
        var done = WhileHere<string>(Done);
        if (sim is { CurrentPlayersAmount: > 1, End: null } && results.Outcome is { } outcome)
        {
            matches.EndMatch(
                outcome,
                onOk: () => done("Match ended successfully!!"),
                onError: code => done($"Error on end match request message: {code}"));
            return;
        }

        matches.ForgetResult();
        done("No need to send end match to remote. Finishing.");
    }

    void Done(string how)
    {
        Log.Info("#Matchmaking# " + how);
        Match.IsLastMatchResultReceivedActive = true;
        Match.IsResultUnderway = false;
        emitter.OnMatchEndResultsReady();
        Finish();
    }
}

/// <summary>Keeps a player whose match is over in the room until the ranking is closed or final, so that all see the same result.</summary>
sealed class WatchOthers(RelayClientWrapper relay, SimWrapper sim) : FsmStateAction
{
    public override void OnEnter() { }

    public override void OnUpdate()
    {
        if (!((MatchMachine)Machine).IsRankingOpen || !relay.IsInRoom || sim is { End: not null } or { IsDecided: true }) Finish();
    }
}

sealed class ForfeitMatch(RelayClientWrapper relay, RemoteMatchService matches) : MultiplayerAction(relay)
{
    protected override void Begin()
    {
        var done = WhileHere<bool>(_ => Finish());
        matches.ForfeitMatch(() => done(true));

        // While the connection is interrupted, no answer can arrive. The server notices by itself who doesn't come back.
        if (Relay.IsReconnecting) Finish();
    }
}

sealed class FinishSimGame(SimWrapper sim) : FsmStateAction
{
    public override void OnEnter()
    {
        sim.FinishSim(disconnect: true);
        Finish();
    }
}

/// <summary>Takes down whatever there is of a match: simulation, connection and scene.</summary>
sealed class ResetMatchmakingState(SimWrapper sim, IGameplaySceneLoader scenes, MultiplayerMachine machine) : FsmStateAction
{
    public override void OnEnter()
    {
        machine.IsSimStartFlagActive = false;
        machine.IsMatchmakingStartFlagActive = false;
        if (scenes.IsGameplaySceneLoaded) scenes.UnloadGameplayScene();
        sim.FinishSim(disconnect: true);
        Finish();
    }
}

/// <summary>Announces that the search starts again, after `ResetMatchmakingState` has left a room whose players didn't respond.</summary>
sealed class SearchAnew(MultiplayerEventsEmitter emitter) : FsmStateAction
{
    public override void OnEnter()
    {
        emitter.OnSearchBegunAnew();
        Finish();
    }
}

sealed class CancelMatchmaking(MultiplayerEventsEmitter emitter) : FsmStateAction
{
    public override void OnEnter()
    {
        emitter.OnCancelMatchmaking();
        Finish();
    }
}

sealed class ReturnToLobby(MultiplayerEventsEmitter emitter) : FsmStateAction
{
    public override void OnEnter()
    {
        emitter.OnMatchAborted();
        Finish();
    }
}

/// <summary>Says what has gone wrong. The popup's button restarts the client.</summary>
sealed class ForceShowRestart(
    ServerTrouble trouble,
    Texts texts,
    RelayClientWrapper relay,
    SimWrapper sim,
    MultiplayerMachine machine,
    MultiplayerEventsEmitter emitter) : FsmStateAction
{
    /// <summary>The match itself has broken off, and not the connection or a call.</summary>
    public bool BrokenOff { get; set; }

    public override void OnEnter()
    {
        emitter.OnMatchAborted();

        // If a call has failed, that was reported already, with a better explanation.
        if (trouble.Current.CurrentValue is null)
        {
            var title = IsHostGone ? "UI_MATCH_STOPPED_TITLE" : WasInMatch ? "UI_SIM_CONNECTION_ERROR_TITLE" : "UI_SIM_START_ERROR_TITLE";
            var isOver = WasInMatch && relay.Failure != DisconnectCause.SignedInElsewhere;
            trouble.Report(ErrorCodes.ConnectionError, title, texts.Get(Explanation(), relay.FailedPort), isOver);
        }

        Finish();
    }

    /// <summary>False if the search failed, or the match couldn't be started.</summary>
    bool WasInMatch => BrokenOff || machine.HasLostMatch;

    bool IsHostGone => machine.HasLostMatch && relay.Failure == DisconnectCause.ServerStopped;

    string Explanation() => (relay.Failure, BrokenOff ? sim.End : null) switch
    {
        (DisconnectCause.Unreachable, _) => "UI_RELAY_UNREACHABLE_ERROR",
        (DisconnectCause.ServerStopped, _) => IsHostGone ? "UI_MATCH_STOPPED" : "UI_RELAY_STOPPED_ERROR",
        (DisconnectCause.SignedInElsewhere, _) => "UI_ANOTHER_DEVICE_ERROR",
        (_, MatchEnd.OtherContent) => "UI_SIM_OTHER_CONTENT_ERROR",
        (_, MatchEnd.TooLate or MatchEnd.NeverReady or MatchEnd.Silent) => "UI_SIM_LEFT_BEHIND_ERROR",
        (_, MatchEnd.Diverged) => "UI_SIM_DIVERGED_ERROR",
        (_, MatchEnd.Void or MatchEnd.Failed) => "UI_SIM_VOID_ERROR",
        (null, null) => "UI_SIM_START_ERROR",
        _ => "UI_SIM_CONNECTION_ERROR",
    };
}

/// <summary>The machine is free for the next match.</summary>
sealed class FreeMachine(MultiplayerMachine machine) : FsmStateAction
{
    public override void OnEnter() => machine.FinishSim();
}
