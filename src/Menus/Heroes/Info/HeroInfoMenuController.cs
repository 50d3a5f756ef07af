using Gorvash.Client;

namespace Gorvash.Menus;

sealed class HeroInfoMenuController(
    HeroInfoMenuUIService service,
    HeroAlertIndicatorsUIService alerts,
    HeroRoadUIService road,
    CharacterSelectedService selection,
    IGorvashSoundService sounds,
    Lazy<TechniqueDetailsMenuController> details,
    Lazy<SkinSelectionMenuController> skins,
    Lazy<SeasonPassMenuController> seasonPass,
    Lazy<PremiumPassPopupMenuController> premiumPass,
    Lazy<SkillsMenuController> skills) : GorvashMenuController<HeroInfoMenuView>(HeroInfoMenuLayout.Build)
{
    string _heroId = "";
    bool _shouldPlayLevelUpAnimation;

    public void ShowMenu(string heroId)
    {
        _heroId = heroId;
        _shouldPlayLevelUpAnimation = false;
        alerts.ResetHeroNewAlert(heroId);
        ShowMenu();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.Arsenal.Button, () => ShowDetails(withUpgradeInfo: false));
        On(Menu.InfoButton, () => ShowDetails(withUpgradeInfo: false));
        On(Menu.Stats.ImproveButton, () => ShowDetails(withUpgradeInfo: true));
        On(Menu.Stats.ImproveButton.OnNotEnoughResources, _ => ShowDetails(withUpgradeInfo: true));
        On(Menu.SkillTreeButton, OnSkillTreeButtonClicked);
        On(Menu.SkinsButton, () => skins.Value.ShowMenu(_heroId));
        On(Menu.QuestButton, () => LeaveFor(() => seasonPass.Value.ShowMenu(onQuests: true)));
        On(Menu.PassButton, () => LeaveFor(OnActivateGorvashPassButtonClicked));
        On(Menu.SelectButton, OnSelectButtonClicked);
        On(Menu.UnlockButton, () => road.OnUnlockRoadInProgressButtonClicked(
            Menu.UnlockButton, () => HideMenu().AppendCallback(() => road.UnlockHeroRoadCharacter(_heroId))));
        On(Menu.UnlockButton.OnNotEnoughResources, _ => road.OnUnlockRoadInProgressNoResourcesButtonClicked(Menu.UnlockButton));

        On<OnCharacterUnlocked>(_ => RefreshData());
        On<OnCharacterSkinSelected>(_ => RefreshData());
        On<OnSeasonPassRefreshed>(_ => RefreshData());
        On<OnSkillNodeUnlocked>(_ => RefreshData());
        On<OnCharacterLevelUp>(_ =>
        {
            _shouldPlayLevelUpAnimation = true;
            RefreshData();
        });
    }

    public override void OnMenuShowStarted() => RefreshData();

    public override void OnGainFocus()
    {
        RefreshData();
        if (!_shouldPlayLevelUpAnimation) return;

        _shouldPlayLevelUpAnimation = false;
        Menu.PlayUpgradeAnimation(service.GetStatsUpgradedCurrentLevel(_heroId));
        Play(eCharacterSound.LevelUp);
    }

    protected override void PostShow() => Play(eCharacterSound.Emote);

    void RefreshData() => Menu.SetData(service.GetHeroInfoUIModel(_heroId));

    void Play(eCharacterSound sound) => sounds.PlaySound(Menu.Hero.SkinId, sound);

    void ShowDetails(bool withUpgradeInfo) => details.Value.ShowMenu(_heroId, withUpgradeInfo);

    void OnSkillTreeButtonClicked()
    {
        Menu.AnimationToSkillsMenu(aside: true);
        skills.Value.ShowMenu(_heroId, leaving: () => Menu.AnimationToSkillsMenu(aside: false));
    }

    void LeaveFor(Action next) => UISystem.HideAll(instantly: true).AppendCallback(next);

    void OnActivateGorvashPassButtonClicked() =>
        seasonPass.Value.ShowLevel(road.GetSeasonPassIndex(_heroId) ?? 0).AppendCallback(() => premiumPass.Value.ShowMenu());

    void OnSelectButtonClicked()
    {
        selection.SaveCharacterSelected(_heroId);
        UISystem.CloseToInstantly(UISystem.MainMenu!);
    }
}
