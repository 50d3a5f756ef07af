using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Runs routines for services that aren't components. Each gets its own instance, so `StopAllTasks` stops no others.</summary>
public sealed class TaskService : Component
{
    public Routine StartTask(IEnumerator<Wait> steps) => StartRoutine(steps);

    /// <summary>For use inside another routine, which goes on when these steps have ended or were stopped.</summary>
    public IEnumerator<Wait> StartAndWait(IEnumerator<Wait> steps)
    {
        yield return Wait.For(StartRoutine(steps));
    }

    public void StopTask(Routine task) => task.Stop();

    public void StopAllTasks() => StopRoutines();
}
