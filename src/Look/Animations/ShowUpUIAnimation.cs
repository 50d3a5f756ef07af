using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// The content bounces in from nothing while it and the background fade in; and the reverse.
public sealed class ShowUpUIAnimation : UIVisibilityAnimationBase
{
    const float Duration = .2f, Bounciness = 1.7f;

    [Assigned] public CanvasGroup Content = null!;
    [Assigned(Optional = true)] public CanvasGroup? Background;

    public override Sequence Show() =>
        Together(GorvashUIAnimations.BouncyScaleIn(Content, Bounciness, Duration), GorvashUIAnimations.FadeIn);

    public override Sequence Hide() =>
        Together(GorvashUIAnimations.BouncyScaleOut(Content, Bounciness, Duration), GorvashUIAnimations.FadeOut);

    Sequence Together(Sequence bounce, Func<CanvasGroup, float, Sequence> fade)
    {
        var sequence = Node.Sequence().Append(bounce).Join(fade(Content, Duration));
        return Background is null ? sequence : sequence.Join(fade(Background, Duration));
    }
}
