namespace Gorvash.Shell;

/// <summary>
/// Knows the calls that the server hasn't answered yet. The shell's systems change things ahead of the server,
/// and the reply to an earlier call would undo that. So the shell's screens send one call at a time.
/// </summary>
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
