namespace Gorvash.Menus;

/// <summary>
/// One of the pages of a screen. Its node has a `CanvasGroup`.
/// It is subscribed to events from the moment it begins to appear until it begins to disappear.
/// </summary>
abstract class SubMenu<TModel> : BaseWidget
{
    const float FadeSeconds = .2f;

    /// <summary>The animation that shows and hides the page. If null, the page fades in and out.</summary>
    [Assigned(Optional = true)] public UIVisibilityAnimationBase? MenuAnimation;

    public int Index { get; internal set; }

    public TModel Model { get; private set; } = default!;

    public bool IsVisible => Node.Active;

    protected sealed override bool SubscribesWithOwner => false;

    CanvasGroup Group => field ??= Node.Require<CanvasGroup>();

    public void SetData(TModel model)
    {
        Model = model;
        SetDataInternal();
    }

    /// <summary>Shows the model. Called whenever the page begins to appear, and when the screen asks for it.</summary>
    public virtual void Refresh() { }

    internal Sequence Show() => Node.Sequence()
        .AppendCallback(BeginShow)
        .Append(MenuAnimation?.Show() ?? GorvashUIAnimations.FadeIn(Group, FadeSeconds))
        .AppendCallback(EndShow);

    internal Sequence Hide() => Node.Sequence()
        .AppendCallback(BeginHide)
        .Append(MenuAnimation?.Hide() ?? UIAnimations.FadeOut(Group, FadeSeconds))
        .AppendCallback(EndHide);

    protected virtual void SetDataInternal() { }

    protected virtual void PreShow() { }

    protected virtual void PostShow() { }

    protected virtual void PreHide() { }

    protected virtual void PostHide() { }

    void BeginShow()
    {
        Node.Active = true;
        Group.Interactable = false;
        SubscribeToEvents();
        PreShow();
        Refresh();
    }

    void EndShow()
    {
        PostShow();
        Group.Interactable = true;
    }

    void BeginHide()
    {
        PreHide();
        UnSubscribeToEvents();
        Group.Interactable = false;
    }

    void EndHide()
    {
        Node.Active = false;
        PostHide();
    }
}
