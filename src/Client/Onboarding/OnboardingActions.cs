/*
 * Steps of an onboarding match: fill in the room and announce the start, run the local simulation,
 * and finish it. Each does its work at once in `Act`.
 */
using Gorvash.Client.Kernel;
using Gorvash.Sim;

namespace Gorvash.Client;

/// <summary>Chooses the stage of an onboarding match: the first arena of the player's league.</summary>
sealed class OnboardingLoadStage(MatchRoom room, MultiplayerClientService client, MultiplayerEventsEmitter emitter) : InstantAction
{
    protected override void Act()
    {
        // Seed and rating are set before the emitter is called, so that whatever reacts to it
        // finds them.
        room.Seed = 0;
        room.AverageElo = client.GetClientMatchmakingRating();
        emitter.OnGameStartLocked();
    }
}

sealed class OnboardingStartGame(SimWrapper sim, SimulationRunner runner, OnboardingService onboarding) : InstantAction
{
    protected override void Act()
    {
        Log.Info(" -- Task: Onboarding - StartGame");
        sim.StartSim(new(Seed: 0, eGameModeType.ONBOARDING, IsLocal: true));
        // Without a current match, or with one that names no wave, no wave is forced.
        if (onboarding.GetCurrentMatch()?.Wave is not { } wave) return;

        Log.Info($"#WAVE# TaskForceSetEnemyWave: Force an enemy wave {wave}.");
        // `Game` throws before the first session exists, so this has to follow `StartSim`.
        runner.Game.SendCommand(runner.Game.LocalPlayers[0], new Game_ForceSelectWave { Wave = wave });
    }
}

sealed class OnboardingFinishSimGame(SimWrapper sim) : InstantAction
{
    protected override void Act()
    {
        Log.Info(" -- Task: Onboarding - FinishSim");
        sim.FinishSim(disconnect: true);
    }
}
