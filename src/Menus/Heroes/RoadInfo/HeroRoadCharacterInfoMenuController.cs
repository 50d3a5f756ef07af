using Gorvash.Client;

namespace Gorvash.Menus;

/// A hero that the player lacks, and the way to it: the road, the season or an offer.
sealed class HeroRoadCharacterInfoMenuController(
    HeroRoadCharacterInfoMenuUIService service,
    HeroRoadUIService road,
    OffersSystem offers,
    MissingResourcesService missing,
    Lazy<IShopEntrance> shop,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<TechniqueDetailsMenuController> details)
    : GorvashMenuController<HeroRoadCharacterInfoMenuView>(HeroRoadCharacterInfoMenuLayout.Build), IUIOnOfferPurchased
{
    HeroRoadCharacterInfoUIModel? _model;
    Action _unlock = () => { };

    public void ShowMenu(string heroId)
    {
        _model = service.GetMenuModel(heroId);
        _unlock = () => road.OnUnlockRoadInProgressButtonClicked(
            Menu.UnlockButton, () => HideMenu().AppendCallback(() => road.UnlockHeroRoadCharacter(heroId)));
        ShowMenu();
    }

    /// `onEnded` runs, and this screen goes, if the offer turns out to be over.
    public void ShowMenuFromShop(string offerId, Action onEnded)
    {
        _model = service.GetShopMenuModel(offerId);
        _unlock = () => loadingPopup.Value.While(() => offers.Purchase(offerId, Ended));
        if (_model is null) onEnded();
        else ShowMenu();

        void Ended()
        {
            HideWhenPossible();
            onEnded();
        }
    }

    /// Once the loading popup has gone.
    public void OnOfferPurchased() => HideWhenPossible(instantly: true);

    protected override void SubscribeToEventsInternal()
    {
        var button = Menu.UnlockButton;
        On(button, () => _unlock());
        On(button.OnNotEnoughResources, _ =>
            missing.ShowMissing(button.Cost, "UI_MISSING_RESOURCES_HERO_UNLOCK_FORMAT", button.Node, OnMissingResourcesButtonClicked));
        On(Menu.Arsenal.Button, () => details.Value.ShowMenu(Menu.Arsenal.Model.HeroId, withUpgradeInfo: false));
    }

    public override void OnMenuShowStarted() => Menu.SetData(_model);

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
