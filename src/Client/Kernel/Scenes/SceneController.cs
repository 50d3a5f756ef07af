using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>Holds what a scene does when it is entered and when it is left.</summary>
public sealed class SceneController(TaskManager? enterTasks, TaskManager? exitTasks) : Component
{
    /// <summary>Creates a node with a controller, and its two task lists below.</summary>
    public static Node Template(string name, Task[]? enter = null, Task[]? exit = null)
    {
        var node = new Node(name);
        node.Add(new SceneController(List("EnterTasks", enter), List("ExitTasks", exit)));
        return node;

        TaskManager? List(string listName, Task[]? tasks) =>
            tasks is null ? null : node.Add(TaskManager.Of(listName, tasks).Node).Require<TaskManager>();
    }

    public void Enter() => Start(enterTasks);

    public void Exit() => Start(exitTasks);

    public IEnumerator<Wait> EnterAndWait() => StartAndWait(enterTasks);

    public IEnumerator<Wait> ExitAndWait() => StartAndWait(exitTasks);

    public void StopTasks()
    {
        enterTasks?.StopTasks();
        exitTasks?.StopTasks();
    }

    void Start(TaskManager? list)
    {
        StopTasks();
        list?.StartTasks();
    }

    /// <summary>Starts a list and waits until it is done, or is destroyed, because a list may unload its own scene.</summary>
    IEnumerator<Wait> StartAndWait(TaskManager? list)
    {
        Start(list);
        while (list.IsAlive() && !list.BootCompleted) yield return Wait.Frame;
    }
}
