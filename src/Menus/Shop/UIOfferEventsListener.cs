using Gorvash.Client.Kernel;
using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// Presents an offer or a skin, wherever it was bought.
sealed class UIOfferEventsListener(
    IMessageBus bus,
    Lazy<ConfirmHeroAndSkinOfferMenuController> bundle,
    Lazy<ConfirmSkinOfferMenuController> skin,
    Lazy<HeroRoadCharacterInfoMenuController> hero,
    Lazy<RewardOpeningMenuController> rewards) : IInitializable, IDisposable
{
    public void Initialize()
    {
        bus.Subscribe<OnOfferPurchased>(OnOfferPurchased);
        bus.Subscribe<OnSkinPurchased>(OnSkinPurchased);
    }

    public void Dispose()
    {
        bus.UnSubscribe<OnOfferPurchased>(OnOfferPurchased);
        bus.UnSubscribe<OnSkinPurchased>(OnSkinPurchased);
    }

    void OnOfferPurchased(OnOfferPurchased purchase) => Present(purchase.Offer.GetPrizes());

    void OnSkinPurchased(OnSkinPurchased purchase) => Present(Prize.Skin(purchase.SkinId));

    /// All wait for the loading popup to go, and take their turns in this order.
    void Present(params IEnumerable<Prize> prizes)
    {
        bundle.Value.HideWhenPossible(instantly: true);
        skin.Value.HideWhenPossible(instantly: true);
        hero.Value.HideWhenPossible(instantly: true);
        rewards.Value.Show(prizes);
    }
}
