using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The view of one of the game's screens. Only the screen's controller opens and closes it.</summary>
public class GorvashMenuView : Menu
{
    [Inject] readonly IGorvashSoundService _soundService = null!;

    /// <summary>A button that does the same as the back key. Usually the veil around a popup.</summary>
    [Assigned(Optional = true)] public GorvashButton? CloseButtonAlt;

    /// <summary>The animation that shows and hides the view. If null, the view fades in and out.</summary>
    [Assigned(Optional = true)] public UIVisibilityAnimationBase? UIAnimationBase;

    public eUISound? OpenSound { get; set; }

    public eUISound? CloseSound { get; set; }

    public virtual bool ShouldShowMainMenuOnHide => true;

    public virtual bool ShouldHideMainMenuOnShow => false;

    /// <summary>
    /// True if the view replaces a menu that disappears at the same moment. It then doesn't fade in, or the lobby would be seen meanwhile.
    /// Showing it still takes as long as a fade, so that a double click can't press a button on each of the two.
    /// </summary>
    internal bool TakesAnothersPlace { get; set; }

    [Inject] protected Texts Texts { get; private set; } = null!;

    /// <summary>Called after the controller has set the model, and before the view appears.</summary>
    public virtual void OnMenuShowStarted() { }

    public bool IsInteractionEnabled { get; private set; } = true;

    public void SetInteractionEnabled(bool enabled) => IsInteractionEnabled = Group.Interactable = Group.BlocksPointer = enabled;

    protected override Sequence ShowInternal()
    {
        var fades = UIAnimationBase is null && !TakesAnothersPlace;
        return Node.Sequence()
            .AppendCallback(() =>
            {
                Node.Active = true;
                Group.Alpha = fades ? 0 : 1;
            })
            .Append(fades ? base.ShowInternal() : UIAnimationBase?.Show() ?? Node.Sequence().AppendInterval(FadeSeconds))
            .AppendCallback(() => Play(OpenSound));
    }

    protected override Sequence HideInternal() => Node.Sequence()
        .Append(UIAnimationBase?.Hide() ?? base.HideInternal())
        .AppendCallback(() => Play(CloseSound));

    private protected override void SubscribeToFrame()
    {
        if (CloseButtonAlt is not null) On(CloseButtonAlt, OnAndroidBackButtonClicked);
    }

    void Play(eUISound? sound)
    {
        if (sound is { } given) _soundService.PlaySound(given);
    }
}
