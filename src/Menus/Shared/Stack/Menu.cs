namespace Gorvash.Menus;

/// <summary>A screen or a popup. Its node has a `Canvas` and a `CanvasGroup`. It reacts to input only while it has the focus.</summary>
public abstract class Menu : BaseWidget
{
    protected const float FadeSeconds = .2f;

    /// <summary>The back key presses it too.</summary>
    [Assigned(Optional = true)] public GorvashButton? CloseButton;

    float _shownAt;

    public event Action<Menu>? onShow, onHide, onCloseButtonClicked;

    /// <summary>True from the end of the motion that shows the menu to the end of the motion that hides it.</summary>
    public bool IsVisible { get; private set; }

    /// <summary>True from the call that shows or hides the menu, and not only from the next picture, to the end of that motion.</summary>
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

    /// <summary>Sets the sort order of the menu's canvas, and shifts the canvases inside the menu by the same amount.</summary>
    public void ChangeSortOrder(int order)
    {
        var shift = order - SortingOrder;
        foreach (var canvas in Node.GetAllInChildren<Canvas>()) canvas.Order += shift;
    }

    /// <summary>True if the back key can't close the menu, but asks whether to leave.</summary>
    public virtual bool IsDeadEnd => false;

    /// <summary>Called when Escape is pressed. A menu that the player has to answer overrides this with an empty method.</summary>
    public virtual void OnAndroidBackButtonClicked()
    {
        if (IsDeadEnd) return;

        if (CloseButton is null) AskToClose();
        else CloseButton.Invoke();
    }

    /// <summary>Shows or hides a menu at once whose motion has failed, without calling its hooks again.</summary>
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

    /// <summary>Subscriptions of base classes. Screens can thus override `SubscribeToEventsInternal` without calling the base.</summary>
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
