using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// The area in which a stick can be taken: the stick jumps under the finger, and back to its place when that lifts.
public class JoystickPositionBehaviour : Component, IStick, IPressHandler, IDragHandler
{
    const float AlphaOnPressed = 1;

    /// How many radii from the centre a finger starts to pull the stick along.
    const float FollowThreshold = 1;

    /// The share of the way to the finger that a following stick covers in each picture.
    const float FollowShare = .377f;

    [Assigned] internal Node Joystick = null!;
    [Assigned] internal JoystickHandle Handle = null!;
    [Assigned] internal CanvasGroup JoystickCanvasGroup = null!;
    [Assigned] internal Node TutorialLook = null!;

    Vector2 _defaultAnchorPos;
    Vector2? _followEndAnchorPos;

    public event Action? onPointerDown, onPointerUp;

    public float AlphaOnReleased { get; init; } = .85f;

    public bool IsPointerDown { get; private set; }

    /// How far the stick is pushed, y up; never longer than 1.
    public Vector2 Value => Handle.Value;

    public virtual bool ShouldFollowPointer => false;

    public void Initialize()
    {
        _defaultAnchorPos = Joystick.Rect.Position;
        JoystickCanvasGroup.Alpha = AlphaOnReleased;
    }

    /// It beckons until it is pressed.
    public void SetTutorial(bool beckons) => TutorialLook.Active = beckons;

    public void OnPointerDown(PointerEvent pointer)
    {
        IsPointerDown = true;
        onPointerDown?.Invoke();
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

    /// For keys: takes the stick where it stands, unless it is held already, and pushes it so far.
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

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!IsPointerDown) return;
        IsPointerDown = false;
        JoystickCanvasGroup.Alpha = AlphaOnReleased;
        PlaceJoystickToDefaultPos();
        onPointerUp?.Invoke();
    }

    public void PlaceJoystickToDefaultPos()
    {
        (Joystick.Rect.Position, _followEndAnchorPos) = (_defaultAnchorPos, null);
        Handle.OnPointerUp();
    }

    protected override void OnDisabled() => OnPointerUp(default);
}
