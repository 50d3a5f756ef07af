using Gorvash.Engine;

namespace Gorvash.Client.MatchView;

public sealed class TaskSetStageLoaderContext : Task
{
    [Inject] readonly StageLoader loader = null!;

    protected override void DoStart()
    {
        loader.SetContext(Node.Scene!);
        Complete();
    }
}

public sealed class TaskLoadStage : Task
{
    [Inject] readonly StageLoader loader = null!;
    [Inject] readonly IStageSelectorService selector = null!;

    protected override void DoStart()
    {
        loader.LoadStage(selector.GetAvailableStageId());
        Complete();
    }
}

public sealed class TaskUnloadStage() : TaskWith<StageLoader>(loader => loader.Unload());
