using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Begins to count the time without a touch.
sealed class TaskEnableInactivityCheck : Task
{
    [Inject] readonly RestartManager _restartManager = null!;

    protected override void DoStart()
    {
        _restartManager.IsInactivityCheckDisabled = false;
        Complete();
    }
}

/// Runs the restart list.
sealed class TaskRestart : Task
{
    [Inject] readonly RestartManager _restartManager = null!;

    protected override void DoStart()
    {
        _restartManager.Restart();
        Complete();
    }
}

/// Runs the boot list again.
sealed class TaskStartKernel : Task
{
    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart()
    {
        _kernel.StartTasks();
        Complete();
    }
}

/// Stops the boot list and the current scene's tasks.
sealed class TaskStopKernel : Task
{
    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart()
    {
        _kernel.StopTasks();
        Complete();
    }
}
