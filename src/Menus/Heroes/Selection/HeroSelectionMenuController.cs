using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroSelectionMenuController(
    HeroSelectionMenuUIService service,
    IGorvashSoundService sounds,
    Lazy<HeroInfoMenuController> heroInfo,
    Lazy<TechniqueDetailsMenuController> details)
    : GorvashMenuController<HeroSelectionMenuView>(HeroSelectionMenuLayout.Build)
{
    /// <summary>The id of the hero whose next level was just bought from its card, or null.</summary>
    string? _improvedHero;

    protected override void InitializeInternal()
    {
        Menu.CardClicked += heroId => heroInfo.Value.ShowMenu(heroId);
        Menu.ImproveClicked += heroId => details.Value.ShowMenu(heroId, withUpgradeInfo: true);
    }

    /// <summary>Observes the season pass too, because its new quests change the quest marks on the cards.</summary>
    protected override void SubscribeToEventsInternal()
    {
        On<OnSeasonPassRefreshed>(_ => RefreshData());

        // If the hero's own page is open, that plays the animation.
        On<OnCharacterLevelUp>(message => _improvedHero = heroInfo.Value.IsOpen ? null : message.HeroId);
    }

    public override void OnMenuShowStarted() => Menu.SetData(service.GetHeroSelectionUIModel());

    public override void OnGainFocus()
    {
        RefreshData();
        if (_improvedHero is not { } heroId) return;

        _improvedHero = null;
        var card = Menu.HeroCards.Widgets.Single(card => card.Model.Id == heroId);
        card.PlayUpgradeAnimation();
        sounds.PlaySound(card.Model.SkinId, eCharacterSound.LevelUp);
    }

    void RefreshData() => Menu.Refresh(service.GetHeroSelectionUIModel());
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
