namespace Gorvash.Shell;

/// <summary>The shell's systems change things ahead of the server, and an earlier call's reply would undo that. So its screens send one at a time.</summary>
sealed class CallsUnderway(ServerCallEvents calls) : IInitializable, IDisposable
{
    readonly HashSet<CallBase> _waiting = [];

    public bool Any => _waiting.Count > 0;

    public CallBase? LastEnded { get; private set; }

    public void Initialize()
    {
        calls.Started += OnStarted;
        calls.Finished += OnFinished;
    }

    public void Dispose()
    {
        calls.Started -= OnStarted;
        calls.Finished -= OnFinished;
    }

    void OnStarted(CallBase call)
    {
        // A restart drops calls without ending them.
        if (call.Command == Wire.Login.Path) _waiting.Clear();
        _waiting.Add(call);
    }

    void OnFinished(CallBase call, bool hasSucceeded)
    {
        _waiting.Remove(call);
        LastEnded = call;
    }
}
