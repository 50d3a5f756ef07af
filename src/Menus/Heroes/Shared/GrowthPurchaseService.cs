using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Buys a level or a skill. The server takes gems for what the player lacks of the price, so the player is asked first.</summary>
sealed class GrowthPurchaseService(
    Lazy<LoadingPopupMenuController> loadingPopup,
    MissingResourcesService missing,
    MissingResourcesExchangeAnalyticsService exchanges)
{
    public void Buy(Action send) => loadingPopup.Value.While(send);

    public void OfferExchange(BuyButtonBasic button, string formatKey, eConversionResourceType type, Action send, Action toShop)
    {
        var cost = button.Cost;
        missing.ShowExchange(cost, formatKey, button.Node, Accepted, withoutChange: toShop);

        void Accepted()
        {
            exchanges.SaveResourcesExchangeData(cost.Select(part => new ResourceAmount(part.Resource.ToStaticId(), part.Amount)), type);
            Buy(send);
        }
    }
}
