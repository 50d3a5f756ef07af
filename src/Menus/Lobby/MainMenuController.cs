using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>The lobby: the screen under all others. It knows none of them: each feature brings its own `LobbyEntry`.</summary>
sealed class MainMenuController(
    MainMenuUIService service, MainMenuVisibilityService visibility, IGorvashMusicService music, IGorvashSoundService sounds, Scene scene)
    : GorvashMenuController<MainMenuView>(MainMenuLayout.Build)
{
    /// <summary>The hero speaks only if it isn't the one that the lobby showed last.</summary>
    string? _lastShownHero;

    /// <summary>
    /// True while the player sees the lobby itself: not during a match, nor under another screen. The lobby keeps its focus in both cases.
    /// </summary>
    public bool IsInFront => UISystem.ScreenOnTop == Menu.Node.Name;

    public void Refresh()
    {
        Menu.SetData(service.GetModel());
        Menu.RefreshButtonsVisibility(entry => visibility.IsUnlocked(entry.Place) && entry.IsAvailable);
        foreach (var entry in Menu.Entries.Where(entry => entry.IsAvailable)) entry.Refresh();
    }

    public TEntry Entry<TEntry>() where TEntry : LobbyEntry => Menu.Entry<TEntry>();

    public override void OnMenuShowStarted() => Refresh();

    public override void OnGainFocus()
    {
        Refresh();
        music.SetMusicContext(MusicContexts.MainMenu);
        if (Menu.HeroProgress.Model.Id == _lastShownHero) return;

        _lastShownHero = Menu.HeroProgress.Model.Id;
        sounds.PlaySound(Menu.Hero.SkinId, eCharacterSound.Emote);
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.MatchControl.PlayButton, OnPlayButtonClicked);
        On(Menu.MatchControl.ReadyButton, () => service.SetPlayerAsPartyReady(true));
        On(Menu.MatchControl.CancelButton, () => service.SetPlayerAsPartyReady(false));
        On(Menu.Hero.CharacterButton!, OnLocalCharacterClicked);

        On<OnPlayerResourceValueChanged>(_ => Refresh());
        On<OnCharacterSelected>(_ => Refresh());
        On<OnCharacterSkinSelected>(_ => Refresh());
        On<OnMatchResultsReceived>(_ => Refresh());
        On<ServerAwayEvent>(_ => Refresh());
        On<OnGameplaySceneLoaded>(_ => Menu.Hero.ReleaseRender());
        On<OnGameplaySceneUnloaded>(_ => ReturnFromMatch());
        On<MatchAbortedEvent>(_ =>
        {
            // If a party has set off while the player was on another screen, that one is in front again, and not the lobby.
            music.SetMusicContext(MusicContexts.MainMenu);
            ReturnFromMatch();
        });

        foreach (var entry in Menu.Entries)
        {
            scene.Inject(entry);
            if (Menu.ButtonOf(entry) is { } button) On(button, entry.Open);
            entry.SubscribeToEvents();
        }
    }

    void OnPlayButtonClicked()
    {
        Log.Info("PLAY button clicked. Start gameplay flow");
        service.PlayGame();
    }

    /// <summary>Updates the lobby after a match. The search screen closes without an animation, and so doesn't give it the focus.</summary>
    void ReturnFromMatch()
    {
        if (UISystem.TopMostMenu is null) OnGainFocus();
        else Refresh();
    }

    void OnLocalCharacterClicked()
    {
        if (Menu.IsShown(LobbyPlace.Heroes) && !service.IsInPartyMode)
            Menu.Entries.Single(entry => entry.Place == LobbyPlace.Heroes).Open();
    }
}
