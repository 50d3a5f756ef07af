namespace Gorvash.Menus;

static class ShopMenuLayout
{
    const float GapBetweenSections = 40, RoomForBadges = 24;

    public static Node Build()
    {
        var view = new ShopMenuView();
        var section = Place.Item(Place.Hug, ShopCellLayouts.Height);
        var strip = Place.Between(0, .5f, 1, .5f).Moved(0, -72) with { SizeDelta = new(0, ShopCellLayouts.Height + 2 * RoomForBadges) };
        var list = Lists.Scrolling("Cells", Axis.Horizontal, strip, GapBetweenSections, out var cells).As(out view.List);

        cells.Require<HorizontalLayout>().Padding = new Edges(Theme.SideMargin, RoomForBadges);
        cells.Holding(
            ShopCellLayouts.Pass().As(out view.Pass),
            Panels.Row("Offers", section, Theme.GapBetweenCards).With(view.Offers = new(() => ShopCellLayouts.Offer(view.OfferClicked), 0)),
            Panels.Row("Packs", section, Theme.GapBetweenCards).As(out view.Packs).Holding(
                ShopCellLayouts.Packs(eResource.GEMS, view.PackClicked).As(out view.GemPacks),
                ShopCellLayouts.Packs(eResource.MONEY, view.PackClicked).As(out view.MoneyPacks)));

        return Frames.Screen(view, "UI_SHOP_TITLE",
            list,
            Tabs.Row(Place.TopCentre(Place.Hug, 96).Inset(0, Theme.EndMargin),
                Tabs.Tab("PassTab", "icon_crown", "UI_SHOP_TAB_PASS", width: 304),
                Tabs.Tab("OffersTab", "icon_gift", "UI_SHOP_TAB_OFFERS", width: 264)
                    .Holding(Badges.Word("UI_COST_FREE", Theme.Gain).As(out view.FreeAlert)),
                Tabs.Tab("ResourcesTab", "currency_gem", "UI_SHOP_TAB_RESOURCES")).As(out view.SelectorBar),
            Prices.TopBar(eResource.GEMS),
            Panels.Warning(Place.Centre(Place.Hug, 96)).As(out view.Warning));
    }
}
