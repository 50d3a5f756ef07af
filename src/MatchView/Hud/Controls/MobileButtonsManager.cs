using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The controls on the screen. Hidden, they are only out of sight: a key held through a menu counts from the first tick after it.</summary>
public sealed class MobileButtonsManager : BaseWidget
{
    [Assigned] public JoystickPositionBehaviour Joystick = null!;
    [Assigned] public DefinitiveWidget Definitive = null!;
    [Assigned] internal CanvasGroup Group = null!;
    [Assigned] internal Node Help = null!;

    bool _isPutAway;

    public void SetVisualState(eBasicVisualState state) => Group.Alpha = state == eBasicVisualState.IDLE && !_isPutAway ? 1 : 0;

    /// <summary>There is nothing left to steer in this match: they go, and no menu that closes brings them back.</summary>
    public void PutAway()
    {
        _isPutAway = true;
        SetVisualState(eBasicVisualState.HIDDEN);
    }

    /// <summary>For every picture. Out of sight, the button stays as it is.</summary>
    public void SetDefinitiveTechniqueData(in DefinitiveWidgetUIModel model)
    {
        if (Group.Alpha > 0) Definitive.SetData(model);
    }

    /// <summary>The first match brings them back one by one, with words of its own.</summary>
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
