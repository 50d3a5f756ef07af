using Gorvash.Client;

namespace Gorvash.Menus;

sealed class ShopMenuController(
    ShopMenuUIService service,
    ShopAlertsIndicatorUIService alerts,
    PurchaseService purchases,
    ResourcesUIService resources,
    UIEventsEmitter events,
    Lazy<PremiumPassPopupMenuController> premiumPass,
    Lazy<HeroRoadCharacterInfoMenuController> heroInfo,
    Lazy<ConfirmSkinOfferMenuController> skinConfirmation,
    Lazy<ConfirmHeroAndSkinOfferMenuController> confirmation) : GorvashMenuController<ShopMenuView>(ShopMenuLayout.Build), IShopEntrance
{
    public void ShowResources() => ShowWhenPossible(() => Menu.JumpToSection(eShopSection.RESOURCES));

    public void OnCantPurchaseOffer() => Menu.ShowWarningMessage("UI_SHOP_OFFER_ENDED");

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.Pass.Button, () => premiumPass.Value.ShowMenu());
        On(Menu.OfferClicked, OnOfferClicked);
        On(Menu.PackClicked, OnInGameSlotButtonClicked);
        On<OnOfferPurchased>(_ => Refresh());
        On<OnCharacterUnlocked>(_ => Refresh());
        On<OnSkinPurchased>(_ => Refresh());
        On<OnOffersRefreshed>(_ => Refresh());
        On<OnSeasonPassRefreshed>(_ => Refresh());
        On<OnSeasonPassPurchased>(_ => Refresh());
    }

    public override void OnMenuShowStarted()
    {
        Menu.List.Offset = 0;
        Refresh();
    }

    public override void OnGainFocus() => Menu.RefreshAlerts();

    protected override void PreHide() => alerts.SetCurrentOffersViewed();

    void Refresh() => Menu.SetData(service.GetMenuModel());

    void OnOfferClicked(OfferBaseUIModel offer)
    {
        if (offer.TimeLeft() == 0) OnCantPurchaseOffer();
        else if (offer.HasToys) ShowCloser(offer);
        else if (CheckPurse(new BasicResourceUIModel(eResource.GEMS, offer.Cost)))
        {
            purchases.PurchaseOffer(offer.Id, onEnded: OnCantPurchaseOffer);
            if (offer.IsDailyGift) events.OnButtonPressed("dailyGift");
        }
    }

    void ShowCloser(OfferBaseUIModel offer)
    {
        alerts.SetOfferAsViewed(offer.Id);
        offer.IsNew = false;

        if (offer.Prizes is [{ PrizeType: ePrizeType.SKIN } skin]) skinConfirmation.Value.ShowMenu(skin.Id);
        else if (offer.Prizes is [_]) heroInfo.Value.ShowMenuFromShop(offer.Id, onEnded: OnCantPurchaseOffer);
        else confirmation.Value.ShowMenu(offer);
    }

    void OnInGameSlotButtonClicked(ShopResourceSlotUIModel pack)
    {
        if (pack.TimeToWait() > 0) Menu.ShowWarningMessage("UI_SHOP_PACK_NOT_YET");
        else if (pack.Price is null) purchases.PurchaseInApp(pack.Id);
        else if (CheckPurse(pack.Price)) purchases.PurchaseInGame(pack.Id);
    }

    /// <summary>Returns true if the player can pay the price, and otherwise shows a warning.</summary>
    bool CheckPurse(IResourceUIModel price)
    {
        var canPay = resources.HasEnoughResource(price.Resource, price.Amount);
        if (!canPay) Menu.ShowWarningMessage("UI_NOT_ENOUGH_RESOURCES");
        return canPay;
    }
}

sealed class ShopLobbyEntry() : LobbyEntry<ShopMenuController>(LobbyPlace.Shop)
{
    protected override Node[] Alerts =>
    [
        Badges.Dot().When<ShopNewAlertIndicatorWidgetCondition>(),
        Badges.Word("UI_COST_FREE", Theme.Gain).When<ShopFreeAlertIndicatorWidgetCondition>(),
    ];

    public override void SubscribeToEvents() => RefreshOn<OnOffersRefreshed>();
}

/// <summary>Marks new offers, unless there is a free gift: its mark takes the same corner.</summary>
sealed class ShopNewAlertIndicatorWidgetCondition(ShopAlertsIndicatorUIService alerts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => alerts.HasNewOffers && !alerts.HasFreeOffers;
}

sealed class ShopFreeAlertIndicatorWidgetCondition(ShopAlertsIndicatorUIService alerts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => alerts.HasFreeOffers;
}
