using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// Shows and hides a menu. The returned sequences start by themselves unless they are put into another
/// one. Starting a new one stops the one before.
/// </summary>
public abstract class UIVisibilityAnimationBase : Component
{
    /// <summary>Fades in and out while the content plays its own animation.</summary>
    [Assigned(Optional = true)] public CanvasGroup? Background;

    Sequence? _sequence;

    public abstract float Duration { get; }

    public Sequence Show() => Play(ShowInternal(), GorvashUIAnimations.FadeIn);

    public Sequence Hide() => Play(HideInternal(), GorvashUIAnimations.FadeOut);

    protected abstract Sequence ShowInternal();

    protected abstract Sequence HideInternal();

    Sequence Play(Sequence motion, Func<CanvasGroup, float, Sequence> fade)
    {
        _sequence?.Kill();
        _sequence = Node.Sequence().Append(motion);
        return Background is null ? _sequence : _sequence.Join(fade(Background, Duration));
    }
}

/// <summary>Fades the group on its node.</summary>
public sealed class FadeUIAnimation(float duration = .2f) : UIVisibilityAnimationBase
{
    public override float Duration => duration;

    protected override Sequence ShowInternal() => GorvashUIAnimations.FadeIn(Node.Require<CanvasGroup>(), duration);

    protected override Sequence HideInternal() => GorvashUIAnimations.FadeOut(Node.Require<CanvasGroup>(), duration);
}

/// <summary>Shows the content by scaling it up from zero with a bounce while it fades in. Hides it in reverse.</summary>
public sealed class ShowUpUIAnimation : UIVisibilityAnimationBase
{
    const float Bounciness = 1.7f;

    [Assigned] public CanvasGroup Content = null!;

    public override float Duration => .2f;

    protected override Sequence ShowInternal() =>
        GorvashUIAnimations.BouncyScaleIn(Content, Bounciness, Duration).Join(GorvashUIAnimations.FadeIn(Content, Duration));

    protected override Sequence HideInternal() =>
        GorvashUIAnimations.BouncyScaleOut(Content, Bounciness, Duration).Insert(0, GorvashUIAnimations.FadeOut(Content, Duration));
}

/// <summary>Shows the content by sliding it down from above the window while it fades in. Hides it in reverse.</summary>
public sealed class SlideFromTopUIAnimation(float duration = .2f) : UIVisibilityAnimationBase
{
    [Assigned] public CanvasGroup Content = null!;

    public override float Duration => duration;

    protected override Sequence ShowInternal() => Slide(1, 0).Join(GorvashUIAnimations.FadeIn(Content, duration));

    protected override Sequence HideInternal() => Slide(0, 1)
        .Join(GorvashUIAnimations.FadeOut(Content, duration))
        .AppendCallback(() => Content.Node.LocalPosition = Vector3.Zero);

    /// <summary>Slides the content between two shares of its way: 0 is its own place, and at 1 it is just above the window.</summary>
    Sequence Slide(float from, float to)
    {
        var node = Content.Node;
        var window = Tree.ScreenSize;
        var way = (window.Y - node.Rect.InWindow.Min.Y) / Scaler.ScaleFor(window) + node.LocalPosition.Y;
        return node.Sequence().Append(node.Tween(duration, t => node.LocalPosition = Vector3.UnitY * way * float.Lerp(from, to, t)));
    }
}

/// <summary>Shows and hides a screen with functions of the screen's own. Each poses the screen for a progress from 0 to 1.</summary>
public sealed class CinematicUIAnimation(float duration, Action<float> show, Action<float> hide) : UIVisibilityAnimationBase
{
    public override float Duration => duration;

    protected override Sequence ShowInternal() => Play(show);

    protected override Sequence HideInternal() => Play(hide).AppendCallback(() => Node.Active = false);

    Sequence Play(Action<float> pose) =>
        Node.Sequence().AppendCallback(() => Node.Active = true).Append(Node.Tween(duration, pose).Eased(Ease.Linear));
}
