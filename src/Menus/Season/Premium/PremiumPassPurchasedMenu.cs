/*
 * Reacts to a bought season pass with a short celebration, followed by the prizes. The listener
 * receives the bus event and passes it to the controller, which starts a routine. The routine
 * waits for other menus to settle, shows the screen for a fixed time, then closes down to the main
 * menu and opens the rewards.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed class PremiumPassPurchasedMenuView : GorvashMenuView
{
    public PremiumPassPurchasedMenuView() => OpenSound = eUISound.SkinUnlocked;

    public static Node Layout() => Frames.Bare(new PremiumPassPurchasedMenuView(),
        Backdrops.Violet(),
        Backdrops.Rays(Place.Centre(1500, 1500).Moved(0, 100)),
        new Node("Confetti") { new Confetti(48) },
        Pictures.Named("icon_crown", Place.Centre(420, 420).Moved(0, 100)).With(new Arrival(scale: .2f)),
        Labels.Plain("UI_PREMIUM_PASS_PURCHASED", Theme.Result, Place.Centre(1700, 160).Moved(0, -240)).With(new Arrival(up: -60)));

    /// <summary>Does nothing, since the screen closes by itself.</summary>
    public override void OnAndroidBackButtonClicked() { }
}

/// <summary>Celebrates the purchase of a premium pass, returns to the lobby, and presents what the completed premium quests pay.</summary>
sealed class PremiumPassPurchasedMenuController(LoadingPopupMenuController loadingPopup, Lazy<RewardOpeningMenuController> rewards)
    : GorvashMenuController<PremiumPassPurchasedMenuView>(PremiumPassPurchasedMenuView.Layout)
{
    /// <summary>
    /// Counted from the call of `ShowMenu`, so an opening animation uses up part of it.
    /// </summary>
    const float StaySeconds = 1.6f;

    public void Show(OnSeasonPassPurchased purchase) => UISystem.StartRoutine(ShowPremiumPrizes(purchase));

    IEnumerator<Wait> ShowPremiumPrizes(OnSeasonPassPurchased purchase)
    {
        while (loadingPopup.IsOpen || UISystem.IsAnyMenuMoving) yield return Wait.Frame;

        // Reached only when the loading popup is closed and no menu is moving, which the loop
        // above checks once a frame.
        ShowMenu();
        yield return Wait.Seconds(StaySeconds);
        // The rewards open in the callback, after the close, since closing to the main menu would
        // otherwise take them along.
        UISystem.CloseToInstantly(UISystem.MainMenu!).AppendCallback(() => rewards.Value.Show(purchase.Prizes));
    }
}

sealed class UISeasonPassEventsListener(IMessageBus bus, Lazy<PremiumPassPurchasedMenuController> purchased) : IInitializable, IDisposable
{
    public void Initialize() => bus.Subscribe<OnSeasonPassPurchased>(OnSeasonPassPurchased);

    public void Dispose() => bus.UnSubscribe<OnSeasonPassPurchased>(OnSeasonPassPurchased);

    void OnSeasonPassPurchased(OnSeasonPassPurchased purchase) => purchased.Value.Show(purchase);
}

sealed class PremiumPurchasedSample() : MenuSample<PremiumPassPurchasedMenuView>("premium-purchased", PremiumPassPurchasedMenuView.Layout);
