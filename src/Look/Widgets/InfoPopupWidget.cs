using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>A small panel that pops up beside what was tapped, within its screen. It grows from its content's pivot.</summary>
public abstract class InfoPopupWidget<TModel> : BaseWidget
{
    const float WindowMargin = 16;

    [Assigned] public CanvasGroup Content = null!;

    /// <summary>What is moved into place, when that is not the whole widget.</summary>
    [Assigned(Optional = true)] public Node? Positioned;

    Sequence? _animSequence;

    public TModel Model { get; private set; } = default!;

    /// <summary>From the point that it is shown at, in units, y up.</summary>
    public Vector2 ScreenOffset { get; init; }

    /// <summary>From the start of a show to the start of a hide.</summary>
    public bool IsVisible { get; private set; }

    public bool IsTransitioning { get; private set; }

    protected virtual float AnimDuration => .15f;

    public void SetData(TModel model)
    {
        Model = model;
        Refresh();
    }

    /// <summary>At a pixel of the window, as `node.Rect.InWindow` gives them. One that is up already only moves there.</summary>
    public Sequence Show(Vector2 position, Vector2? offset = null)
    {
        SetPosition(position, offset ?? ScreenOffset);
        return Show();
    }

    /// <summary>Where it stands.</summary>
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

    /// <summary>It stays within the window, if need be beside the point.</summary>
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

    /// <summary>Something that a caller can still add to, and that ends with the motion under way.</summary>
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

/// <summary>An info popup that goes when its hide button is tapped: as a rule, a clear one over the whole screen behind it.</summary>
public abstract class InfoPopupAutoHideWidget<TModel> : InfoPopupWidget<TModel>
{
    [Assigned] public GorvashButton HideButton = null!;

    protected override void SubscribeToEventsInternal() => On(HideButton, () => Hide());

    protected override void PreShow() => Refresh();
}
