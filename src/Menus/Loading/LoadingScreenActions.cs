using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// What the graphs of a match and of a party can do with the screen.

/// Finishes when the screen stands.
sealed class ShowLoadingScreen(LoadingScreenMenuController screen) : FsmStateAction
{
    public override void OnEnter()
    {
        Log.Info(" -- Task Gameplay - Show loading screen");
        if (screen.IsOpen) screen.Reset();
        screen.ShowWhenPossible(Finish);
    }
}

/// Under another menu, the screen goes as soon as that has.
sealed class HideLoadingScreen(LoadingScreenMenuController screen) : FsmStateAction
{
    public override void OnEnter()
    {
        Log.Info(" -- Task Gameplay - Hide loading screen");
        screen.HideWhenPossible(instantly: true);
        Finish();
    }
}

sealed class ShowSoloModeWidget(LoadingScreenMenuController screen) : FsmStateAction
{
    public override void OnEnter()
    {
        screen.Menu.ShowSoloModeOption();
        screen.Menu.EnableButtons();
        Finish();
    }
}

sealed class HideSoloModeWidget(LoadingScreenMenuController screen) : FsmStateAction
{
    public override void OnEnter()
    {
        screen.Menu.HideSoloModeOption();
        Finish();
    }
}
