using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroSelectionMenuController(
    HeroSelectionMenuUIService service, Lazy<HeroInfoMenuController> heroInfo, Lazy<TechniqueDetailsMenuController> details)
    : GorvashMenuController<HeroSelectionMenuView>(HeroSelectionMenuLayout.Build)
{
    protected override void InitializeInternal()
    {
        Menu.CardClicked += heroId => heroInfo.Value.ShowMenu(heroId);
        Menu.ImproveClicked += heroId => details.Value.ShowMenu(heroId, withUpgradeInfo: true);
    }

    /// New quests move the cards' marks.
    protected override void SubscribeToEventsInternal() => On<OnSeasonPassRefreshed>(_ => OnGainFocus());

    public override void OnMenuShowStarted() => Menu.SetData(service.GetHeroSelectionUIModel());

    public override void OnGainFocus() => Menu.Refresh(service.GetHeroSelectionUIModel());
}

sealed class HeroesLobbyEntry() : LobbyEntry<HeroSelectionMenuController>(LobbyPlace.Heroes)
{
    protected override Node[] Alerts =>
    [
        Badges.Count().When<HeroesUpgradeableAlertIndicatorWidgetCondition>(),
        Panels.Tag("UI_NEW", Theme.Gain, Engine.UI.Place.TopLeft(96, 36).Inset(-8, -20)).When<HeroesNewAlertIndicatorWidgetCondition>(),
    ];

    public override void SubscribeToEvents() => RefreshOn<OnCharacterLevelUp>();
}

sealed class HeroesUpgradeableAlertIndicatorWidgetCondition(HeroAlertIndicatorsUIService alerts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => alerts.GetUpgradeableHeroesAmount();
}

sealed class HeroesNewAlertIndicatorWidgetCondition(HeroAlertIndicatorsUIService alerts) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => alerts.GetNewHeroesAmount() > 0;
}
