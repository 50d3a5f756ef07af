using Gorvash.Client.Backend;

namespace Gorvash.Menus;

/// Keeps the player waiting for the server. The end of any call takes it down.
sealed class LoadingPopupMenuController(ServerCallEvents calls) : GorvashMenuController<LoadingPopupMenuView>(LoadingPopupLayout.Build)
{
    readonly Queue<Action> _unsent = [];

    /// Opens, and then lets `send` make its call. If that sends none after all, it closes again, or the player would be locked out.
    public void While(Action send)
    {
        _unsent.Enqueue(send);
        ShowWhenPossible(SendAll);
    }

    /// While its own call has yet to go out, the one that has ended was somebody else's.
    public void OnServerCallFinished()
    {
        if (IsOpen && _unsent.Count == 0) HideWhenPossible();
    }

    void SendAll()
    {
        if (_unsent.Count == 0) return;

        var before = calls.StartedCount;
        Action[] sends = [.. _unsent];
        _unsent.Clear();
        try
        {
            foreach (var send in sends) send();
        }
        finally
        {
            if (calls.StartedCount == before && _unsent.Count == 0) HideWhenPossible();
        }
    }
}
