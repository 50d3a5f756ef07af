using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>What a screen of the game shows. Only its controller opens and closes it.</summary>
public class GorvashMenuView : Menu
{
    [Inject] readonly IGorvashSoundService _soundService = null!;

    /// <summary>Does what the back key does: as a rule, the veil around a popup.</summary>
    [Assigned(Optional = true)] public GorvashButton? CloseButtonAlt;

    /// <summary>Without one it fades.</summary>
    [Assigned(Optional = true)] public UIVisibilityAnimationBase? UIAnimationBase;

    public eUISound? OpenSound { get; set; }

    public eUISound? CloseSound { get; set; }

    public virtual bool ShouldShowMainMenuOnHide => true;

    public virtual bool ShouldHideMainMenuOnShow => false;

    /// <summary>What the other members of a party hear that the player is busy with here.</summary>
    internal virtual ePartyActivity PartyActivity => ePartyActivity.MENUS;

    /// <summary>Then it doesn't fade in, or the lobby would flash up between the two. It waits as long, so that a double click presses only one.</summary>
    internal bool TakesAnothersPlace { get; set; }

    [Inject] protected Texts Texts { get; private set; } = null!;

    /// <summary>After the controller has given it its model, and before it moves.</summary>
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
