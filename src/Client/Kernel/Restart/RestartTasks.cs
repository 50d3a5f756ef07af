using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Begins to count the time without a touch.
public sealed class TaskEnableInactivityCheck : Task
{
    [Inject] readonly RestartManager restartManager = null!;

    protected override void DoStart()
    {
        restartManager.IsInactivityCheckDisabled = false;
        Complete();
    }
}

/// Runs the restart list.
public sealed class TaskRestart : Task
{
    [Inject] readonly RestartManager restartManager = null!;

    protected override void DoStart()
    {
        restartManager.Restart();
        Complete();
    }
}

/// Runs the boot list again.
public sealed class TaskStartKernel : Task
{
    [Inject] readonly Kernel kernel = null!;

    protected override void DoStart()
    {
        kernel.StartTasks();
        Complete();
    }
}

/// Stops the boot list and the current scene's tasks.
public sealed class TaskStopKernel : Task
{
    [Inject] readonly Kernel kernel = null!;

    protected override void DoStart()
    {
        kernel.StopTasks();
        Complete();
    }
}
