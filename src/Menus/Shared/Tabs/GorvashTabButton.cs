namespace Gorvash.Menus;

/// <summary>One of a row of tabs. The selected tab is a bright button with a ring, the others are dark.</summary>
class GorvashTabButton : GorvashButton
{
    [Inject] readonly Texts _texts = null!;

    /// <summary>Shown while the tab is locked. A tab without it can't be locked.</summary>
    [Assigned(Optional = true)] public Node? LockImage;
    [Assigned(Optional = true)] public WarningMessageWidget? Warning;

    [Assigned(Optional = true)] public Label? Caption;

    public GorvashTabButton() => DisabledFace = null;

    /// <summary>Key of the warning that is shown when the locked tab is pressed.</summary>
    public string WarningKey { get; init; } = "";

    public int Index { get; internal set; }

    public bool IsSelected { get; private set; }

    public bool IsLocked { get; private set; }

    public void SetLock(bool isLocked)
    {
        if (LockImage is not null) LockImage.Active = IsLocked = isLocked;
    }

    /// <summary>Selects or deselects the tab. Returns the sequence that changes its look.</summary>
    internal Sequence SetSelected(bool isSelected)
    {
        IsSelected = isSelected;
        return ChangeLook();
    }

    protected virtual Sequence ChangeLook()
    {
        Face = IsSelected ? Theme.Chosen : Theme.Deep;
        Caption?.Colour = IsSelected ? Theme.Cream : Theme.Secondary;
        return Node.Sequence();
    }

    protected override void OnClickInvoke()
    {
        if (IsLocked) Warning?.Show(_texts.Get(WarningKey));
        else base.OnClickInvoke();
    }
}

/// <summary>A tab that is wider while it is chosen, and fades from one content to another.</summary>
sealed class TabButton(float nonSelectedWidth, float selectedWidth) : GorvashTabButton
{
    const float Seconds = .2f;

    [Assigned] public CanvasGroup NonSelectedArea = null!, SelectedArea = null!, ResizableArea = null!;

    protected override Sequence ChangeLook() => base.ChangeLook()
        .Append(UIAnimations.FadeIn(IsSelected ? SelectedArea : NonSelectedArea, Seconds))
        .Join(UIAnimations.FadeOut(IsSelected ? NonSelectedArea : SelectedArea, Seconds))
        .Join(UIAnimations.ResizeHorizontal(
            ResizableArea, ResizableArea.Node.Rect.SizeDelta.X, IsSelected ? selectedWidth : nonSelectedWidth, Seconds));
}
