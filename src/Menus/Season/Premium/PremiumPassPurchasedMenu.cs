using Gorvash.Client.Kernel;
using Gorvash.Client;

namespace Gorvash.Menus;

sealed class PremiumPassPurchasedMenuView : GorvashMenuView
{
    public PremiumPassPurchasedMenuView() => OpenSound = eUISound.SkinUnlocked;

    /// It leaves by itself.
    public override void OnBackButtonClicked() { }
}

/// Celebrates the pass wherever it was bought, goes back to the lobby, and presents what the premium quests had saved up.
sealed class PremiumPassPurchasedMenuController(LoadingPopupMenuController loadingPopup, Lazy<RewardOpeningMenuController> rewards)
    : GorvashMenuController<PremiumPassPurchasedMenuView>(PremiumPassLayouts.Purchased)
{
    const float StaySeconds = 1.6f;

    public void Show(SeasonPassPurchasedEvent purchase) => UISystem.StartRoutine(Celebrate(purchase));

    IEnumerator<Wait> Celebrate(SeasonPassPurchasedEvent purchase)
    {
        while (loadingPopup.IsOpen || UISystem.IsAnyMenuMoving) yield return Wait.Frame;

        ShowMenu();
        yield return Wait.Seconds(StaySeconds);
        UISystem.CloseToInstantly(UISystem.MainMenu!).AppendCallback(() => rewards.Value.Show(purchase.Prizes));
    }
}

sealed class UISeasonPassEventsListener(IMessageBus bus, Lazy<PremiumPassPurchasedMenuController> purchased) : IInitializable, IDisposable
{
    public void Initialize() => bus.Subscribe<SeasonPassPurchasedEvent>(OnPurchased);

    public void Dispose() => bus.UnSubscribe<SeasonPassPurchasedEvent>(OnPurchased);

    void OnPurchased(SeasonPassPurchasedEvent purchase) => purchased.Value.Show(purchase);
}
