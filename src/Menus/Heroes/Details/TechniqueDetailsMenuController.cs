using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The screen with a hero's attacks and stats, on which the player buys the hero's next level.</summary>
sealed class TechniqueDetailsMenuController(
    TechniqueDetailsMenuUIService service, GrowthPurchaseService purchases, Lazy<IShopEntrance> shop)
    : GorvashMenuController<TechniqueDetailsMenuView>(TechniqueDetailsMenuLayout.Build)
{
    const string MissingFormat = "UI_MISSING_RESOURCES_HERO_IMPROVE_FORMAT";

    string _heroId = "";
    bool _showWithUpgradeInfo;

    public void ShowMenu(string heroId, bool withUpgradeInfo)
    {
        _heroId = heroId;
        _showWithUpgradeInfo = withUpgradeInfo;
        ShowMenu();
    }

    protected override void SubscribeToEventsInternal()
    {
        var improve = Menu.Stats.ImproveButton;
        On(improve, () => purchases.Buy(LevelUp));
        On(improve.OnNotEnoughResources, _ =>
            purchases.OfferExchange(
                improve, MissingFormat, eConversionResourceType.LEVEL_UP_CHARACTER, LevelUp, OnExchangeButtonClickedWithoutChange));
        On<OnCharacterLevelUp>(_ => HideWhenPossible());
    }

    public override void OnMenuShowStarted() => Menu.SetData(service.GetTechniqueDetailsMenuModel(_heroId, _showWithUpgradeInfo));

    void LevelUp() => service.LevelUpHero(_heroId);

    /// <summary>Closes this screen before opening the shop, because the shop may open it for another hero.</summary>
    void OnExchangeButtonClickedWithoutChange() => HideMenu().AppendCallback(shop.Value.ShowResources);
}
