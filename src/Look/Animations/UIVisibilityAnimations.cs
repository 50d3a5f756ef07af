using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>How a menu comes and goes. The sequences play by themselves unless they are put into another; a new one ends the one before it.</summary>
public abstract class UIVisibilityAnimationBase : Component
{
    /// <summary>Fades beside whatever the content does.</summary>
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

/// <summary>The content bounces in from nothing while it fades in; and the reverse.</summary>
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

/// <summary>The content comes down from above the window while it fades in; and the reverse.</summary>
public sealed class SlideFromTopUIAnimation(float duration = .2f) : UIVisibilityAnimationBase
{
    [Assigned] public CanvasGroup Content = null!;

    public override float Duration => duration;

    protected override Sequence ShowInternal() => Slide(1, 0).Join(GorvashUIAnimations.FadeIn(Content, duration));

    protected override Sequence HideInternal() => Slide(0, 1)
        .Join(GorvashUIAnimations.FadeOut(Content, duration))
        .AppendCallback(() => Content.Node.LocalPosition = Vector3.Zero);

    /// <summary>At 1, its lower edge lies on the window's upper one.</summary>
    Sequence Slide(float from, float to)
    {
        var node = Content.Node;
        var window = Tree.ScreenSize;
        var way = (window.Y - node.Rect.InWindow.Min.Y) / Scaler.ScaleFor(window) + node.LocalPosition.Y;
        return node.Sequence().Append(node.Tween(duration, t => node.LocalPosition = Vector3.UnitY * way * float.Lerp(from, to, t)));
    }
}

/// <summary>A coming and going that a screen has composed for itself. Each function poses the screen for a moment from 0 to 1.</summary>
public sealed class CinematicUIAnimation(float duration, Action<float> show, Action<float> hide) : UIVisibilityAnimationBase
{
    public override float Duration => duration;

    protected override Sequence ShowInternal() => Play(show);

    protected override Sequence HideInternal() => Play(hide).AppendCallback(() => Node.Active = false);

    Sequence Play(Action<float> pose) =>
        Node.Sequence().AppendCallback(() => Node.Active = true).Append(Node.Tween(duration, pose).Eased(Ease.Linear));
}
