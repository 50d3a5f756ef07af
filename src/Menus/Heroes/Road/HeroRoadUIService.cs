using Gorvash.Client.Meta;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// How a locked hero is to be had. Only the next in line has a `Progress`; its `Cost` is in gems until that is complete.
sealed record HeroUnlockUIModel(IResourceUIModel Cost, ResourceProgressBarUIModel? Progress)
{
    public static readonly HeroUnlockUIModel Sample = new(new BasicResourceUIModel(eResource.GEMS, 48), new(eResource.ESSENCE, 620, 800));
}

sealed class HeroRoadUIService(
    HeroRoadsSystem road,
    MissingResourcesService missing,
    Lazy<IShopEntrance> shop,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<RewardOpeningMenuController> rewards)
{
    /// None for a hero that the road doesn't offer.
    public HeroUnlockUIModel? GetUnlockModel(string heroId)
    {
        if (road.GetPurchasePrice(heroId) is not { } price) return null;

        var currency = price.Full.Resource.ToResource();
        return new(
            price.Gems > 0 ? new BasicResourceUIModel(eResource.GEMS, price.Gems) : new BasicResourceUIModel(currency, price.Held),
            price.IsInProgress ? new ResourceProgressBarUIModel(currency, price.Held, price.Full.Amount) : null);
    }

    /// Asks first where it would take gems.
    public void UnlockHeroRoadCharacter(string heroId, BuyButton button)
    {
        if (button.Cost is [{ Resource: eResource.GEMS } gems]) missing.ShowConfirm(gems, button.Node, Purchase);
        else Purchase();

        void Purchase() => loadingPopup.Value.While(() => road.PurchaseCharacter(heroId, _ => rewards.Value.Show(Prize.Hero(heroId))));
    }

    public void ShowMissing(BuyButton button) =>
        missing.ShowMissing(button.Cost, "UI_MISSING_RESOURCES_HERO_UNLOCK_FORMAT", button.Node, shop.Value.ShowResources);
}
