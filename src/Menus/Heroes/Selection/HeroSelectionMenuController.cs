using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroSelectionMenuController(HeroSelectionMenuUIService service, Lazy<HeroInfoMenuController> heroInfo)
    : GorvashMenuController<HeroSelectionMenuView>(HeroSelectionMenuLayout.Build)
{
    protected override void InitializeInternal() => Menu.CardClicked += heroId => heroInfo.Value.ShowMenu(heroId);

    /// New quests move the cards' marks.
    protected override void SubscribeToEventsInternal() => On<SeasonPassRefreshedEvent>(_ => OnGainFocus());

    public override void OnMenuShowStarted() => Menu.SetData(service.GetHeroCards());

    public override void OnGainFocus() => Menu.Refresh(service.GetHeroCards());
}
