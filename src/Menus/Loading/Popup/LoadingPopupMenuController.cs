using Gorvash.Client.Backend;

namespace Gorvash.Menus;

/// Keeps the player waiting for the server. The end of any call takes it down.
sealed class LoadingPopupMenuController(ServerCallEvents calls) : GorvashMenuController<LoadingPopupMenuView>(LoadingPopupLayout.Build)
{
    /// Opens, and then lets `send` make its call. If that sends none after all, it closes again, or the player would be locked out.
    public void While(Action send) => ShowWhenPossible(() =>
    {
        var before = calls.StartedCount;
        try
        {
            send();
        }
        finally
        {
            if (calls.StartedCount == before) HideWhenPossible();
        }
    });
}
