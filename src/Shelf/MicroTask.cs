using Gorvash.Engine;

namespace Gorvash.Shelf;

/// <summary>One-off work outside any task list, with follow-ups.</summary>
public interface Promise
{
    Promise Then(Action action);

    void Run();
}

/// <summary>Runs its action and then the follow-ups, once, inside `Run`. Without an error action a failure goes to the caller.</summary>
public class MicroTask(Action? taskToRun, Action<Exception>? taskOnError = null) : Promise, IDisposable
{
    protected Action<Exception>? OnError { get; private set; } =
        taskOnError ?? (error => throw new InvalidOperationException("task failed", error));

    public virtual Promise Then(Action action)
    {
        taskToRun += action;
        return this;
    }

    public virtual void Run()
    {
        try
        {
            taskToRun?.Invoke();
        }
        catch (Exception error)
        {
            OnError?.Invoke(error);
        }
        Dispose();
    }

    public virtual void Dispose() => (taskToRun, OnError) = (null, null);
}

/// <summary>Runs its actions, the error action too, on a thread of its own.</summary>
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

/// <summary>
/// Runs a routine on a component. The routine reports failure through the action it is given, or by throwing;
/// the follow-ups are then left out.
/// </summary>
public sealed class CoroutineMicroTask(
    Component? owner,
    Func<Action<Exception>, IEnumerator<Wait>> makeRoutine,
    Action<Exception>? taskOnError = null) : MicroTask(null, taskOnError)
{
    Action? _thenAction;
    bool _failed;

    public override Promise Then(Action action)
    {
        _thenAction += action;
        return this;
    }

    public override void Run() => owner?.StartRoutine(Drive(), error =>
    {
        if (!_failed) Fail(error);
        Dispose();
    });

    public override void Dispose()
    {
        base.Dispose();
        owner = null;
    }

    IEnumerator<Wait> Drive()
    {
        yield return Wait.For(makeRoutine(Fail));
        if (!_failed) _thenAction?.Invoke();
        Dispose();
    }

    void Fail(Exception error)
    {
        _failed = true;
        OnError?.Invoke(error);
    }
}
