/*
 * Completes once a routine has waited the given time, so tasks that depend on it start later.
 */
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>Lets some game time pass.</summary>
public sealed class TaskWait(float secondsToWait) : Task
{
    protected override void DoStart() => StartRoutine(Pause());

    IEnumerator<Wait> Pause()
    {
        yield return Wait.Seconds(secondsToWait);
        Complete();
    }
}
