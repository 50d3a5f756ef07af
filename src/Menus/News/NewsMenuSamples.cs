namespace Gorvash.Menus;

sealed class TestNewsUIModel() : MenuSample<NewsMenuView>("news", NewsMenuLayout.Build)
{
    protected override void Fill(NewsMenuView view) => view.SetData([
        new(1, "icon_moon", IsNew: false, "From Copper to Sun", "Trophies carry you through four leagues."),
        new(2, "icon_coins_sack", IsNew: true, "A Piggy has been sighted",
            "Late in a match a Piggy may trot to the middle of the arena. It is harmless and full of souls, and everybody has seen it."),
    ]);
}

sealed class NoNewsSample() : MenuSample<NewsMenuView>("news-none", NewsMenuLayout.Build)
{
    protected override void Fill(NewsMenuView view) => view.SetData([]);
}
