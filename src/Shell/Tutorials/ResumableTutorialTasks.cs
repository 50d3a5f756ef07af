/*
 * Makes a chain of tasks wait for a tutorial, completing at once if it can't be enabled; a second
 * task stops such tutorials in the tree's scenes.
 */
using Gorvash.Client.Kernel;

namespace Gorvash.Workshop;

/// Holds up the tasks after it until the tutorial is over.
sealed class TaskInitTutorial(ResumableTutorial tutorial) : Task
{
    public void StopTutorial() => tutorial.Disable();

    protected override void DoStart()
    {
        if (!tutorial.CanBeEnabled)
        {
            Complete();
            return;
        }

        // Set before enabling, so the callback is already there should the tutorial finish
        // immediately.
        tutorial.FinishCallback = Complete;
        tutorial.Enable();
    }
}

sealed class TaskStopAllTutorials : Task
{
    protected override void DoStart()
    {
        foreach (var task in Tree.Scenes.SelectMany(scene => scene.Root.GetAllInChildren<TaskInitTutorial>())) task.StopTutorial();
        Complete();
    }
}
