using Gorvash.Client.Kernel;
using Gorvash.MatchView;

namespace Gorvash.Menus;

// These actions switch the window between the menus and the first match.

/// <summary>Shows the loading screen, and finishes when that covers the window.</summary>
sealed class ShowStartingTutorialLoadingScreen(StartingTutorialLoadingMenuController screen) : FsmStateAction
{
    public override void OnEnter() => screen.ShowWhenPossible(Finish);
}

sealed class EnterTutorialGameplayScene(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.LoadTutorialScene();
}

sealed class ExitTutorialGameplayScene(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.UnloadTutorialScene();
}

/// <summary>Shows the screen that asks for a name, and finishes when it covers the window.</summary>
sealed class ShowWelcomeMenu(GorvashUISystem uiSystem, WelcomeMenuController welcome) : FsmStateAction
{
    public override void OnEnter()
    {
        uiSystem.EnableUI();
        welcome.ShowWhenPossible(Finish);
    }
}
