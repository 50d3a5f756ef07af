/*
 * Builds the node tree of the trophy road menu and hands its parts to the view. `Build` creates
 * the view first, and the helpers then fill its fields, or those of a reward cell, through `As(out
 * ...)`. The bar is a child of the scrolled row, so it moves along with the cells, while the view
 * sets its fillings and markers. Cells come into being later, when the pool calls `Cell`. The view
 * computes positions from `Gap` and `Margin`, so the row has to be laid out with the same two
 * constants.
 */
using static Gorvash.Menus.EloRewardsMenuView;

namespace Gorvash.Menus;

static class EloRewardsLayout
{
    /// <summary>The scrolling strip is as high as the layout, so that no moon is cut off. Tops are measured from its upper edge.</summary>
    const float Height = 1080, CardTop = 272, CardHeight = 464, SignTop = 772, BarTop = 860;

    /// <summary>
    /// The top is at 272 - 88 = 184 and the height is 60, so the bubble ends at 244 and leaves 28
    /// units above the card.
    /// </summary>
    public static readonly Place NextGoalOverCard = Place.TopCentre(208, 60).Inset(0, CardTop - 88);

    /// <summary>On the podium, since some toys reach up to the title.</summary>
    public static readonly Place NextGoalUnderToy = Place.TopCentre(208, 60).Inset(0, CardTop + 322);

    public static Node Build()
    {
        var view = new EloRewardsMenuView();
        // Both vertical anchors are at the middle, so the strip stays centred and equally high in
        // a window of any height, in line with the scenery's horizon.
        var strip = Place.Between(0, .5f, 1, .5f) with { SizeDelta = new(0, Height) };
        var road = Lists.Scrolling("Road", Axis.Horizontal, strip, Gap, out var items).As(out view.Road);
        // `StartOf` and `Length` in the view count this margin once at each end. If only one side
        // changed, the markers would no longer stand under their cells.
        items.Require<HorizontalLayout>().Padding = new Edges(Margin, 0);
        // The pool starts with 0 cells, so the bar is in the row before them. A cell's pin lies on
        // the bar and has to be drawn after it.
        items.With(view.Cells = new(() => Cell(view), initialSize: 0)).Holding(Bar(view));

        return Frames.Bare(view,
            RoadScenery.Build(),
            road,
            Frames.BackButton(view),
            Frames.Title("UI_TROPHY_ROAD_TITLE")
                .Holding(Buttons.Icon("Info", "icon_info", Theme.Violet, Place.Item(96, 96)).As(out view.InfoButton)));
    }

    /// <summary>
    /// `OutsideLayout` keeps the row from lining up the trough as if it were a cell. Later children
    /// are drawn over earlier ones, so the current filling covers the start of the best one, and
    /// the stripes lie on top.
    /// </summary>
    static Node Bar(EloRewardsMenuView view) =>
        Bars.Trough("Way", Theme.WideBar, Place.Top(Theme.WideBar.Height).Inset(0, BarTop).OutsideLayout()).Holding(
            Bars.Filling("Best", Theme.WideBar, Theme.Tokens).As(out view.BestBar),
            Bars.Filling("Current", Theme.WideBar, Theme.Coins).As(out view.CurrentBar),
            Stripes().As(out view.Stripes),
            Marker("BestMarker", Theme.Deep, 0x4E3F8E, 240, 80).As(out view.BestMarker).Holding(
                Panels.Row("Words", Place.Fill, gap: 8).Holding(
                    Labels.Plain("UI_TROPHY_ROAD_BEST", Theme.Small, Place.Item(Place.Hug, 40), colour: Theme.Secondary),
                    Pictures.Icon("currency_trophy", 28),
                    Labels.Blank("Amount", Theme.Label, Place.Item(Place.Hug, 40)).As(out view.BestAmount))),
            Marker("CurrentMarker", Theme.Violet, 0x9A8BE0, 264, 104).As(out view.CurrentMarker)
                .Holding(Trophies(Theme.Big, out view.CurrentAmount)));

    /// <summary>Builds the stripes on the bar. The view makes them as long as the bar's golden part, without its round ends.</summary>
    static Node Stripes()
    {
        // The stripes start half a bar's height from the left, and the view makes them one full
        // height shorter than the filling. With a height of 60 and 300 filled, they would run from
        // 30 to 270.
        var place = Place.Left(0, Theme.WideBar.Height).Inset(Theme.WideBar.Height / 2, 0);
        var stripes = RoadScenery.Tiled("road_stripes", place).With(new ParallaxEffect(new(-.4f, 0)));
        stripes.Require<Image>().Colour = Colour.White.WithAlpha(.22f);
        return stripes;
    }

    /// <summary>
    /// The pivot is at the top middle, so the X that the view sets is the marker's centre. The
    /// plate hangs 32 below the trough. The pointer is 32 high and raised by 29, so it overlaps the
    /// plate by 3 and ends 3 below the trough.
    /// </summary>
    static Node Marker(string name, Sprite surface, uint edge, float width, float height)
    {
        var pointer = Pictures.Named("road_pointer", Place.TopCentre(56, 32).Moved(0, 29));
        pointer.Require<Image>().Colour = Colour.Rgb(edge);
        return Panels.Plate(name, surface, Place.BottomLeft(width, height).Pivoted(.5f, 1).Moved(0, -32)).Holding(pointer);
    }

    static Node Trophies(TextStyle style, out Label amount) => Panels.Row("Trophies", Place.Fill, gap: 8).Holding(
        Pictures.Icon("currency_trophy", style.Size),
        Labels.Blank("Amount", style, Place.Item(Place.Hug, style.Size * 1.3f)).As(out amount));

    /// <summary>
    /// From top to bottom, the card takes 272 to 736, the sign 772 to 828, and the bar begins at
    /// 860. The post spans the 124 units between card and bar and passes behind the sign, which is
    /// added after it.
    /// </summary>
    static Node Cell(EloRewardsMenuView view)
    {
        // The widget has to exist first, since the nodes below write themselves into its fields.
        var cell = new EloRewardWidget(view.ClaimClicked.OnNext);
        return new Node("Reward", Place.Item(EloRewardWidget.CardWidth, Height)) {
            cell,
            new Node("Post", Place.TopCentre(14, BarTop - CardTop - CardHeight).Inset(0, CardTop + CardHeight)) {
                new Image(Theme.Ink),
                new Node("Paint", Place.Within(new Edges(4, 0))) { new Image(Theme.Coins).As(out cell.Post) },
            },
            Panels.Plate("Pin", Theme.Disc(8), Place.TopCentre(16, 16).Inset(0, BarTop + 12)).As(out cell.Pin),
            Panels.Plate("Required", Theme.Disc(28), Place.TopCentre(168, 56).Inset(0, SignTop))
                .As(out cell.Sign)
                .Holding(Trophies(Theme.Number, out cell.Required).As(out cell.Cup)),
            Card(cell),
            Cards.Bubble("NextGoal", NextGoalOverCard, Align.Bottom,
                Labels.Plain("UI_TROPHY_ROAD_NEXT", Theme.Imprint, Place.Fill, colour: Theme.Ink))
                .With(new Swaying(1.6f) { Up = 6 })
                .As(out cell.NextGoal),
        };
    }

    /// <summary>
    /// No reward is known when a cell is built, so each card gets both a `Goods` and a `Toy`
    /// branch. The claim button and the tick come last and lie over both.
    /// </summary>
    static Node Card(EloRewardWidget cell) => new("Card", Place.Top(CardHeight).Inset(0, CardTop)) {
        new Node("Goods").As(out cell.Goods).Holding(
            Cards.Glow(Theme.Coins).As(out cell.Glow),
            Panels.Plate("Plate", Theme.Panel, Place.Fill).As(out cell.Plate),
            new Node("Picture", Place.Within(16)) {
                new CanvasGroup().As(out cell.Picture),
                PrizeTypeWidget.Layout(Place.Fill, Theme.Head).As(out cell.Prize),
            },
            new Node("About").As(out cell.Info).Holding(
                Labels.Blank("Name", Theme.Number, Place.TopCentre(272, 56).Inset(0, 88)).As(out cell.Name),
                Labels.Sentence("Description", Place.TopCentre(264, 176).Inset(0, 152), Align.Top).As(out cell.Description)),
            Buttons.Plain("About", null, Place.TopRight(96, 96),
                Panels.Plate("Disc", Theme.Disc(22), Place.Centre(44, 44), Theme.Night.WithAlpha(.7f)),
                Pictures.Icon("icon_info", 26)).As(out cell.InfoButton)),
        new Node("Toy").As(out cell.Podium).Holding(
            Pictures.Named("lobby_moon", Place.Centre(420, 420).Moved(0, 146)),
            Portraits.OnPodium(Place.BottomCentre(400, 156).Inset(0, 40), toySize: 540).As(out cell.Toy),
            Panels.Plate("NamePlate", Theme.Berry, Place.BottomCentre(312, 68)).As(out cell.NamePlate)
                .Holding(Labels.Blank("Name", Theme.Label, Place.Within(new Edges(16, 0, 16, Theme.PanelLip))).As(out cell.ToyName))),
        Buttons.Text("Claim", "UI_TROPHY_ROAD_CLAIM", Theme.Gold, Place.BottomCentre(280, 108).Inset(0, 20), style: Theme.Big)
            .With(new Targetable())
            .As(out cell.ClaimButton),
        Badges.Tick(Place.At(32, 32, 52, 52)).As(out cell.ClaimedMark),
    };
}
