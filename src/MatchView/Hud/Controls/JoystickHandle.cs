using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// The knob of a stick. It moves within its parent, whose half height is its range.
sealed class JoystickHandle : Component
{
    Vector2 _pointerDownPos;

    /// How far the knob is pushed, y up; never longer than 1.
    public Vector2 Value { get; private set; }

    /// The share of its range that the knob is seen to travel.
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
