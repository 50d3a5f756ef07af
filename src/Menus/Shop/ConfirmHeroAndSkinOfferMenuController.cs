namespace Gorvash.Menus;

/// <summary>Shows an offer of a hero with a skin in detail, with the button that buys it.</summary>
sealed class ConfirmHeroAndSkinOfferMenuController(
    PurchaseService purchases,
    MissingResourcesService missing,
    Lazy<ShopMenuController> shop)
    : GorvashMenuController<ConfirmHeroAndSkinOfferMenuView>(ConfirmHeroAndSkinOfferMenuLayout.Build), IUIOnOfferPurchased
{
    const string MissingFormatKey = "UI_MISSING_RESOURCES_HERO_AND_SKIN_UNLOCK_FORMAT";

    OfferBaseUIModel _offer = null!;

    public void ShowMenu(OfferBaseUIModel offer)
    {
        _offer = offer;
        ShowMenu();
    }

    /// <summary>Closes the screen as soon as the loading popup has gone.</summary>
    public void OnOfferPurchased() => HideWhenPossible(instantly: true);

    protected override void SubscribeToEventsInternal()
    {
        var button = Menu.BuyButton;
        On(button, () => purchases.PurchaseOffer(_offer.Id, OnOfferEnded));
        On(button.OnNotEnoughResources,
            _ => missing.ShowMissing(button.Cost, MissingFormatKey, button.Node, OnMissingResourcesButtonClicked));
    }

    public override void OnMenuShowStarted() => Menu.SetData(_offer);

    protected override void PostHide() => Menu.Figures.DespawnWidgets();

    void OnOfferEnded()
    {
        HideWhenPossible();
        shop.Value.OnCantPurchaseOffer();
    }

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
