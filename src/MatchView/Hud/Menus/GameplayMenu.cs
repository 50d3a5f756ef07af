using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>
/// A screen over the match, shown and hidden by its presenter. The player can use it from the end of the show animation until `Hide`.
/// While it is shown, the sticks are hidden, and the header only shows the elements in `headerState`.
/// </summary>
public abstract class GameplayMenu(eGameplayHeaderState headerState) : BaseWidget
{
    [Inject] readonly ShownMenus _shownMenus = null!;

    [Assigned] internal CanvasGroup ContentCanvasGroup = null!;
    [Assigned] internal UIVisibilityAnimationBase Animation = null!;

    Sequence? _sequence;

    /// <summary>From the call of `Show` to that of `Hide`.</summary>
    public bool IsShown { get; private set; }

    protected override bool SubscribesWithOwner => false;

    public Sequence Show()
    {
        _sequence?.Complete();
        IsShown = true;
        return _sequence = Node.Sequence()
            .AppendCallback(() =>
            {
                Node.Active = true;
                SetInteractable(false);
                OnMenuShowStarted();
                _shownMenus.Add(this, headerState);
            })
            .Append(Animation.Show())
            .AppendCallback(() =>
            {
                SetInteractable(true);
                SubscribeToEvents();
                PostShow();
            });
    }

    /// <summary>Hides the menu, but leaves the header as it is. The presenter restores the header when the fight starts.</summary>
    public Sequence Hide()
    {
        _sequence?.Complete();
        IsShown = false;
        return _sequence = Node.Sequence()
            .AppendCallback(() =>
            {
                SetInteractable(false);
                UnSubscribeToEvents();
                _shownMenus.Remove(this);
            })
            .Append(Animation.Hide())
            .AppendCallback(() => Node.Active = false)
            .AppendCallback(PostHide);
    }

    protected virtual void OnMenuShowStarted() { }

    protected virtual void PostShow() { }

    protected virtual void PostHide() { }

    protected override void DisposeInternal() => _sequence?.Kill();

    void SetInteractable(bool value) => ContentCanvasGroup.Interactable = ContentCanvasGroup.BlocksPointer = value;
}

/// <summary>Hides the sticks and parts of the header while menus are shown. The sticks come back after the last menu.</summary>
sealed class ShownMenus(GamePlayHeader header, MobileButtonsManager controls)
{
    readonly HashSet<GameplayMenu> _shown = [];

    public void Add(GameplayMenu menu, eGameplayHeaderState headerState)
    {
        _shown.Add(menu);
        header.SetState(headerState);
        controls.SetVisualState(eBasicVisualState.HIDDEN);
    }

    public void Remove(GameplayMenu menu)
    {
        _shown.Remove(menu);
        if (_shown.Count == 0) controls.SetVisualState(eBasicVisualState.IDLE);
    }
}
