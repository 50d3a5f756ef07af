namespace Gorvash.Client.Kernel;

/// One-off work outside any task list, with follow-ups.
public interface Promise
{
    Promise Then(Action action);

    void Run();
}

/// Runs its action and then the follow-ups, once, inside `Run`. Without an error action a failure goes to the caller.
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
