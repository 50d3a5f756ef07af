namespace Gorvash.Menus;

sealed class HeroSelectionMenuController(HeroSelectionMenuUIService service, Lazy<HeroInfoMenuController> heroInfo)
    : GorvashMenuController<HeroSelectionMenuView>(HeroSelectionMenuLayout.Build)
{
    protected override void InitializeInternal() => Menu.CardClicked += heroId => heroInfo.Value.ShowMenu(heroId);

    public override void OnMenuShowStarted() => Menu.SetData(service.GetHeroCards());

    public override void OnGainFocus() => Menu.Refresh(service.GetHeroCards());
}
