using Gorvash.Client.Kernel;
using Gorvash.Client.Services;

namespace Gorvash.Menus;

sealed class TaskShowMainMenu : Task
{
    [Inject] readonly GorvashUISystem _uiSystem = null!;
    [Inject] readonly IGorvashMusicService _music = null!;

    protected override void DoStart()
    {
        _uiSystem.ShowMainMenu(Complete);
        _music.SetMusicContext("MAIN_MENU");
    }
}
