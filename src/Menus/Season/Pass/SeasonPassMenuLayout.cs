namespace Gorvash.Menus;

static class SeasonPassMenuLayout
{
    /// <summary>Place of a page's content, between the head of the screen and the row of buttons.</summary>
    static readonly Place Band = Place.Top(632).Inset(0, 240);

    public static Node Build()
    {
        var view = new SeasonPassMenuView();
        var stage = Place.Between(0, .5f, 1, .5f) with { SizeDelta = new(0, 1080) };
        return Frames.Bare(view,
            Backdrops.Violet(),
            new Node("Stage", stage) {
                Banner(view),
                GorvashPointsProgressBarWidget.Layout(Place.At(1088, 40, 568, 168)).As(out view.Points),
                new Node("Pages") { (view.Pages = new()), RewardsPage().As(out view.RewardsSubMenu), QuestsPage() },
                Tabs.Row(Place.BottomLeft(Place.Hug, 96).Inset(56, 56),
                    Tabs.Tab("RewardsTab", "icon_gift", "UI_SEASON_PASS_REWARDS", width: 288, style: Theme.Number)
                        .Holding(Badges.Count().When<SeasonRewardsAlertIndicatorCondition>()),
                    Tabs.Tab("QuestsTab", "icon_quests", "UI_SEASON_PASS_QUESTS", width: 256, style: Theme.Number)
                        .With(new Targetable("QUESTS_TAB"))
                        .Holding(Badges.Count().When<QuestsAmountAlertIndicatorWidgetCondition>())).As(out view.Selector),
            },
            Frames.BackButton(view));
    }

    static Node Banner(SeasonPassMenuView view) => Panels.Plate("Banner", Theme.Panel, Place.At(176, 40, 888, 168)).Holding(
        Pictures.Named(null, Place.At(2, 1, 884, 160)).As(out view.Banner),
        new Node("Window", Place.At(620, 2, 264, 158)) {
            new Clipping(),
            CharacterDisplayerView.Create(Place.TopCentre(320, 320).Moved(8, 40), ToyFraming.Whole).As(out view.Hero),
        },
        Labels.Blank("Name", Theme.Title, Place.At(32, 14, 500, 92), Align.Left).As(out view.SeasonName),
        EndSeasonWidget.Layout(Place.At(32, 108, 440, 40), Theme.Label, Align.Left).As(out view.EndSeason));

    static Node RewardsPage()
    {
        var page = new SeasonPassRewardsSubMenu();
        var mainButton = Place.BottomRight(460, 136).Inset(Theme.SideMargin, Theme.EndMargin);
        return new Node("RewardsPage") {
            page,
            new CanvasGroup(),
            Prices.TopBar(eResource.GEMS),
            TrackLayout.Build(Band).As(out page.Track),
            Skip(page),
            Buttons.Text("Activate", "UI_SEASON_PASS_ACTIVATE", Theme.Gold, mainButton, "icon_crown", Theme.Title)
                .As(out page.ActivateButton),
            Panels.Warning(Place.Centre(Place.Hug, 88)).As(out page.Warning),
        };
    }

    /// <summary>The button hangs on the track's line. Its piece of the line begins above the track's lower edge, which would cut it.</summary>
    static Node Skip(SeasonPassRewardsSubMenu page) =>
        Buttons.Plain("Skip", Theme.Violet, Place.BottomLeft(296, 96).Pivoted(.5f, 0).Inset(1068, 56),
            Panels.Row("Content", Place.Fill, gap: 12).Holding(
                Pictures.Icon("icon_skip", 38),
                Labels.Plain("UI_SEASON_PASS_SKIP", Theme.Number, Place.Item(Place.Hug, 48)),
                Prices.Amount(Theme.Number).As(out page.SkipCost)))
        .As(out page.SkipButton)
        .Holding(new Node("Line", Place.TopCentre(6, 57).Moved(0, 60)) { new Image(TrackLayout.LineColour) }.As(out page.SkipLine));

    static Node QuestsPage()
    {
        string[] titles = ["UI_QUESTS_DAILY", "UI_QUESTS_SEASON", "UI_QUESTS_SPECIAL"];
        Node[] groups = [.. titles.Select(QuestGroupWidget.Layout)];
        Node[] tabs = [.. titles.Select(key => Tabs.Tab(key, icon: null, key, width: 224).Holding(Badges.Dot().AsAlert()))];
        var page = new SeasonPassQuestsSubMenu
        {
            Groups = [.. groups.Select(group => group.Require<QuestGroupWidget>())],
            TabAlerts = [.. tabs.Select(tab => tab.GetAllInChildren<AlertIndicatorWidget>().Single())],
        };

        var list = Lists.Scrolling("Groups", Axis.Horizontal, Band, gap: 48, out var items).As(out page.Scroll);
        items.Holding(groups).Require<HorizontalLayout>().Padding = new Edges(Theme.SideMargin, 16);
        return new Node("QuestsPage") {
            page,
            new CanvasGroup(),
            new Node("Shade", Band) { new Image(Theme.Ink.WithAlpha(.35f)) },
            list,
            Tabs.Row(Place.BottomRight(Place.Hug, 96).Inset(56, 56), tabs).As(out page.Selector),
        };
    }
}
