using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>An area with a stick, which moves to where a finger presses the area, and back when the finger lifts.</summary>
public class JoystickPositionBehaviour : Component, IStick, IPressHandler, IDragHandler
{
    const float AlphaOnPressed = 1;

    /// <summary>The stick follows a finger that is farther than this from its centre, in radii of the stick.</summary>
    const float FollowThreshold = 1;

    /// <summary>The share of the way to the finger that a following stick covers in each picture, at any frame rate.</summary>
    const float FollowShare = .377f;

    [Assigned] internal Node Joystick = null!;
    [Assigned] internal JoystickHandle Handle = null!;
    [Assigned] internal CanvasGroup JoystickCanvasGroup = null!;
    [Assigned] internal Node TutorialLook = null!;

    Vector2 _defaultAnchorPos;
    Vector2? _followEndAnchorPos;
    bool _hasBeckoned;

    public event Action? onPointerDown, onPointerUp;

    public float AlphaOnReleased { get; init; } = .85f;

    public bool IsPointerDown { get; private set; }
    public bool IsCalledOff { get; private set; }

    /// <summary>How far the stick is pushed, y up; never longer than 1.</summary>
    public Vector2 Value => Handle.Value;

    public virtual bool ShouldFollowPointer => false;

    public void Initialize()
    {
        _defaultAnchorPos = Joystick.Rect.Position;
        JoystickCanvasGroup.Alpha = AlphaOnReleased;
    }

    /// <summary>Shows or hides the animation that invites the player to press the stick. Pressing the stick hides it.</summary>
    public void SetTutorial(bool beckons) => TutorialLook.Active = beckons;

    public void OnPointerDown(PointerEvent pointer)
    {
        IsPointerDown = true;
        IsCalledOff = false;
        onPointerDown?.Invoke();
        _hasBeckoned = TutorialLook.Active;
        SetTutorial(false);
        Joystick.Rect.Position += Joystick.Rect.ToLocal(pointer.Position);
        Handle.OnPointerDown(pointer);
        JoystickCanvasGroup.Alpha = AlphaOnPressed;
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsPointerDown) return;
        var finger = Joystick.Rect.ToLocal(pointer.Position);
        var beyond = finger.Length() - FollowThreshold * Handle.MovementRange;
        _followEndAnchorPos = ShouldFollowPointer && beyond > 0 ? Joystick.Rect.Position + Vector2.Normalize(finger) * beyond : null;
        Handle.OnDrag(pointer);
    }

    /// <summary>Moves the stick to `push`, for players who use keys. If the stick isn't pressed yet, presses it where it is.</summary>
    public void Push(Vector2 push)
    {
        if (!IsPointerDown) OnPointerDown(FingerAt(Vector2.Zero));
        OnDrag(FingerAt(push));

        PointerEvent FingerAt(Vector2 way) => new(Vector2.Transform(way * Handle.MovementRange, Joystick.Rect.ToWindow));
    }

    public void FollowPointer()
    {
        if (_followEndAnchorPos is { } end) Joystick.Rect.Position = Vector2.Lerp(Joystick.Rect.Position, end, FollowShare);
    }

    /// <summary>Releases the stick. If the window has lost the keyboard, the player hasn't let go, and the press is cancelled.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (Tree.Input.WasInterrupted) CallOff();
        else if (PutBack()) onPointerUp?.Invoke();
    }

    /// <summary>Cancels the press, as if it had never happened. The player has to press again. Returns false without a press.</summary>
    public bool CallOff()
    {
        if (!PutBack()) return false;
        IsCalledOff = true;
        SetTutorial(_hasBeckoned);
        return true;
    }

    public void PlaceJoystickToDefaultPos()
    {
        Joystick.Rect.Position = _defaultAnchorPos;
        _followEndAnchorPos = null;
        Handle.OnPointerUp();
    }

    protected override void OnDisabled() => OnPointerUp(default);

    bool PutBack()
    {
        if (!IsPointerDown) return false;
        IsPointerDown = false;
        JoystickCanvasGroup.Alpha = AlphaOnReleased;
        PlaceJoystickToDefaultPos();
        return true;
    }
}

/// <summary>The stick that moves the hero. It follows a finger beyond its rim, unless the player has locked it.</summary>
public sealed class MovementJoystickPositionBehaviour : JoystickPositionBehaviour
{
    public static readonly Setting<bool> KEY_MOVEMENT_LOCK = new("movementLock", false);

    [Inject] readonly Preferences _preferences = null!;

    bool _isLocked;

    public override bool ShouldFollowPointer => !_isLocked;

    protected override void OnEnabled() => _isLocked = _preferences.Get(KEY_MOVEMENT_LOCK);
}

/// <summary>The knob of a stick. It moves within its parent, whose half height is its range.</summary>
sealed class JoystickHandle : Component
{
    Vector2 _pointerDownPos;

    /// <summary>How far the knob is pushed, y up; never longer than 1.</summary>
    public Vector2 Value { get; private set; }

    /// <summary>How far the knob visibly moves when fully pushed, as a share of its range.</summary>
    public float Travel { get; init; } = 1;

    public float MovementRange => Base.Size.Y / 2;

    Rect Base => Node.Parent!.Rect;

    public void OnPointerDown(PointerEvent pointer) => _pointerDownPos = Base.ToLocal(pointer.Position);

    public void OnDrag(PointerEvent pointer)
    {
        var push = (Base.ToLocal(pointer.Position) - _pointerDownPos) / MovementRange;
        MoveStick(push.LengthSquared() > 1 ? Vector2.Normalize(push) : push);
    }

    public void OnPointerUp() => MoveStick(Vector2.Zero);

    void MoveStick(Vector2 value) => (Value, Node.Rect.Position) = (value, value * MovementRange * Travel);
}
