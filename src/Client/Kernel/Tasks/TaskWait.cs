using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Lets some game time pass.
public sealed class TaskWait(float secondsToWait) : Task
{
    protected override void DoStart() => StartRoutine(Pause());

    IEnumerator<Wait> Pause()
    {
        yield return Wait.Seconds(secondsToWait);
        Complete();
    }
}
