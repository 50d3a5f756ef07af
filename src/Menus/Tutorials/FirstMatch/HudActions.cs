/*
 * Provides state graph actions that show and hide parts of the match HUD, and one that waits until
 * the enemies are gone. Most make a single call on the HUD, which they reach through the scene
 * when they run. Showing and hiding are separate actions, so a graph has to use the matching hide
 * action to undo a show.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Menus;

// With these actions, the first match introduces the controls one by one.

sealed class HideControlsTutorial(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.Hud.MobileButtonsManager.SetTutorialInit();
}

/// <summary>Animates the joystick to attract attention whenever the player isn't holding it, for as long as the state lasts.</summary>
sealed class ShowJoystickTutorial(TutorialScene scene) : FsmStateAction
{
    /// <summary>
    /// Set in `OnEnter`, which has to run before `OnUpdate` reads it.
    /// </summary>
    MobileButtonsManager _controls = null!;

    public override void OnEnter() => (_controls = scene.Hud.MobileButtonsManager).SetTutorialJoystick(true);

    public override void OnUpdate()
    {
        if (!_controls.Joystick.IsPointerDown) _controls.SetTutorialJoystick(true);
    }
}

sealed class HideJoystickTutorial(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.Hud.MobileButtonsManager.SetTutorialJoystick(false);
}

sealed class ShowDefinitiveTutorial(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.Hud.MobileButtonsManager.SetTutorialDefinitive(true);
}

sealed class HideDefinitiveTutorial(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.Hud.MobileButtonsManager.SetTutorialDefinitive(false);
}

sealed class ShowTutorialUIScore(TutorialScene scene) : InstantAction
{
    protected override void Act() => scene.Hud.Header.SetState(eGameplayHeaderState.SCORE);
}

sealed class CheckIfNoEnemiesLeft(SimulationRunner runner) : FsmStateAction
{
    /// <summary>
    /// Does nothing, so the enemies are first counted in `OnUpdate`.
    /// </summary>
    public override void OnEnter() { }

    public override void OnUpdate()
    {
        // Also true before any enemy has appeared, so the state should begin once they are there.
        if (runner.CurrentPredictedFrame.Count<Enemy>() < 1) Finish();
    }
}
