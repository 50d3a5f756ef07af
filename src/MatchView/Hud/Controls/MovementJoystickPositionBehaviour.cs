using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The stick that moves the hero. It follows a finger beyond its rim, unless the player has locked it.
public sealed class MovementJoystickPositionBehaviour : JoystickPositionBehaviour
{
    public static readonly Setting<bool> MovementLock = new("movementLock", false);

    [Inject] readonly Preferences _preferences = null!;

    bool _isLocked;

    public override bool ShouldFollowPointer => !_isLocked;

    protected override void OnEnabled() => _isLocked = _preferences.Get(MovementLock);
}
