using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>A small panel that pops up beside what was clicked, within the window. It grows from its content's pivot.</summary>
public abstract class InfoPopupWidget<TModel> : BaseWidget
{
    const float WindowMargin = 16;

    [Assigned] public CanvasGroup Content = null!;

    /// <summary>The node that is moved into place. Null if that is the whole widget.</summary>
    [Assigned(Optional = true)] public Node? Positioned;

    Sequence? _animSequence;

    public TModel Model { get; private set; } = default!;

    /// <summary>The distance from the point at which the panel is shown, in units, y up.</summary>
    public Vector2 ScreenOffset { get; init; }

    /// <summary>True from the start of showing to the start of hiding.</summary>
    public bool IsVisible { get; private set; }

    public bool IsTransitioning { get; private set; }

    protected virtual float AnimDuration => .15f;

    public void SetData(TModel model)
    {
        Model = model;
        Refresh();
    }

    /// <summary>
    /// Shows the panel at a pixel of the window, as `node.Rect.InWindow` gives it. A panel that is already visible only moves there.
    /// </summary>
    public Sequence Show(Vector2 position, Vector2? offset = null)
    {
        SetPosition(position, offset ?? ScreenOffset);
        return Show();
    }

    /// <summary>Shows the panel at its current place.</summary>
    public Sequence Show()
    {
        if (IsVisible) return Running;
        IsVisible = true;
        return Play(PreShow, ShowInternal, PostShow);
    }

    public Sequence Hide()
    {
        if (!IsVisible) return Running;
        IsVisible = false;
        return Play(PreHide, HideInternal, PostHide);
    }

    public void HideInstantly()
    {
        _animSequence?.Kill();
        PreHide();
        Content.Alpha = 0;
        Node.Active = IsVisible = IsTransitioning = false;
        PostHide();
    }

    public virtual void Refresh() { }

    protected override void InitializeInternal() => HideInstantly();

    /// <summary>Moves the panel to a point plus an offset, or as near as it can be within the window.</summary>
    protected virtual void SetPosition(Vector2 position, Vector2 offset)
    {
        var moved = Positioned ?? Node;
        moved.MovePivotTo(position);
        moved.Rect.Position += offset;

        var scale = Content.Node.LocalScale;
        Content.Node.LocalScale = Vector3.One;
        Layouts.Rebuild(moved);
        moved.Rect.Position += Content.Node.WayIntoWindow(WindowMargin);
        Content.Node.LocalScale = scale;
    }

    protected virtual Sequence ShowInternal() => UIAnimations.BouncyScaleIn(Content, Eases.UsualOvershoot, AnimDuration)
        .Join(Content.TweenFade(1, AnimDuration))
        .PrependCallback(() => Node.Active = true);

    protected virtual Sequence HideInternal() => Node.Sequence()
        .Append(Content.Node.TweenScale(0, AnimDuration).Eased(Ease.OutCubic))
        .Join(Content.TweenFade(0, AnimDuration).Eased(Ease.OutCirc))
        .AppendCallback(() => Node.Active = false);

    protected virtual void PreShow() { }

    protected virtual void PostShow() { }

    protected virtual void PreHide() { }

    protected virtual void PostHide() { }

    /// <summary>
    /// A new sequence for the caller to append to. It lasts for the length of an animation if one is playing, and no time otherwise.
    /// </summary>
    Sequence Running => Node.Sequence().AppendInterval(_animSequence is { IsActive: true } ? AnimDuration : 0);

    Sequence Play(Action before, Func<Sequence> motion, Action after)
    {
        _animSequence?.Kill();
        _animSequence = Node.Sequence()
            .AppendCallback(before)
            .AppendCallback(() => IsTransitioning = true)
            .Append(motion())
            .AppendCallback(() => IsTransitioning = false)
            .AppendCallback(after);

        // The caller gets a sequence of its own, so that what it adds still runs when this one is cut short.
        return Node.Sequence().Append(_animSequence);
    }
}

/// <summary>
/// An info popup that hides when its hide button is clicked, or Escape is pressed. The button is usually an invisible one behind the popup,
/// over the whole screen.
/// </summary>
public abstract class InfoPopupAutoHideWidget<TModel> : InfoPopupWidget<TModel>, IEscapeHandler
{
    /// <summary>Seconds in which the second press of a double click may come, which is meant for what opened the popup.</summary>
    const double DoubleClickSeconds = .3;

    [Assigned] public GorvashButton HideButton = null!;

    double _shownAt;

    /// <summary>Leaves the key to a screen that has opened over the popup's own.</summary>
    bool IEscapeHandler.OnEscape()
    {
        if (!IsVisible || !IsSubscribedToEvents) return false;

        Hide();
        return true;
    }

    protected override void SubscribeToEventsInternal() => On(HideButton, () =>
    {
        if (Clock.Time - _shownAt > DoubleClickSeconds) Hide();
    });

    protected override void PreShow()
    {
        _shownAt = Clock.Time;
        Refresh();
    }
}
