namespace Gorvash.Menus;

static class NewsMenuLayout
{
    public static Node Build()
    {
        var view = new NewsMenuView();
        var column = Place.Between(.5f, 0, .5f, 1).Moved(0, -80) with { SizeDelta = new(1400, -160) };
        var list = Lists.Scrolling("News", Axis.Vertical, column, Theme.GapBetweenCards, out var items).As(out view.List);

        // Room for the mark on the corner of the first item.
        items.Require<VerticalLayout>().Padding = new Edges(16, 24, 16, Theme.EndMargin);
        items.With(view.Items = new(Item, initialSize: 0));
        return Frames.Screen(view, "UI_NEWS_TITLE",
            list,
            Panels.Column("NoNews", Place.Centre(900, 300), align: Align.Centre).As(out view.NoNews).Holding(
                Pictures.Icon("icon_news", 160),
                Labels.Plain("UI_NEWS_NONE", Theme.Head, Place.Item(900, 64), colour: Theme.Secondary)));
    }

    /// <summary>Builds an item of the news. Its height depends on the text.</summary>
    static Node Item()
    {
        var item = new NewsWidget();
        return new Node("Item", Place.Item(0, Place.Hug)) {
            item,
            new Image(Theme.Panel),
            new Arrival(up: -60) { Stagger = .04f },
            new VerticalLayout(4) { Padding = new Edges(224, 24, 40, 36), StretchesItems = true },
            Labels.Blank("Name", Theme.Head, Place.Item(0, 64), Align.Left).As(out item.Name),
            Labels.Sentence("Description", Place.Item(0, Place.Hug), Align.TopLeft).As(out item.Description),
            Cards.Showcase(Place.At(24, 16, 168, 128).OutsideLayout(), Theme.PrizeBlue, Pictures.Icon(null, 88).As(out item.Icon)),
            Badges.Word("UI_NEW", Theme.Gain).As(out item.NewIndicator),
        };
    }
}
