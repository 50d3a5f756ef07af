namespace Gorvash.Menus;

static class RankingMenuLayout
{
    const float SideWidth = 528, TabsWidth = 568, TabWidth = 272;

    public static Node Build()
    {
        var view = new RankingMenuView();
        var side = Place.Between(0, 0, 0, 1).Pivoted(0, .5f) with { SizeDelta = new(SideWidth, 0) };
        var tabs = Place.TopRight(TabsWidth, 96).Inset(Theme.SideMargin, Theme.EndMargin);

        return Frames.Screen(view, "UI_RANKING_TITLE",
            new Node("Body", Frames.Body) {
                Panels.Plate("Side", Theme.Panel, side).Holding(Players(view), Heroes(view)),
                UsersRankingListWidget.Layout(Place.Within(new Edges(SideWidth + 16, -16, -16, -16)), view.OnRankingWidgetButtonClicked)
                    .As(out view.List),
            },
            Tabs.Row(tabs.Moved(-TabsWidth - 112, 0),
                Tabs.Tab("PlayersTab", "icon_friends", "UI_RANKING_PLAYERS", TabWidth),
                Tabs.Tab("HeroesTab", "icon_heroes", "UI_RANKING_HEROES", TabWidth)).As(out view.UserFilterTabs),
            Tabs.Row(tabs,
                Tabs.Tab("GlobalTab", "icon_world", "UI_RANKING_GLOBAL", TabWidth),
                Tabs.Tab("LocalTab", "icon_flag", "UI_RANKING_LOCAL", TabWidth)).As(out view.RegionTabs))
            .Holding(WatchProfileWidget.Layout().As(out view.ProfileBubble));
    }

    static Node Players(RankingMenuView view) => new Node("Players").As(out view.PlayersGroup).Holding(
        Cards.Showcase(Place.Within(new Edges(24, 24, 24, 160)), Theme.Tokens,
            Pictures.Named("lobby_moon", Place.Centre(440, 440).Moved(0, 70)),
            Portraits.OnPodium(Place.Centre(412, 160).Moved(0, -210), toySize: 520).As(out view.OwnHero)),
        Caption("UI_RANKING_PLAYERS_DESC"));

    static Node Heroes(RankingMenuView view)
    {
        var column = Lists.Scrolling("Filters", Axis.Vertical, Place.Within(new Edges(8, 128, 8, 160)), gap: 0, out var items);
        items.Add(new Node("Grid", Place.Item(0, Place.Hug)) { new GridLayout(148, 154, gap: 18) { Columns = 3 } })
            .With(view.Filters = new(() => RankingCharacterFilterWidget.Layout(view.OnSelectorCharacterClicked.OnNext)));

        return new Node("Heroes").As(out view.HeroesGroup).Holding(
            Labels.Blank("Name", Theme.Big, Place.TopCentre(480, 88).Inset(0, 28)).As(out view.HeroName),
            column,
            Caption("UI_RANKING_HEROES_DESC"));
    }

    static Node Caption(string key) => Labels.Sentence("Caption", Place.BottomCentre(464, 120).Inset(0, 24), key: key);
}
