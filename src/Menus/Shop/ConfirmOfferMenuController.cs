namespace Gorvash.Menus;

/// A closer look at an offer of a hero with a skin, before gems are spent on it.
sealed class ConfirmOfferMenuController(
    PurchaseService purchases,
    MissingResourcesService missing,
    Lazy<ShopMenuController> shop) : GorvashMenuController<ConfirmOfferMenuView>(ConfirmOfferMenuLayout.Build)
{
    const string MissingFormatKey = "UI_MISSING_RESOURCES_HERO_AND_SKIN_UNLOCK_FORMAT";

    ShopOfferUIModel _offer = null!;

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

    public override void OnMenuShowStarted() => Menu.SetData(_offer);

    protected override void PostHide() => Menu.Figures.DespawnWidgets();

    void OnOfferEnded()
    {
        HideWhenPossible();
        shop.Value.ShowOfferEnded();
    }

    void GoToResources() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
