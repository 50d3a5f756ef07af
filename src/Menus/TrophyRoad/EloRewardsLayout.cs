using static Gorvash.Menus.EloRewardsMenuView;

namespace Gorvash.Menus;

static class EloRewardsLayout
{
    /// The road's strip is 880 high; these count from its upper edge.
    const float Height = 880, CardTop = 96, CardHeight = 464, BarTop = 684;

    public static Node Build()
    {
        var view = new EloRewardsMenuView();
        var strip = Place.Between(0, .5f, 1, .5f).Moved(0, -76) with { SizeDelta = new(0, Height) };
        var road = Lists.Scrolling("Road", Axis.Horizontal, strip, Gap, out var items).As(out view.Road);
        items.Require<HorizontalLayout>().Padding = new Edges(Margin, 0);
        items.With(view.Cells = new(() => Cell(view), initialSize: 0)).Holding(Bar(view));

        return Frames.Bare(view,
            Backdrops.Violet(),
            road,
            Frames.BackButton(view),
            Frames.Title("UI_TROPHY_ROAD_TITLE")
                .Holding(Buttons.Icon("Info", "icon_info", Theme.Violet, Place.Item(96, 96)).As(out view.InfoButton)));
    }

    static Node Bar(EloRewardsMenuView view) =>
        Bars.Trough("Way", Theme.WideBar, Place.Top(Theme.WideBar.Height).Inset(0, BarTop).OutsideLayout()).Holding(
            Bars.Filling("Best", Theme.WideBar, Theme.Tokens).As(out view.BestBar),
            Bars.Filling("Current", Theme.WideBar, Theme.Coins).As(out view.CurrentBar),
            Marker("BestMarker", Theme.Deep, 240, 80).As(out view.BestMarker).Holding(Panels.Row("Words", Place.Fill, gap: 8).Holding(
                Labels.Plain("UI_TROPHY_ROAD_BEST", Theme.Small, Place.Item(Place.Hug, 40), colour: Theme.Secondary),
                Labels.Blank("Amount", Theme.Label, Place.Item(Place.Hug, 40)).As(out view.BestAmount))),
            Marker("CurrentMarker", Theme.Panel, 264, 104).As(out view.CurrentMarker)
                .Holding(Trophies(Theme.Big, out view.CurrentAmount)));

    static Node Marker(string name, Sprite surface, float width, float height) =>
        Panels.Plate(name, surface, Place.BottomLeft(width, height).Pivoted(.5f, 1).Moved(0, -24));

    static Node Trophies(TextStyle style, out Label amount) => Panels.Row("Trophies", Place.Fill, gap: 8).Holding(
        Pictures.Icon("currency_trophy", style.Size),
        Labels.Blank("Amount", style, Place.Item(Place.Hug, style.Size * 1.3f)).As(out amount));

    static Node Cell(EloRewardsMenuView view)
    {
        var cell = new EloRewardWidget(view.ClaimClicked.OnNext);
        return new Node("Reward", Place.Item(CellWidth, Height)) {
            cell,
            new Node("Post", Place.TopCentre(10, BarTop - CardTop - CardHeight).Inset(0, CardTop + CardHeight)) {
                new Image(Theme.Coins).As(out cell.Post),
            },
            Panels.Plate("Required", Theme.Deep, Place.TopCentre(168, 56).Inset(0, 596)).Holding(Trophies(Theme.Label, out cell.Required)),
            Card(cell),
            Cards.Bubble("NextGoal", Place.TopCentre(208, 60).Inset(0, 12), Align.Bottom,
                Labels.Plain("UI_TROPHY_ROAD_NEXT", Theme.Imprint, Place.Fill, colour: Theme.Ink))
                .With(new Swaying(1.6f) { Up = 6 })
                .As(out cell.NextGoal),
        };
    }

    static Node Card(EloRewardWidget cell) => new("Card", Place.TopCentre(CellWidth, CardHeight).Inset(0, CardTop)) {
        Cards.Glow(Theme.Coins).As(out cell.Glow),
        Panels.Plate("Plate", Theme.Panel, Place.Fill),
        new Node("Picture", Place.Within(16)) {
            new CanvasGroup().As(out cell.Picture),
            PrizeTypeWidget.Layout(Place.Fill, Theme.Head).As(out cell.Prize),
        },
        new Node("About").As(out cell.Info).Holding(
            Labels.Blank("Name", Theme.Number, Place.TopCentre(272, 56).Inset(0, 88)).As(out cell.Name),
            Labels.Sentence("Description", Place.TopCentre(264, 176).Inset(0, 152), Align.Top).As(out cell.Description)),
        Buttons.Text("Claim", "UI_TROPHY_ROAD_CLAIM", Theme.Gold, Place.BottomCentre(280, 108).Inset(0, 20), style: Theme.Head)
            .As(out cell.ClaimButton),
        Buttons.Plain("About", null, Place.TopRight(96, 96), Pictures.Icon("icon_info", 38)).As(out cell.InfoButton),
        Badges.Tick(Place.At(28, 28, 60, 60)).As(out cell.ClaimedMark),
    };
}
