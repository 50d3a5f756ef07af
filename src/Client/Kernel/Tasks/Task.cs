using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>A step of a task list. Waits for its dependencies, works for any number of pictures, and then calls `Complete`.</summary>
public class Task : Component
{
    readonly List<Task> _dependencies = [];

    public IReadOnlyList<Task> Dependencies => _dependencies;

    /// <summary>The list counts as done once all of its boot tasks are.</summary>
    public bool IsBoot { get; set; } = true;

    /// <summary>Later starts complete at once, without the work.</summary>
    public bool DontRunAgain { get; set; }

    /// <summary>From 0, while waiting, to 1.</summary>
    public float Progress { get; protected set; }

    /// <summary>The task's weight in its list's progress.</summary>
    public float MaxProgress { get; init; } = 1;

    public bool IsCompleted { get; private set; }

    /// <summary>When the work last began, in `Uptime` seconds.</summary>
    public float StartTime { get; private set; }

    /// <summary>How long the last completed run has taken, in seconds.</summary>
    public float Duration { get; private set; }

    /// <summary>The manager that last started this task.</summary>
    public TaskManager? TaskManager { get; internal set; }

    TaskManagerSettings Settings => TaskManager?.Settings ?? TaskManagerSettings.Default;

    /// <summary>Adds dependencies, and returns this task. For use where a list of tasks is created.</summary>
    public Task After(params ReadOnlySpan<Task> others)
    {
        _dependencies.AddRange(others);
        return this;
    }

    public bool HasDependency(Task task) => _dependencies.Contains(task);

    public bool AddDependency(Task task)
    {
        if (HasDependency(task))
        {
            Log.Warn($"#Tasks Editor# Task {this} already depends on {task}. Ignoring dependency addition");
            return false;
        }

        _dependencies.Add(task);
        Log.Info($"#Tasks# Task {this} now depends on {task}");
        return true;
    }

    public bool RemoveDependency(Task task)
    {
        var removed = _dependencies.Remove(task);
        if (removed) Log.Info($"#Tasks# Task {this} no longer depends on {task}");
        else Log.Warn($"#Tasks Editor# Task {this} does not depend on {task}. Ignoring remove.");
        return removed;
    }

    /// <summary>Stops the task, and restarts it once its dependencies are done. If they already are, that happens in this call.</summary>
    public void WaitDependencies()
    {
        Trace($"Task {this} is now waiting for its dependencies to complete.");
        StopTask();
        StartRoutine(StartWhenReady());
    }

    public void TryStart()
    {
        StartTime = Uptime.Seconds;
        Trace($"{this} started at {StartTime}");
        if (DontRunAgain) Complete();
        else DoStart();
    }

    /// <summary>
    /// Runs steps of this task. If they throw an exception, reports it on the bus, because otherwise the list would wait without any
    /// message. `DoStart` runs in such a routine too.
    /// </summary>
    public sealed override Routine StartRoutine(IEnumerator<Wait> steps, Action<Exception>? onFailure = null) =>
        base.StartRoutine(steps, onFailure ?? (error => TaskManager?.ReportFailure(this, error)));

    public virtual void Complete()
    {
        Progress = 1;
        IsCompleted = true;
        Duration = Uptime.Seconds - StartTime;
        Trace($"{this} completed. Start: {StartTime} Duration:{Duration} IsBoot: {IsBoot} "
            + $"Total duration: {Uptime.Seconds - TaskManager?.StartTime}");
    }

    public void StopTask()
    {
        Progress = 0;
        IsCompleted = false;
        StopRoutines();
        DoStop();
    }

    public override string ToString() => Node.Name;

    protected virtual void DoStart() => Complete();

    /// <summary>Releases what `DoStart` has taken. Also called before every start, including the first.</summary>
    protected virtual void DoStop() { }

    IEnumerator<Wait> StartWhenReady()
    {
        Task? reported = null;
        while (_dependencies.Find(static dependency => !dependency.IsCompleted) is { } unfinished)
        {
            if (Settings.EnableTaskLogs && reported != unfinished)
            {
                reported = unfinished;
                Trace($"Task {unfinished} has not yet finished, and is a dependency for task {this}");
                Trace($"Task {this} can't start because some dependencies have not completed.");
            }
            yield return Wait.Seconds(Settings.CheckCompletedTaskInterval);
        }

        Trace($"Dependencies for task {this} have completed and now can start.");
        TryStart();
    }

    void Trace(string line)
    {
        if (Settings.EnableTaskLogs) Log.Info("#Tasks# " + line);
    }
}

/// <summary>A task that does one thing with one service of its scene, and completes at once.</summary>
public abstract class TaskWith<TService>(Action<TService> work) : Task where TService : class
{
    [Inject] readonly TService _service = null!;

    protected override void DoStart()
    {
        work(_service);
        Complete();
    }
}
