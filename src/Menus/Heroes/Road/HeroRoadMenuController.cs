using Gorvash.Client;

namespace Gorvash.Menus;

/// <summary>The screen with the heroes that the player doesn't have yet, in the order in which they join.</summary>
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
