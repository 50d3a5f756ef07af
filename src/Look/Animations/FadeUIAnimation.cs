using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// Fades the group on its node.
public sealed class FadeUIAnimation(float duration = .2f) : UIVisibilityAnimationBase
{
    public override Sequence Show() => GorvashUIAnimations.FadeIn(Node.Require<CanvasGroup>(), duration);
    public override Sequence Hide() => GorvashUIAnimations.FadeOut(Node.Require<CanvasGroup>(), duration);
}
