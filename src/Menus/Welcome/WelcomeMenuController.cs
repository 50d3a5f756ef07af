/*
 * Connects the welcome screen to the server. A name that the input field accepts is sent as a nick
 * call, and the screen closes only once that call succeeds. After a failure it stays open with a
 * warning, so the player can try another name.
 */
using Gorvash.Client;
using Gorvash.MatchView;

namespace Gorvash.Menus;

/// <summary>Asks a new player for a name.</summary>
sealed class WelcomeMenuController(
    CallFactory calls,
    CharacterSelectedService selection,
    LoadingPopupMenuController loadingPopup,
    IGorvashMusicService music,
    Lazy<IGameplayTutorialService>? tutorials = null) : GorvashMenuController<WelcomeMenuView>(WelcomeMenuLayout.Build)
{
    /// <summary>Maximum length of the name, or 0 for the usual limit.</summary>
    public int MaxCharacters { get; set; }

    public override void OnMenuShowStarted()
    {
        Menu.SetData(selection.GetCharacterSelected().Model.SelectedSkin, MaxCharacters);
        music.SetMusicContext(MusicContexts.Welcome);
    }

    protected override void SubscribeToEventsInternal() => On(Menu.NameInput.Accepted, TrySetName);

    void TrySetName(string name)
    {
        // A name submitted while the screen lacks focus is dropped, not queued.
        if (!Menu.HasFocus) return;

        Log.Info("#WELCOME MENU CONTROLLER# Try to set name: " + name);
        loadingPopup.While(() =>
            calls.Send<CallUpdateNick>(call => call.Nick = name, _ => OnNameAccepted(), _ => Menu.NameInput.ShowInvalidNameWarning()));
    }

    void OnNameAccepted()
    {
        HideWhenPossible();
        // Without a tutorial service the name is still set and the screen still closes.
        tutorials?.Value.SendWhileRunning(IGameplayTutorialService.SettedName);
    }
}
