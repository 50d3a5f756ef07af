using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Begins to count the time without a touch.
public sealed class TaskEnableInactivityCheck : Task
{
    [Inject] readonly RestartManager _restartManager = null!;

    protected override void DoStart()
    {
        _restartManager.IsInactivityCheckDisabled = false;
        Complete();
    }
}

/// Runs the restart list.
public sealed class TaskRestart : Task
{
    [Inject] readonly RestartManager _restartManager = null!;

    protected override void DoStart()
    {
        _restartManager.Restart();
        Complete();
    }
}

/// Runs the boot list again.
public sealed class TaskStartKernel : Task
{
    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart()
    {
        _kernel.StartTasks();
        Complete();
    }
}

/// Stops the boot list and the current scene's tasks.
public sealed class TaskStopKernel : Task
{
    [Inject] readonly Kernel _kernel = null!;

    protected override void DoStart()
    {
        _kernel.StopTasks();
        Complete();
    }
}
