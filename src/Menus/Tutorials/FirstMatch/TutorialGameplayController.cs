namespace Gorvash.Menus;

sealed class TutorialGameplayController() : TutorialController(eTutorial.TUTORIAL_GAMEPLAY)
{
    public override bool ShouldStart => true;
}
