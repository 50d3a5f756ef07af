using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

/// An action that hears the relay's reports for as long as its state lasts.
abstract class RelayAction(RelayClient relay) : FsmStateAction, IRelayListener
{
    int _visit;

    protected RelayClient Relay => relay;

    public sealed override void OnEnter()
    {
        relay.AddCallbacks(this);
        Begin();
    }

    public sealed override void OnExit()
    {
        _visit++;
        relay.RemoveCallbacks(this);
    }

    public virtual void OnRelayReport(RelayReport report) { }

    protected abstract void Begin();

    /// A callback for a call to the backend, whose answer may come when the state is left, or even entered anew.
    protected Action<T> WhileHere<T>(Action<T> callback)
    {
        var visit = _visit;
        return answer =>
        {
            if (visit == _visit) callback(answer);
        };
    }
}
