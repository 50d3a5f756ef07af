using Gorvash.Client;

namespace Gorvash.Menus;

/// The last screen of a match: on to the next one, or back to the lobby.
sealed class GameSummaryMenuController(
    GameSummaryMenuUIService service,
    MainMenuUIService lobby,
    IGorvashMusicService music,
    ReviewUIService review)
    : GorvashMenuController<GameSummaryMenuView>(GameSummaryLayout.Build)
{
    bool _playsAgain;

    protected override void PreShow() => _playsAgain = false;

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.PlayAgainButton, PlayAgain);
        On(Menu.PlayAnywayButton, PlayAgain);
        On(Menu.LeaveAloneButton, () => HideMenu());
        On(Menu.ToTutorialButton, () => HideMenu());
        On<OnMatchResultsReceived>(_ => OnMenuShowStarted());
    }

    public override void OnMenuShowStarted() => Menu.SetData(service.GetGameSummaryMenuModel());

    /// A picture later, when the lobby has the focus again and a tutorial has had its chance to start.
    protected override void PostHide()
    {
        if (!_playsAgain) Menu.Node.After(0, review.TryShowReviewPopup);
    }

    void PlayAgain()
    {
        _playsAgain = true;
        HideMenuInstantly();
        lobby.PlayGame();
        music.SetMusicContext("MAIN_MENU");
    }
}
