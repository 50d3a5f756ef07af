namespace Gorvash.Client;

/// <summary>Decides which waiting call goes next.</summary>
interface IWebCallScheduler
{
    bool IsEmpty { get; }

    void AddRequest(CallBase callToEnqueue);

    CallBase? GetNextCallToProcess();

    void Clear();
}

/// <summary>Urgent calls before normal ones, and otherwise in the order of their arrival.</summary>
sealed class WebCallDefaultScheduler : IWebCallScheduler
{
    readonly Queue<CallBase> _urgent = [], _normal = [];

    public bool IsEmpty => _urgent.Count + _normal.Count == 0;

    public void AddRequest(CallBase callToEnqueue) =>
        (callToEnqueue.Priority == CallBase.ePriority.PRIORITY_URGENT ? _urgent : _normal).Enqueue(callToEnqueue);

    public CallBase? GetNextCallToProcess() => _urgent.TryDequeue(out var call) || _normal.TryDequeue(out call) ? call : null;

    public void Clear()
    {
        _urgent.Clear();
        _normal.Clear();
    }
}
