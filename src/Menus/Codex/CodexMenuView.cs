namespace Gorvash.Menus;

sealed class CodexMenuView : GorvashMenuView
{
    public const int TAB_INDEX_RELICS = 0, TAB_INDEX_ENEMIES = 1;

    [Assigned] internal GorvashTabButtonsGroup Tabs = null!;
    [Assigned] internal AlertIndicatorWidget RelicsAlert = null!, EnemiesAlert = null!;
    [Assigned] internal CodexPageWidget Relics = null!, Enemies = null!;
    [Assigned] internal GorvashButton InfoButton = null!;

    public bool ShowsRelics => Relics.Node.Active;

    public void SetData(CodexMenuUIModel model)
    {
        Relics.SetData(model.Relics);
        Enemies.SetData(model.Enemies);
        RefreshAlerts();
    }

    public void SelectTabInstantly(int index)
    {
        Tabs.SelectInstantly(index);
        Relics.Node.Active = index == TAB_INDEX_RELICS;
        Enemies.Node.Active = index == TAB_INDEX_ENEMIES;
    }

    public void RefreshEntries()
    {
        Relics.RefreshEntries();
        Enemies.RefreshEntries();
        RefreshAlerts();
    }

    protected override void SubscribeToEventsInternal() => On(Tabs.onTabSelected, SelectTabInstantly);

    protected override void PostHide()
    {
        Relics.Sections.DespawnWidgets();
        Enemies.Sections.DespawnWidgets();
    }

    void RefreshAlerts()
    {
        static Alert AlertOf(CodexPageUIModel page) => new(page.UnclaimedAmount > 0, page.UnclaimedAmount);

        RelicsAlert.Show(AlertOf(Relics.Model));
        EnemiesAlert.Show(AlertOf(Enemies.Model));
    }
}
