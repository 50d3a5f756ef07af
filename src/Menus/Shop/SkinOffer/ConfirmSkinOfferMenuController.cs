using Gorvash.Client;

namespace Gorvash.Menus;

/// A closer look at one skin: with its price, or with what stands between the player and it.
sealed class ConfirmSkinOfferMenuController(
    SkinsUIService skins,
    ShopAlertsIndicatorUIService alerts,
    PurchaseService purchases,
    MissingResourcesService missing,
    Lazy<IShopEntrance> shop) : GorvashMenuController<ConfirmSkinOfferMenuView>(ConfirmSkinOfferMenuLayout.Build)
{
    SkinUIModel _skin = null!;

    public void ShowMenu(string skinId)
    {
        if (skins.GetSkin(skinId) is not { } skin) return;

        _skin = skin;
        ShowMenu();
    }

    protected override void SubscribeToEventsInternal()
    {
        var button = Menu.BuyButton;
        On(button, Buy);
        On(button.OnNotEnoughResources, _ =>
            missing.ShowMissing(button.Cost, "UI_MISSING_RESOURCES_SKIN_UNLOCK_FORMAT", button.Node, GoToResources));
        On(Menu.OfferEnded, _ => OnOfferEnded());
        On<OffersRefreshedEvent>(_ => Refresh());
        On<SeasonPassRefreshedEvent>(_ => Refresh());
    }

    public override void OnMenuShowStarted() => Refresh();

    void Refresh()
    {
        _skin = skins.GetSkin(_skin.Id) ?? _skin;
        if (_skin.Offer is { } offer) alerts.SetOffersAsViewed(offer.Id);
        Menu.SetData(_skin);
    }

    /// Always on the terms that are shown: an offer that has just ended doesn't turn into a purchase at the full price.
    void Buy()
    {
        if (_skin.Offer is { } offer) purchases.PurchaseOffer(offer.Id, OnOfferEnded);
        else purchases.PurchaseSkin(_skin.Id);
    }

    void OnOfferEnded()
    {
        Refresh();
        Menu.ShowOfferEnded();
    }

    void GoToResources() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
