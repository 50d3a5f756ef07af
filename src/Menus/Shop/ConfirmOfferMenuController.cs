namespace Gorvash.Menus;

/// A closer look at an offer of a hero, a skin or both, before gems are spent on it.
sealed class ConfirmOfferMenuController(
    ShopAlertsIndicatorUIService alerts,
    PurchaseService purchases,
    MissingResourcesService missing,
    Lazy<ShopMenuController> shop) : GorvashMenuController<ConfirmOfferMenuView>(ConfirmOfferMenuLayout.Build)
{
    ShopOfferUIModel _offer = null!;

    string MissingFormatKey => _offer.Figures switch
    {
        [{ IsSkin: true }] => "UI_MISSING_RESOURCES_SKIN_UNLOCK_FORMAT",
        [_] => "UI_MISSING_RESOURCES_HERO_UNLOCK_FORMAT",
        _ => "UI_MISSING_RESOURCES_HERO_AND_SKIN_UNLOCK_FORMAT",
    };

    public void ShowMenu(ShopOfferUIModel offer)
    {
        _offer = offer;
        ShowMenu();
    }

    protected override void SubscribeToEventsInternal()
    {
        var button = Menu.BuyButton;
        On(button, () => purchases.PurchaseOffer(_offer.Id, OnOfferEnded));
        On(button.OnNotEnoughResources, _ => missing.ShowMissing(button.Cost, MissingFormatKey, button.Node, GoToResources));
    }

    public override void OnMenuShowStarted()
    {
        alerts.SetOffersAsViewed(_offer.Id);
        _offer.IsNew = false;
        Menu.SetData(_offer);
    }

    protected override void PostHide() => Menu.Figures.DespawnWidgets();

    void OnOfferEnded()
    {
        HideWhenPossible();
        shop.Value.ShowOfferEnded();
    }

    void GoToResources() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
