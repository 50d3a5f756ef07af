using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class GorvashUIAnimations
{
    public static Sequence FadeIn(CanvasGroup group, float duration) =>
        group.Node.Sequence().AppendCallback(() => group.Alpha = 0).Append(group.TweenFade(1, duration));

    public static Sequence FadeOut(CanvasGroup group, float duration) => group.Node.Sequence().Append(group.TweenFade(0, duration));

    public static Sequence BouncyScaleIn(CanvasGroup group, float bounciness, float duration) => group.Node.Sequence()
        .AppendCallback(() => (group.Alpha, group.Node.LocalScale) = (1, Vector3.Zero))
        .Append(group.Node.TweenScale(1, duration).Eased(Ease.OutBack, bounciness));

    public static Sequence BouncyScaleOut(CanvasGroup group, float bounciness, float duration) => group.Node.Sequence()
        .AppendCallback(() => group.Node.LocalScale = Vector3.One)
        .Append(group.Node.TweenScale(0, duration).Eased(Ease.InBack, bounciness))
        .AppendCallback(() => group.Alpha = 0);
}
