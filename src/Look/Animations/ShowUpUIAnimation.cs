using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The content bounces in from nothing while it fades in; and the reverse.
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
