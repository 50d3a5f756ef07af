using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>A closer look at one skin: with its price, or with what stands between the player and it.</summary>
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

    /// <summary>Once the loading popup has gone.</summary>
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

    /// <summary>Always on the terms that are shown: an offer that has just ended doesn't turn into a purchase at the full price.</summary>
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
