using System.Numerics;

namespace Gorvash.Menus;

/// Its node comes in from beyond the window's right edge; and the reverse.
sealed class SheetSlide : UIVisibilityAnimationBase
{
    public const float Seconds = .3f;

    public override float Duration => Seconds;

    protected override Sequence ShowInternal() => Slide(1, 0);

    protected override Sequence HideInternal() => Slide(0, 1);

    Sequence Slide(float from, float to) => Node.Sequence()
        .Append(Node.Tween(Seconds, t => Node.LocalPosition = Vector3.UnitX * Node.Rect.Size.X * float.Lerp(from, to, t)));
}
