namespace Gorvash.Menus;

/// <summary>A screen or a popup, with a canvas and a group on its node. It listens to the player only while it has the focus.</summary>
public abstract class Menu : BaseWidget
{
    protected const float FadeSeconds = .2f;

    /// <summary>The back key presses it too.</summary>
    [Assigned(Optional = true)] public GorvashButton? CloseButton;

    float _shownAt;

    public event Action<Menu>? onShow, onHide, onCloseButtonClicked;

    /// <summary>From the end of a show to the end of a hide.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>From the call that shows or hides it, and not only from the next picture, to the end of its motion.</summary>
    public bool IsTransitioning { get; internal set; }

    public bool HasFocus { get; private set; }

    public float VisibleElapsedTime => TimeElapsed - _shownAt;

    public int SortingOrder => Node.Require<Canvas>().Order;

    protected CanvasGroup Group => field ??= Node.Require<CanvasGroup>();

    protected sealed override bool SubscribesWithOwner => false;

    public Sequence Show()
    {
        if (IsTransitioning) return Refuse("is transitioning. Show operation ignored.");
        if (IsVisible) return Refuse("is already visible. Show operation ignored.");

        IsTransitioning = true;
        return Node.Sequence()
            .AppendCallback(() =>
            {
                Log.Info($"#UI# Trying to show element {Node.Name}");
                PreShow();
                Group.Interactable = false;
                Group.BlocksPointer = true;
            })
            .Append(ShowInternal())
            .AppendCallback(() =>
            {
                Log.Info($"#UI# Element {Node.Name} finished showing.");
                Settle(visible: true);
                _shownAt = TimeElapsed;
                PostShow();
                onShow?.Invoke(this);
            });
    }

    public Sequence Hide()
    {
        if (IsTransitioning) return Refuse("is transitioning. Hide operation ignored.");
        if (!IsVisible) return Refuse("is already hidden. Hide operation ignored.");

        IsTransitioning = true;
        return Node.Sequence()
            .AppendCallback(() =>
            {
                Log.Info($"#UI# Trying to hide element {Node.Name}");
                PreHide();
                Group.Interactable = false;
            })
            .Append(HideInternal())
            .AppendCallback(() =>
            {
                Log.Info($"#UI# Element {Node.Name} finished hidding.");
                Settle(visible: false);
                PostHide();
                onHide?.Invoke(this);
            });
    }

    public void ShowInstantly()
    {
        PreShow();
        Settle(visible: true);
        ShowInstantlyInternal();
        PostShow();
    }

    public void HideInstantly()
    {
        PreHide();
        Settle(visible: false);
        HideInstantlyInternal();
        PostHide();
    }

    public void GainFocus()
    {
        HasFocus = true;
        SubscribeToEvents();
        if (CloseButton is not null) On(CloseButton, AskToClose);
        SubscribeToFrame();
        GainFocusInternal();
    }

    public void LoseFocus()
    {
        HasFocus = false;
        UnSubscribeToEvents();
        LoseFocusInternal();
    }

    /// <summary>Canvases within it keep their distance to its own.</summary>
    public void ChangeSortOrder(int order)
    {
        var shift = order - SortingOrder;
        foreach (var canvas in Node.GetAllInChildren<Canvas>()) canvas.Order += shift;
    }

    /// <summary>The back key can't close it, but asks whether to leave altogether.</summary>
    public virtual bool IsDeadEnd => false;

    /// <summary>Escape. A menu that wants an answer overrides it with nothing.</summary>
    public virtual void OnAndroidBackButtonClicked()
    {
        if (IsDeadEnd) return;

        if (CloseButton is null) AskToClose();
        else CloseButton.Invoke();
    }

    /// <summary>For a menu whose motion has failed: it ends up where it was going, and none of its hooks is asked again.</summary>
    internal void JumpTo(bool visible)
    {
        Settle(visible);
        Node.Active = visible;
        Group.Alpha = 1;
    }

    protected virtual void PreShow() { }

    protected virtual Sequence ShowInternal() => UIAnimations.FadeIn(Group, FadeSeconds);

    protected virtual void ShowInstantlyInternal() => (Node.Active, Group.Alpha) = (true, 1);

    protected virtual void PostShow() { }

    protected virtual void GainFocusInternal() { }

    protected virtual void LoseFocusInternal() { }

    protected virtual void PreHide() { }

    protected virtual Sequence HideInternal() => UIAnimations.FadeOut(Group, FadeSeconds);

    protected virtual void HideInstantlyInternal() => (Node.Active, Group.Alpha) = (false, 0);

    protected virtual void PostHide() { }

    /// <summary>Apart from `SubscribeToEventsInternal`, which a screen may override without a thought for its base.</summary>
    private protected virtual void SubscribeToFrame() { }

    void AskToClose() => onCloseButtonClicked?.Invoke(this);

    void Settle(bool visible)
    {
        IsVisible = visible;
        IsTransitioning = false;
        Group.Interactable = true;
        Group.BlocksPointer = visible;
    }

    Sequence Refuse(string why) => Node.Sequence().AppendCallback(() => Log.Warn($"#UI# Element {Node.Name} {why}"));
}
