using System.Numerics;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// Animations that show, hide and resize nodes. A node is activated before it appears, and deactivated after it has disappeared.
/// </summary>
public static class UIAnimations
{
    /// <summary>Fades the group in from its current alpha.</summary>
    public static Sequence FadeIn(CanvasGroup group, float duration) =>
        group.Node.Sequence().AppendCallback(() => group.Node.Active = true).Append(group.TweenFade(1, duration));

    public static Sequence FadeOut(CanvasGroup group, float duration) =>
        group.Node.Sequence().Append(group.TweenFade(0, duration)).ThenOff(group);

    public static Sequence BouncyScaleIn(CanvasGroup group, float bounciness, float duration) => group.Node.Sequence()
        .AppendCallback(() => (group.Node.Active, group.Node.LocalScale) = (true, Vector3.Zero))
        .Append(group.Node.TweenScale(1, duration).Eased(Ease.OutBack, bounciness));

    public static Sequence BouncyScaleOut(CanvasGroup group, float bounciness, float duration) => group.Node.Sequence()
        .AppendCallback(() => group.Node.LocalScale = Vector3.One)
        .Append(group.Node.TweenScale(0, duration).Eased(Ease.InBack, bounciness))
        .ThenOff(group);

    /// <summary>Fades the group in while it moves between two heights. These are Y positions of its rectangle.</summary>
    public static Sequence AppearVertical(CanvasGroup group, float startY, float finalY, float duration) =>
        Appear(group, Move(group, group.Node.Rect.Position with { Y = startY }, group.Node.Rect.Position with { Y = finalY }, duration));

    public static Sequence AppearHorizontal(CanvasGroup group, float startX, float finalX, float duration) =>
        Appear(group, Move(group, group.Node.Rect.Position with { X = startX }, group.Node.Rect.Position with { X = finalX }, duration));

    /// <summary>Fades the group out while it moves between two vertical offsets from its current position.</summary>
    public static Sequence DisappearVertical(CanvasGroup group, float startY, float finalY, float duration) =>
        Disappear(group, Shift(group, Vector2.UnitY, startY, finalY, duration));

    public static Sequence DisappearHorizontal(CanvasGroup group, float startX, float finalX, float duration) =>
        Disappear(group, Shift(group, Vector2.UnitX, startX, finalX, duration));

    /// <summary>Changes the group's width. If it is an item of a row or column, its neighbours make room.</summary>
    public static Sequence ResizeHorizontal(CanvasGroup group, float startWidth, float finalWidth, float duration) =>
        Resize(group, duration, (size, t) => size with { X = float.Lerp(startWidth, finalWidth, t) });

    public static Sequence ResizeVertical(CanvasGroup group, float startHeight, float finalHeight, float duration) =>
        Resize(group, duration, (size, t) => size with { Y = float.Lerp(startHeight, finalHeight, t) });

    public static Sequence AppearResizingHorizontal(CanvasGroup group, float startWidth, float finalWidth, float duration) =>
        Appear(group, ResizeHorizontal(group, startWidth, finalWidth, duration));

    public static Sequence DisappearResizingHorizontal(CanvasGroup group, float startWidth, float finalWidth, float duration) =>
        Disappear(group, ResizeHorizontal(group, startWidth, finalWidth, duration));

    internal static Tween Move(CanvasGroup group, Vector2 from, Vector2 to, float duration) =>
        group.Node.Tween(duration, t => group.Node.Rect.Position = Vector2.Lerp(from, to, t));

    static Tween Shift(CanvasGroup group, Vector2 way, float from, float to, float duration) =>
        Move(group, group.Node.Rect.Position + way * from, group.Node.Rect.Position + way * to, duration);

    static Sequence Resize(CanvasGroup group, float duration, Func<Vector2, float, Vector2> sizeAt) =>
        group.Node.Sequence().Append(group.Node.Tween(duration, t => group.Node.Rect.SizeDelta = sizeAt(group.Node.Rect.SizeDelta, t)));

    static Sequence Appear(CanvasGroup group, Tween motion) => group.Node.Sequence()
        .AppendCallback(() => (group.Node.Active, group.Alpha) = (true, 0))
        .Append(motion)
        .Join(group.TweenFade(1, motion.Duration));

    static Sequence Disappear(CanvasGroup group, Tween motion) => group.Node.Sequence()
        .AppendCallback(() => group.Alpha = 1)
        .Append(motion)
        .Join(group.TweenFade(0, motion.Duration))
        .ThenOff(group);

    static Sequence ThenOff(this Sequence sequence, CanvasGroup group) => sequence.AppendCallback(() => group.Node.Active = false);
}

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
