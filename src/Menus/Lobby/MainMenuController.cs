using Gorvash.Client.Online;

namespace Gorvash.Menus;

/// The lobby: the screen under all others, from which they are opened.
sealed class MainMenuController(MainMenuUIService service, MultiplayerMachine match)
    : GorvashMenuController<MainMenuView>(MainMenuLayout.Build)
{
    public void Refresh() => Menu.SetData(service.GetModel());

    public override void OnMenuShowStarted() => Refresh();

    public override void OnGainFocus() => Refresh();

    protected override void SubscribeToEventsInternal() => On(Menu.PlayButton, Play);

    void Play()
    {
        Log.Info("PLAY button clicked. Start gameplay flow");
        match.StartMultiplayer();
    }
}
