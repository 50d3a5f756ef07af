using Gorvash.Client.Kernel;
using Gorvash.Client;

namespace Gorvash.Menus;

sealed class TaskShowMainMenu : Task
{
    [Inject] readonly GorvashUISystem _uiSystem = null!;
    [Inject] readonly IGorvashMusicService _music = null!;
    [Inject] readonly GorvashTutorialsService _tutorials = null!;
    [Inject] readonly MainMenuController _lobby = null!;

    protected override void DoStart()
    {
        if (_tutorials.IsGameplayTutorialRunning)
        {
            // It comes when the name's screen goes, and has to be ready for that.
            _lobby.SubscribeToEvents();
            _lobby.Refresh();
            Complete();
            return;
        }

        _uiSystem.ShowMainMenu(Complete);
        _music.SetMusicContext("MAIN_MENU");
    }
}
