using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>Shows one skin in detail, with its price or the reason why the player can't buy it.</summary>
sealed class ConfirmSkinOfferMenuController(
    SkinsUIService skins,
    ShopAlertsIndicatorUIService alerts,
    PurchaseService purchases,
    MissingResourcesService missing,
    Lazy<IShopEntrance> shop)
    : GorvashMenuController<ConfirmSkinOfferMenuView>(ConfirmSkinOfferMenuLayout.Build), IUIOnOfferPurchased
{
    SkinSelectionSlotUIModel _skin = null!;

    public void ShowMenu(string skinId)
    {
        if (skins.GetConfirmSkinModel(skinId) is not { } skin) return;

        _skin = skin;
        ShowMenu();
    }

    /// <summary>Closes the screen as soon as the loading popup has gone.</summary>
    public void OnOfferPurchased() => HideWhenPossible(instantly: true);

    protected override void SubscribeToEventsInternal()
    {
        var button = Menu.BuyButton;
        On(button, OnBuySkinButtonClicked);
        On(button.OnNotEnoughResources, _ =>
            missing.ShowMissing(button.Cost, "UI_MISSING_RESOURCES_SKIN_UNLOCK_FORMAT", button.Node, OnMissingResourcesButtonClicked));
        On(Menu.OfferEnded, _ => OnOfferEnded());
        On<OnOffersRefreshed>(_ => Refresh());
        On<OnSeasonPassRefreshed>(_ => Refresh());
    }

    public override void OnMenuShowStarted() => Refresh();

    void Refresh()
    {
        _skin = skins.GetConfirmSkinModel(_skin.Id) ?? _skin;
        if (_skin.Offer is { } offer) alerts.SetOfferAsViewed(offer.Id);
        Menu.SetData(_skin);
    }

    /// <summary>Buys the skin on the terms shown. If its offer has just ended, the skin isn't bought at the full price instead.</summary>
    void OnBuySkinButtonClicked()
    {
        if (_skin.Offer is { } offer) purchases.PurchaseOffer(offer.Id, OnOfferEnded);
        else purchases.PurchaseSkin(_skin.Id);
    }

    void OnOfferEnded()
    {
        Refresh();
        Menu.ShowOfferEnded();
    }

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
