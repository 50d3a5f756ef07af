using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class LeaderboardLayout
{
    const float RowHeight = 128;

    // The columns to the right of the name. The name gets the remaining width.
    static readonly Place TimeColumn = Place.Item(104, 48), PointsColumn = Place.Item(100, 48), RelicsColumn = Place.Item(320, 64);

    public static Node Build()
    {
        var menu = new LeaderboardMenu();
        return new Node("Leaderboard") {
            menu,
            new CanvasGroup().As(out menu.ContentCanvasGroup),
            new FadeUIAnimation(.3f).As<UIVisibilityAnimationBase>(out menu.Animation),
            Backdrops.Violet(),
            Panels.Stage("Light").Holding(Backdrops.Rays(Place.Centre(1400, 1400).Moved(-568, 20)).As(out menu.Rays)),
            new Node("Confetti", Place.Between(0, .15f, .4f, 1.02f)) { new Confetti(48) }.As(out menu.Confetti),
            Panels.Stage("Stage").Holding(
                Portraits.OnPodium(Place.BottomLeft(640, 248).Pivoted(.5f, 0).Inset(392, 40), toySize: 736)
                    .With(new Arrival(scale: .5f))
                    .As(out menu.OwnHero),
                Table(menu)),
        }.Inactive();
    }

    static Node Table(LeaderboardMenu menu) => new("Table", Place.Within(new Edges(768, Theme.EndMargin, 56, Theme.EndMargin))) {
        Labels.Blank("Header", Theme.Result, Place.Top(136).Inset(0, -12)).With(new Arrival(scale: .3f) { Delay = .1f })
            .As(out menu.HeaderLabel),
        Labels.Blank("Standing", Theme.Small, Place.TopLeft(460, 32).Inset(24, 152), Align.Left, Theme.Coins).As(out menu.StandingLabel),
        new Node("Headings", Place.Top(32).Inset(0, 152)) {
            Columns(Align.Right),
            Heading("UI_LEADERBOARD_TIME", TimeColumn),
            Heading("UI_LEADERBOARD_POINTS", PointsColumn),
            Heading("UI_LEADERBOARD_RELICS", RelicsColumn),
        },
        new Node("Rows", Place.Top(Place.Hug).Inset(0, 208)) {
            new VerticalLayout(28) { StretchesItems = true },
            (menu.LeaderboardWidgetsPool = new(Row, initialSize: 0)),
        },
        Buttons.Big("ContinueButton", "UI_CONTINUE", Theme.Gold, Place.BottomCentre(460, 140))
            .With(new Shortcut(Key.Escape), new Arrival(up: -100) { Delay = .3f })
            .As(out menu.ContinueButton),
    };

    static Node Row()
    {
        var row = new PlayerBattleResultWidget();
        return new Node("Row", Place.Item(0, RowHeight)) {
            row,
            new Arrival(right: 240) { Stagger = .07f },
            new Image().As(out row.Background),
            new Node("Cells", Place.Within(new Edges(0, 0, 0, Theme.PanelLip))) {
                Columns(Align.Left),
                Labels.Blank("Position", Theme.Title, Place.Item(48, 80)).As(out row.Position),
                Portraits.Face(Place.Item(96, 96)).As(out row.CharacterIcon),
                Pictures.Icon(null, 62).As(out row.ResultImage),
                new Node("Who", Place.Item(0, 92).Flexible()) {
                    new VerticalLayout(0) { StretchesItems = true, Align = Align.Centre },
                    Labels.PlayerName(Theme.Number, Place.Item(0, 48), Align.Left).As(out row.Name),
                    Labels.Plain("UI_LEADERBOARD_LEFT", Theme.Small, Place.Item(0, 32), Align.Left, Theme.Secondary).As(out row.HasLeft),
                },
                Labels.Blank("Time", Theme.Number, TimeColumn, Align.Left).As(out row.Time),
                Labels.Blank("Points", Theme.Number, PointsColumn, Align.Left).As(out row.PointsAccumulated),
                RelicsWidgetBase.Layout(RelicsColumn, slotSize: 50).As(out row.Relics),
            },
        };
    }

    static HorizontalLayout Columns(Align align) => new(Theme.GapInGroup) { Padding = new Edges(24, 0), Align = align };

    static Node Heading(string key, Place column) => Labels.Plain(key, Theme.Small, column, Align.Left, Theme.Secondary);
}
