using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// What the graphs of a match and of a party can do with the loading screen.

/// <summary>Opens the loading screen, and finishes when it is fully open.</summary>
sealed class ShowLoadingScreen(LoadingScreenMenuController screen) : FsmStateAction
{
    public override void OnEnter()
    {
        Log.Info(" -- Task Gameplay - Show loading screen");
        if (screen.IsOpen) screen.Reset();
        screen.ShowWhenPossible(Finish);
    }
}

/// <summary>Closes the loading screen. If another menu lies above it, the screen closes as soon as that has closed.</summary>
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
