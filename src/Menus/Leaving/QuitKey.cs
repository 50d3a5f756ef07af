namespace Gorvash.Menus;

/// <summary>Lets Escape quit the game in a match that was started without a lobby.</summary>
public sealed class QuitKey : Component, IKeyHandler
{
    [Inject] readonly Texts _texts = null!;

    LeavePopup _popup = null!;

    public void OnKeys(InputState keys)
    {
        if (!keys.WasPressed(Key.Escape)) return;

        if (_popup.IsAsking) _popup.Stay();
        else _popup.Ask(new(_texts.Get("UI_LEAVE_GAME"), _texts.Get("UI_LEAVE_QUIT"), Price, Tree.Quit) { IsInMatch = () => true });
    }

    protected override void OnCreated() => _popup = Node.Add(LeavePopup.Layout()).Require<LeavePopup>();

    string Price() => _texts.Get("UI_LEAVE_FREE");
}
