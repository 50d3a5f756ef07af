namespace Gorvash.Client;

/// Lets screens, which come and go, hear of the calls of a client that stays.
public sealed class ServerCallEvents(ServerTrouble trouble) : IServerCallEventsListener
{
    public event Action<CallBase>? Started;

    /// Before the call's own callback, and after any trouble has been noted.
    public event Action<CallBase, bool>? Finished;

    public int StartedCount { get; private set; }

    void IServerCallEventsListener.OnServerCallStart(CallBase call)
    {
        StartedCount++;
        Started?.Invoke(call);
    }

    void IServerCallEventsListener.OnServerCallFinished(CallBase call, bool hasSucceed)
    {
        trouble.OnServerCallFinished(call, hasSucceed);
        Finished?.Invoke(call, hasSucceed);
    }
}
