using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The screen about a hero that the player lacks, and how to get it: by the road, the season pass or an offer.</summary>
sealed class HeroRoadCharacterInfoMenuController(
    HeroRoadCharacterInfoMenuUIService service,
    HeroRoadUIService road,
    OffersSystem offers,
    MissingResourcesService missing,
    Lazy<IShopEntrance> shop,
    Lazy<LoadingPopupMenuController> loadingPopup,
    Lazy<TechniqueDetailsMenuController> details)
    : GorvashMenuController<HeroRoadCharacterInfoMenuView>(HeroRoadCharacterInfoMenuLayout.Build)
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

    /// <summary>Shows the hero of an offer in the shop. If the offer is already over, the screen closes and `onEnded` is called.</summary>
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

    protected override void SubscribeToEventsInternal()
    {
        var button = Menu.UnlockButton;
        On(button, () => _unlock());
        On(button.OnNotEnoughResources, _ =>
            missing.ShowMissing(button.Cost, "UI_MISSING_RESOURCES_HERO_UNLOCK_FORMAT", button.Node, OnMissingResourcesButtonClicked));

        // Either this hero was unlocked or one before it on the road. What the screen says about getting the hero is out of date.
        On<OnCharacterUnlocked>(_ => HideWhenPossible(instantly: true));
        On(Menu.Arsenal.Button, () => details.Value.ShowMenu(Menu.Arsenal.Model.HeroId, withUpgradeInfo: false));
    }

    public override void OnMenuShowStarted() => Menu.SetData(_model);

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
