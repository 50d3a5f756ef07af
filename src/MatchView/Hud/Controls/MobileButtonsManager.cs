using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The controls on the screen. They work even while hidden: a key that is held as a menu closes counts at once.</summary>
public sealed class MobileButtonsManager : BaseWidget
{
    [Assigned] public JoystickPositionBehaviour Joystick = null!;
    [Assigned] public DefinitiveWidget Definitive = null!;
    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal Node Help = null!;

    bool _isPutAway;

    public void SetVisualState(eBasicVisualState state) => Group.Alpha = state == eBasicVisualState.IDLE && !_isPutAway ? 1 : 0;

    /// <summary>Hides the controls for the rest of the match, when there is nothing left to steer. Closing menus won't show them.</summary>
    public void PutAway()
    {
        _isPutAway = true;
        SetVisualState(eBasicVisualState.HIDDEN);
    }

    /// <summary>Updates the ultimate's button. Called in every picture. Does nothing while the controls are hidden.</summary>
    public void SetDefinitiveTechniqueData(in DefinitiveWidgetUIModel model)
    {
        if (Group.Alpha > 0) Definitive.SetData(model);
    }

    /// <summary>Hides all controls and hints. The first match brings the controls back one by one, with its own explanations.</summary>
    public void SetTutorialInit()
    {
        Help.Active = false;
        Joystick.Node.Active = false;
        Definitive.Node.Active = false;
    }

    public void SetTutorialJoystick(bool beckons)
    {
        Joystick.Node.Active = true;
        Joystick.SetTutorial(beckons);
    }

    public void SetTutorialDefinitive(bool beckons)
    {
        Definitive.Node.Active = true;
        Definitive.Joystick.SetTutorial(beckons);
    }

    public void SetJoystickToDefault() => Joystick.PlaceJoystickToDefaultPos();

    protected override void InitializeInternal()
    {
        Joystick.Initialize();
        SetVisualState(eBasicVisualState.IDLE);
    }

    protected override void TickInternal(float deltaTime) => Joystick.FollowPointer();
}
