using Gorvash.Client.Kernel;
using Gorvash.MatchView;

namespace Gorvash.Menus;

// Who has the window: the menus or the first match.

/// <summary>Finishes when it covers the window.</summary>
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

/// <summary>Finishes when it covers the window.</summary>
sealed class ShowWelcomeMenu(GorvashUISystem uiSystem, WelcomeMenuController welcome) : FsmStateAction
{
    public override void OnEnter()
    {
        uiSystem.EnableUI();
        welcome.ShowWhenPossible(Finish);
    }
}
