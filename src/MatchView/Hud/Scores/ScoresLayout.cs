using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class ScoresLayout
{
    public const float Width = 344;
    const float Height = 84;

    public static readonly Sprite OwnRow =
        new Surface(Theme.Radius, Colour.Rgb(0x6A55BE), Colour.Rgb(0x5843A8)) { Outline = new(4, Theme.Cream) }.ToSprite("own score");

    public static Node Build(Place place)
    {
        var scores = new MatchScoresWidget();
        var shine = Panels.Plate("Shine", OwnRow, Place.Fill).Inactive().As(out scores.Shine);
        var hint = Panels.Row("Content", Place.Fill, gap: 10).Holding(
            Panels.KeyCap("Tab", Place.Item(68, 40)),
            Labels.Plain("UI_LEADERBOARD_RELICS", Theme.Small, Place.Item(Place.Hug, 32)));
        return new Node("Scores", place) {
            scores,
            new Node("Rows").With(scores.Pool = new(Row, initialSize: 4)),
            Buttons.Plain("InspectRelicsButton", Theme.Glass, Place.TopLeft(184, 56), shine, hint)
                .With(new Shortcut(Key.Tab), new SeeThrough())
                .As(out scores.InspectRelicsButton),
        };
    }

    static Node Row()
    {
        var row = new MatchScoreWidget();
        var health = row.HealthBar = new FillBarWidget();
        return new Node("Score", Place.TopLeft(Width, Height)) {
            row,
            new SeeThrough { Fixed = () => row.ShowsRelics ? 1 : null },
            new Image().As(out row.Background),
            Labels.Blank("Position", Theme.Number, Place.Left(36, 48).Inset(8, 0)).As(out row.PositionLabel),
            Pictures.Named("icon_leaderboard_dead", Place.Left(40, 40).Inset(6, 0)).As(out row.DeadMark),
            Pictures.Named("icon_leave", Place.Left(40, 40).Inset(6, 0)).As(out row.LeftMark),
            Portraits.Face(Place.Left(68, 68).Inset(50, 0)).As(out row.Portrait),
            Badges.LostTouch(Place.Left(40, 40).Inset(92, 0).Moved(0, -20)).As(out row.SilentMark),
            Labels.PlayerName(Theme.Small, Place.At(128, 14, 128, 34), Align.Left).As(out row.Name),
            Labels.Blank("Points", Theme.Label, Place.At(256, 14, 74, 34), Align.Right).As(out row.PointsLabel),
            Bars.Trough("Health", Theme.RowBar, Place.At(130, 54, 198, Theme.RowBar.Height)).With(health).Holding(
                Bars.Filling("Back", Theme.RowBar, Theme.Cream).As(out health.Back),
                Bars.Filling("Front", Theme.RowBar, Theme.Gain).As(out health.Front)),
            Panels.Glass("Strip", Place.Left(Place.Hug, 76).Inset(Width + 12, 0), padding: 12)
                .With(row.RelicsGroup = new CanvasGroup { Alpha = 0 })
                .Holding(RelicsWidgetBase.Layout(Place.Item(Place.Hug, 64)).As(out row.Relics)),
        };
    }
}
