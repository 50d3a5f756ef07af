using Gorvash.Client.Kernel;
using Gorvash.Client.Meta;

namespace Gorvash.Menus;

/// Presents what an offer held, wherever it was bought.
sealed class UIOfferEventsListener(
    IMessageBus bus, Lazy<ConfirmOfferMenuController> confirmation, Lazy<RewardOpeningMenuController> rewards) : IInitializable, IDisposable
{
    public void Initialize() => bus.Subscribe<OfferPurchasedEvent>(OnOfferPurchased);

    public void Dispose() => bus.UnSubscribe<OfferPurchasedEvent>(OnOfferPurchased);

    void OnOfferPurchased(OfferPurchasedEvent purchase)
    {
        // Both wait for the loading popup to go, and take their turns in this order.
        confirmation.Value.HideWhenPossible(instantly: true);
        rewards.Value.Show(purchase.Offer.GetPrizes());
    }
}
