using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>A hero that the player lacks, and the way to it: the road, the season or an offer.</summary>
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

    /// <summary>`onEnded` runs, and this screen goes, if the offer turns out to be over.</summary>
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

        // This one, or another before it in the queue: what the screen says of the way is no longer true.
        On<OnCharacterUnlocked>(_ => HideWhenPossible(instantly: true));
        On(Menu.Arsenal.Button, () => details.Value.ShowMenu(Menu.Arsenal.Model.HeroId, withUpgradeInfo: false));
    }

    public override void OnMenuShowStarted() => Menu.SetData(_model);

    void OnMissingResourcesButtonClicked() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
