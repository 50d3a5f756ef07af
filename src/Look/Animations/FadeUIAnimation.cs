using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// Fades the group on its node.
public sealed class FadeUIAnimation(float duration = .2f) : UIVisibilityAnimationBase
{
    public override float Duration => duration;

    protected override Sequence ShowInternal() => GorvashUIAnimations.FadeIn(Node.Require<CanvasGroup>(), duration);

    protected override Sequence HideInternal() => GorvashUIAnimations.FadeOut(Node.Require<CanvasGroup>(), duration);
}
