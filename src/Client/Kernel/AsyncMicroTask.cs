using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Runs its actions, the error action too, on a thread of its own.
sealed class AsyncMicroTask(Action taskToRun, Action<Exception>? taskOnError = null) : MicroTask(taskToRun, taskOnError)
{
    public override void Run() => new Thread(Work) { IsBackground = true, Name = nameof(AsyncMicroTask) }.Start();

    void Work()
    {
        try
        {
            base.Run();
        }
        catch (Exception error)
        {
            // There is no caller on this thread: whatever escaped here would end the process.
            Log.Error("A background task failed", error);
        }
    }
}
