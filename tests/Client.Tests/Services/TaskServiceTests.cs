/*
 * Checks that StopAllTasks ends the tasks of one TaskService and leaves those of another alone.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Services;

public class TaskServiceTests
{
    [Fact]
    public void Stopping_all_tasks_leaves_another_services_running()
    {
        // A new instance per resolve is what makes the two services distinct.
        using var tree = new NodeTree(install: builder => builder.RegisterOnNode<TaskService>().InstancePerDependency());
        var (one, other) = (tree.Main.Scope.Resolve<TaskService>(), tree.Main.Scope.Resolve<TaskService>());
        var endless = one.StartTask(Endless());
        // Belongs to the other service but waits for a task of the first; stopping that one must
        // release it.
        var waiting = other.StartTask(one.StartAndWait(Endless()));
        var untouched = other.StartTask(Endless());

        one.StopAllTasks();
        tree.Step(0.1f);

        Assert.Equal([true, true, false], [endless.IsDone, waiting.IsDone, untouched.IsDone]);

        static IEnumerator<Wait> Endless()
        {
            yield return Wait.Until(() => false);
        }
    }
}
