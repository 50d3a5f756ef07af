using Gorvash.MatchView;

namespace Gorvash.Menus;

sealed class TutorialGameplayController(TutorialScene scene, GorvashUISystem uiSystem, WelcomeMenuController welcome)
    : TutorialController(eTutorial.TUTORIAL_GAMEPLAY)
{
    public override bool ShouldStart => true;

    public override void OnGivenUp() => uiSystem.StartRoutine(SkipToTheName());

    /// <summary>
    /// Ends the first match or its loading screen, and asks for the player's name. Usually the graph does that, but it has failed.
    /// </summary>
    IEnumerator<Wait> SkipToTheName()
    {
        uiSystem.EnableUI();
        yield return Wait.Until(() => !uiSystem.IsAnyMenuMoving);

        uiSystem.HideAll(instantly: true);
        welcome.ShowWhenPossible(() =>
        {
            if (scene.IsTutorialSceneLoaded) scene.UnloadTutorialScene();
        });
    }
}
