namespace Gorvash.Menus;

static class ConfirmHeroAndSkinOfferMenuLayout
{
    public static Node Build()
    {
        var view = new ConfirmHeroAndSkinOfferMenuView();

        return Frames.Screen(view, "UI_SHOP_OFFER_TITLE",
            Panels.Stage("Offer").Holding(
                Backdrops.Rays(Place.Centre(1200, 1200).Moved(0, 90), Theme.Coins.WithAlpha(.6f)),
                Panels.Row("Figures", Place.At(0, 140, 1920, 740), gap: 40).With(view.Figures = new(Figure, initialSize: 0)),
                OfferPieces.Clock(Place.TopCentre(Place.Hug, 64).Inset(0, 56), out view.Countdown),
                ShopCellLayouts.Struck(Place.TopRight(Place.Hug, 48).Inset(1200, 944), out view.CostBefore)
                    .As(out view.Struck),
                Prices.Button("Buy", Theme.Gold, Place.At(750, 908, 420, 128), style: Theme.Big).As(out view.BuyButton),
                OfferPieces.Seal(Place.At(1190, 904, 128, 128), out view.Discount).As(out view.Seal)),
            Prices.TopBar(eResource.GEMS));
    }

    static Node Figure()
    {
        var figure = new OfferFigureWidget();

        return new Node("Figure", Place.Item(760, 740)) { figure }.Holding(
            Displayers.OnPodium(Place.TopCentre(440, 176).Inset(0, 400), toySize: 520, spins: true).As(out figure.Displayer),
            Labels.Blank("Name", Theme.Title, Place.At(0, 560, 760, 92)).As(out figure.Name),
            Labels.Sentence("Description", Place.At(0, 656, 760, 88), Align.Top).As(out figure.Description));
    }
}
