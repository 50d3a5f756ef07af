using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The content comes down from above the window while it fades in; and the reverse.
sealed class SlideFromTopUIAnimation(float duration = .2f) : UIVisibilityAnimationBase
{
    [Assigned] public CanvasGroup Content = null!;

    public override float Duration => duration;

    protected override Sequence ShowInternal() => Slide(1, 0).Join(GorvashUIAnimations.FadeIn(Content, duration));

    protected override Sequence HideInternal() => Slide(0, 1)
        .Join(GorvashUIAnimations.FadeOut(Content, duration))
        .AppendCallback(() => Content.Node.LocalPosition = Vector3.Zero);

    /// At 1, its lower edge lies on the window's upper one.
    Sequence Slide(float from, float to)
    {
        var node = Content.Node;
        var window = Tree.ScreenSize;
        var way = (window.Y - node.Rect.InWindow.Min.Y) / Scaler.ScaleFor(window) + node.LocalPosition.Y;
        return node.Sequence().Append(node.Tween(duration, t => node.LocalPosition = Vector3.UnitY * way * float.Lerp(from, to, t)));
    }
}
