namespace Gorvash.Menus;

static class CodexMenuLayout
{
    public static Node Build()
    {
        var view = new CodexMenuView();
        return Frames.Bare(view,
            Backdrops.Violet(),
            CodexPageWidget.Layout("Relics", CodexRelicWidget.Layout).As(out view.Relics),
            CodexPageWidget.Layout("Enemies", CodexEnemyWidget.Layout).As(out view.Enemies),
            Frames.BackButton(view),
            Frames.Title("UI_CODEX_TITLE").Holding(
                Buttons.Icon("Info", "icon_info", Theme.Violet, Place.Item(96, 96)).As(out view.InfoButton)),
            Tabs.Row(Place.TopRight(Place.Hug, 96).Inset(Theme.SideMargin, Theme.EndMargin),
                Tabs.Tab("RelicsTab", "relic_002", "UI_CODEX_RELICS").Holding(Badges.Count().AsAlert().As(out view.RelicsAlert)),
                Tabs.Tab("EnemiesTab", "icon_sword", "UI_CODEX_ENEMIES").Holding(Badges.Count().AsAlert().As(out view.EnemiesAlert)))
                .As(out view.Tabs));
    }
}
