using Gorvash.Client.Online;
using Gorvash.Client.Services;

namespace Gorvash.Menus;

/// The last screen of a match: on to the next one, or back to the lobby.
sealed class GameSummaryMenuController(GameSummaryMenuUIService service, MainMenuUIService lobby, IGorvashMusicService music)
    : GorvashMenuController<GameSummaryMenuView>(GameSummaryLayout.Build)
{
    protected override void SubscribeToEventsInternal()
    {
        On(Menu.PlayAgainButton, PlayAgain);
        On(Menu.LeaveAloneButton, () => HideMenu());
        On<MatchResultsReceivedEvent>(_ => OnMenuShowStarted());
    }

    public override void OnMenuShowStarted() => Menu.SetData(service.GetGameSummaryMenuModel());

    void PlayAgain()
    {
        HideMenuInstantly();
        lobby.PlayGame();
        music.SetMusicContext("MAIN_MENU");
    }
}
