using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The heroes that are yet to join, queueing along a road.</summary>
sealed class HeroRoadMenuController(
    HeroRoadUIService service,
    Lazy<HeroRoadCharacterInfoMenuController> heroInfo,
    Lazy<FeatureInfoMenuController> featureInfo) : GorvashMenuController<HeroRoadMenuView>(HeroRoadMenuLayout.Build)
{
    protected override void SubscribeToEventsInternal()
    {
        On(Menu.OnHeroRoadSlotButtonClicked, heroId => heroInfo.Value.ShowMenu(heroId));
        On(Menu.SoonButton, () => heroInfo.Value.ShowMenu(""));
        On(Menu.InfoButton, () => featureInfo.Value.ShowMenu(eFeatureInfoType.HERO_ROAD));
        On<OnCharacterUnlocked>(_ => Refresh());
        On<OnSeasonPassRefreshed>(_ => Refresh());
    }

    public override void OnMenuShowStarted() => Refresh();

    void Refresh() => Menu.SetData(service.GetHeroRoadUIModel());
}
