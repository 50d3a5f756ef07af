using System.Diagnostics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>`CheckCompletedTaskInterval` is in seconds of game time. By default, completed tasks are looked for in every picture.</summary>
sealed record TaskManagerSettings(float CheckCompletedTaskInterval = 0.016f, bool EnableTaskLogs = false)
{
    public static TaskManagerSettings Default { get; } = new();
}

/// <summary>A task list has started. Times are `Uptime` seconds.</summary>
readonly record struct LoadingStartEvent(float StartTime) : IMessageBusEvent;

/// <summary>A task list's boot tasks are done, `Delta` seconds after its start.</summary>
readonly record struct LoadingEndEvent(float EndTime, float Delta, string Scene) : IMessageBusEvent;

/// <summary>A task or the building of a scene has failed. It never completes, and neither do the tasks that wait for it.</summary>
readonly record struct LoadingFailedEvent(string Step, Exception Error) : IMessageBusEvent;

/// <summary>Runs the tasks on its node and the active nodes below. All start together, and each waits for its dependencies.</summary>
public class TaskManager : Component
{
    [Inject(Optional = true)] readonly IMessageBus? _bus = null;
    [Inject(Optional = true)] readonly TaskManagerSettings? _settings = null;

    Task[] _tasks = [];

    /// <summary>Number of starts and stops. Tells `StartTasks` that one of the tasks has stopped or restarted this list.</summary>
    int _run;

    /// <summary>The tasks that the last start has found.</summary>
    public IReadOnlyList<Task> Tasks => _tasks;

    public float StartTime { get; private set; }

    /// <summary>Every boot task has completed since the last start.</summary>
    public bool BootCompleted { get; private set; }

    internal TaskManagerSettings Settings => _settings ?? TaskManagerSettings.Default;

    /// <summary>Creates a list on a new node, each task on a child named after its class. Add the result's `Node` to a scene.</summary>
    public static TaskManager Of(string name, params ReadOnlySpan<Task> tasks)
    {
        var list = new Node(name);
        foreach (var task in tasks) list.Add(new Node(task.GetType().Name) { task });
        return list.Add(new TaskManager());
    }

    public void StartTasks()
    {
        var thisRun = ++_run;
        StopRoutines();
        BootCompleted = false;
        StartTime = Uptime.Seconds;
        _bus?.Notify(new LoadingStartEvent(StartTime));

        _tasks = [.. Node.GetAllInChildren<Task>().Where(task => task.Node.ActiveInTree)];

        // Reset all tasks first. Otherwise a dependency that was completed in the last run would let a task start too early.
        foreach (var task in _tasks)
            if (task.IsCompleted) task.StopTask();

        foreach (var task in _tasks)
        {
            task.TaskManager = this;
            task.WaitDependencies();
            if (thisRun != _run || IsGone) return;
        }
        StartRoutine(WatchBootTasks());
    }

    public void StopTasks()
    {
        _run++;
        StopRoutines();
        foreach (var task in _tasks) task.StopTask();
    }

    /// <summary>Returns the progress of all boot tasks together, from 0 to 1.</summary>
    public float GetBootProgress()
    {
        var (progress, max) = (0f, 0f);
        foreach (var task in _tasks)
            if (task.IsBoot) (progress, max) = (progress + task.Progress, max + task.MaxProgress);

        return progress == 0 ? 0 : progress / max;
    }

    internal void ReportFailure(Task task, Exception error) => _bus?.Notify(new LoadingFailedEvent(task.ToString(), error));

    protected virtual void OnBootTasksCompleted() { }

    IEnumerator<Wait> WatchBootTasks()
    {
        do yield return Wait.Seconds(Settings.CheckCompletedTaskInterval);
        while (Array.Exists(_tasks, static task => task.IsBoot && !task.IsCompleted));

        BootCompleted = true;
        _bus?.Notify(new LoadingEndEvent(Uptime.Seconds, Uptime.Seconds - StartTime, Tree.ActiveScene.Name));
        OnBootTasksCompleted();
    }
}

/// <summary>Real time since the first task ran. Unlike the tree's clock it also moves within a picture, so it can time a step.</summary>
static class Uptime
{
    static readonly Stopwatch Watch = Stopwatch.StartNew();

    public static float Seconds => (float)Watch.Elapsed.TotalSeconds;
}
