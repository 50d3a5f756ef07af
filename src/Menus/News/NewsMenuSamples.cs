namespace Gorvash.Menus;

sealed class TestNewsUIModel() : MenuSample<NewsMenuView>("news", NewsMenuLayout.Build)
{
    protected override void Fill(NewsMenuView view) => view.SetData([
        new(1, "icon_moon", IsNew: false, "From Copper to Sun", "Trophies carry you through four leagues."),
        new(2, "icon_coins_sack", IsNew: true, "A Piggy has been sighted",
            "Once a minute, Piggies come trotting. They are harmless and full of souls, and your rivals know that too."),
    ]);
}

sealed class NoNewsSample() : MenuSample<NewsMenuView>("news-none", NewsMenuLayout.Build)
{
    protected override void Fill(NewsMenuView view) => view.SetData([]);
}
