using Gorvash.MatchView;

namespace Gorvash.Menus;

/// From the lobby into one match on this machine, and back. Its room is full from the start, so there is no search to leave.
sealed class QuickMatchUseCases(
    GorvashUISystem uiSystem,
    MainMenuUIService lobby,
    Lazy<LoadingScreenMenuController> loadingScreen,
    Scene scene,
    QuickMatchSettings? options = null) : IUILoadingScreenService
{
    const int Players = 4;

    int _played;

    public void Play() => loadingScreen.Value.ShowWhenPossible(() => uiSystem.StartRoutine(PlayOne()));

    public IGameplayLoadingScreenUIModel GetModel() => new GameplayLoadingScreenUIModel(Players, Players, lobby.GetCharacterSkinSelected());

    void IUILoadingScreenService.ActivateSoloMode() { }

    void IUILoadingScreenService.CancelMatchMaking() { }

    IEnumerator<Wait> PlayOne()
    {
        var given = options ?? new QuickMatchSettings();
        var settings = given with { Hero = lobby.GetCharacterSelected(), Seed = unchecked(given.Seed + _played++) };
        var hasLeft = false;

        uiSystem.HideMainMenu();
        var match = scene.Add(new Node("QuickMatch") { new QuickMatch { Settings = settings, Left = () => hasLeft = true } });

        // The menus stay in front until the match has something to show.
        yield return Wait.Until(() => scene.Tree.Running<GameplayMenu>().Any(menu => menu.IsSubscribedToEvents));
        loadingScreen.Value.HideWhenPossible(instantly: true);
        uiSystem.DisableUI();

        yield return Wait.Until(() => hasLeft);
        match.Destroy();
        uiSystem.EnableUI();
        uiSystem.ShowMainMenu();
    }
}
