namespace Gorvash.Client.Backend;

/// Decides which waiting call goes next.
public interface IWebCallScheduler
{
    void AddRequest(CallBase callToEnqueue);

    CallBase? GetNextCallToProcess();

    void Clear();
}

/// Urgent calls before normal ones, and otherwise in the order of their arrival.
public sealed class WebCallDefaultScheduler : IWebCallScheduler
{
    readonly Queue<CallBase> urgent = [], normal = [];

    public void AddRequest(CallBase callToEnqueue) =>
        (callToEnqueue.Priority == CallBase.ePriority.PRIORITY_URGENT ? urgent : normal).Enqueue(callToEnqueue);

    public CallBase? GetNextCallToProcess() => urgent.TryDequeue(out var call) || normal.TryDequeue(out call) ? call : null;

    public void Clear()
    {
        urgent.Clear();
        normal.Clear();
    }
}
