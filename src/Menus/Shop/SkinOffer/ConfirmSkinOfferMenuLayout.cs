namespace Gorvash.Menus;

static class ConfirmSkinOfferMenuLayout
{
    public static Node Build()
    {
        var view = new ConfirmSkinOfferMenuView();
        var action = Place.At(40, 344, 720, 144);

        return Frames.Screen(view, "UI_SKIN_TITLE",
            Panels.Stage("Skin").Holding(
                Backdrops.Rays(Place.Centre(1500, 1500).Moved(-400, 0), Theme.Coins.WithAlpha(.5f)),
                Displayers.OnPodium(Place.At(280, 756, 560, 244), toySize: 780, spins: true).As(out view.Hero),
                Panels.Plate("Terms", Theme.Panel, Place.At(1024, 296, 800, 536)).Holding(
                    Labels.Blank("Name", Theme.Big, Place.At(40, 32, 720, 88)).As(out view.Name),
                    Labels.Sentence("Description", Place.At(40, 124, 720, 128), style: Theme.Message).As(out view.Description),
                    OfferPieces.Clock(Place.At(40, 264, Place.Hug, 60), out view.Countdown).As(out view.Timer),
                    ShopCellLayouts.Struck(Place.TopCentre(Place.Hug, 48).Inset(0, 276), out view.CostBefore)
                        .As(out view.Struck),
                    Prices.Button("Buy", Theme.Gold, action, style: Theme.Big).As(out view.BuyButton),
                    OfferPieces.Seal(Place.At(652, 268, 128, 128), out view.Discount).As(out view.Seal),
                    Panels.Notice(action, out view.Message).As(out view.Notice)),
                Panels.Warning(Place.TopCentre(Place.Hug, 80).Inset(464, 872)).As(out view.Warning)),
            Prices.TopBar(eResource.GEMS));
    }
}
