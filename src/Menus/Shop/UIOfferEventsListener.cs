using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Presents the prizes whenever an offer or a skin has been bought, on whichever screen.</summary>
sealed class UIOfferEventsListener(IMessageBus bus, GorvashUISystem uiSystem, Lazy<RewardOpeningMenuController> rewards)
    : IInitializable, IDisposable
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

    void Present(params IEnumerable<Prize> prizes)
    {
        uiSystem.PropagateToListeners<IUIOnOfferPurchased>(screen => screen.OnOfferPurchased());
        rewards.Value.Show(prizes);
    }
}
