using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Sim;

namespace Gorvash.MatchView;

sealed class TaskGameplayInitialize() : TaskWith<GameplaySystem>(system => system.Initialize());

sealed class TaskGameplaySendPlayerReadyCommand() : TaskWith<GameplaySystem>(system => system.SendReadyCommand());

sealed class TaskGameplayResume() : TaskWith<GameplaySystem>(system => system.Resume());

sealed class TaskGameplayDispose() : TaskWith<GameplaySystem>(system => system.Dispose());

sealed class TaskEnableCamera() : TaskWith<GameplayUISystem>(hud => hud.EnableUI());

sealed class TaskDisableCamera() : TaskWith<GameplayUISystem>(hud => hud.DisableCamera());

sealed class TaskSetStageLoaderContext : Task
{
    [Inject] readonly StageLoader _loader = null!;

    protected override void DoStart()
    {
        _loader.SetContext(Node.Scene!);
        Complete();
    }
}

sealed class TaskLoadStage : Task
{
    [Inject] readonly StageLoader _loader = null!;
    [Inject] readonly IStageSelectorService _selector = null!;

    protected override void DoStart()
    {
        _loader.LoadStage(_selector.GetAvailableStageId());
        Complete();
    }
}

sealed class TaskUnloadStage() : TaskWith<StageLoader>(loader => loader.Unload());

/// <summary>A task that checks the match in each picture, and completes when `IsThere` is true. It has no time limit.</summary>
abstract class TaskWaitForMatch : Task
{
    [Inject] protected readonly SimulationRunner Runner = null!;

    protected abstract bool IsThere { get; }

    protected override void DoStart() => StartRoutine(Watch());

    IEnumerator<Wait> Watch()
    {
        yield return Wait.Until(() => Runner.IsSimRunning && IsThere);
        Complete();
    }
}

sealed class TaskWaitSimStarted : TaskWaitForMatch
{
    protected override bool IsThere => Runner.Game.LocalPlayers.Count > 0;
}

sealed class TaskWaitCharacterCreated : TaskWaitForMatch
{
    protected override bool IsThere => Runner.GetOwnCharacterEntityRef().IsValid;
}

sealed class TaskWaitBotsInstantiated : TaskWaitForMatch
{
    [Inject] readonly IGameplayBotsService _bots = null!;

    protected override void DoStart()
    {
        Log.Info($"#Bots# Current game need bots? : {_bots.NeedBots}");
        base.DoStart();
    }

    protected override bool IsThere => !_bots.NeedBots
        || Enumerable.Range(_bots.FirstBotIndex, _bots.BotsAmount).All(bot => Runner.GetBotCharacterEntityRef(bot).IsValid)
        || Runner.CurrentVerifiedFrame.Global.ExpectedPlayerCount == Runner.CurrentVerifiedFrame.Global.ReadyPlayersNumber;
}
