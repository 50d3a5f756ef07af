using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.MatchView;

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
