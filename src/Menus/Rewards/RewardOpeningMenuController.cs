using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Shows gained resources as they fly from a source to their counters and bars.</summary>
interface IResourcesTrackingUIService
{
    Sequence ShowResourcesTracking(IReadOnlyList<IResourceUIModel> resources, Node source);
}

/// <summary>Sent when the rewards screen has closed and its resources have reached their counters.</summary>
sealed record RewardMenuClosedEvent : IMessageBusEvent;

/// <summary>Presents what the player has just been given.</summary>
sealed class RewardOpeningMenuController(
    RewardOpeningMenuUIService service,
    LoadingPopupMenuController loadingPopup,
    IMessageBus bus,
    Lazy<IResourcesTrackingUIService>? tracking = null) : GorvashMenuController<RewardOpeningMenuView>(RewardOpeningLayout.Build)
{
    readonly Queue<RewardsOpeningListUIModel> _waiting = [];
    RewardsOpeningListUIModel _shown = null!;

    /// <summary>Rewards are being shown, or are about to be.</summary>
    public bool IsBusy => _waiting.Count > 0 || IsOpen || IsTransitioning;

    /// <summary>
    /// Can be called at any moment, also from the reply to a call: it waits for the loading popup and for earlier rewards to go.
    /// </summary>
    public void Show(params IEnumerable<Prize> prizes) => Show(prizes, icon: null);

    /// <summary>Presents prizes. `icon` is the picture that the claimed card had, if that differs from the currency's usual one.</summary>
    public void Show(IEnumerable<Prize> prizes, string? icon)
    {
        var model = service.GetModel(prizes, icon);
        if (model.Rewards.Count == 0) return;

        _waiting.Enqueue(model);
        if (_waiting.Count == 1) UISystem.StartRoutine(ShowWaiting());
    }

    protected override void SubscribeToEventsInternal() => On(Menu.CollectButton, Collect);

    public override void OnMenuShowStarted() => Menu.SetData(_shown);

    protected override void PostHide()
    {
        var obtained = _shown.ResourcesObtained();
        if (obtained.Count > 0 && tracking is not null) tracking.Value.ShowResourcesTracking(obtained, Menu.Node).AppendCallback(Announce);
        else Announce();
    }

    /// <summary>
    /// The first press opens what is still wrapped. This button is where the lobby has Play, so a player who presses that just as a new
    /// hero joins would otherwise never see the hero.
    /// </summary>
    void Collect()
    {
        if (Menu.IsUnwrapping) Menu.UnwrapAll();
        else HideMenu();
    }

    void Announce() => bus.Notify(new RewardMenuClosedEvent());

    IEnumerator<Wait> ShowWaiting()
    {
        while (_waiting.Count > 0)
        {
            while (IsOpen || IsTransitioning || loadingPopup.IsOpen) yield return Wait.Frame;
            _shown = _waiting.Dequeue();
            ShowMenu();
        }
    }
}
