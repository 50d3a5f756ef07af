using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The controls on the screen. Hidden, they are only out of sight: a key held through a menu counts from the first tick after it.
public sealed class MobileButtonsManager : BaseWidget
{
    [Assigned] public JoystickPositionBehaviour Joystick = null!;
    [Assigned] internal CanvasGroup Group = null!;

    public void SetVisualState(eBasicVisualState state) => Group.Alpha = state == eBasicVisualState.IDLE ? 1 : 0;

    protected override void InitializeInternal()
    {
        Joystick.Initialize();
        SetVisualState(eBasicVisualState.IDLE);
    }

    protected override void TickInternal(float deltaTime) => Joystick.FollowPointer();
}
