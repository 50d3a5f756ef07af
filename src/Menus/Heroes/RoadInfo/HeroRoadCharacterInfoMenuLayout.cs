namespace Gorvash.Menus;

static class HeroRoadCharacterInfoMenuLayout
{
    public static Node Build()
    {
        var view = new HeroRoadCharacterInfoMenuView();
        var action = Place.At(1376, 904, 496, 136);

        return Frames.Bare(view,
            Backdrops.Violet(),
            Panels.Stage("Known").As(out view.Known).Holding(
                Limelight.Build(out view.Hero),
                Banner(view),
                Panels.Plate("Lore", Theme.Glass, Place.At(48, 612, 496, 184))
                    .Holding(Labels.Sentence("Text", Place.Within(new Edges(28, 12)), Align.Left).As(out view.Lore)),
                BaseArsenalWidget.Layout(1376, 280).As(out view.Arsenal),
                Prices.Button("Unlock", Theme.Gold, action, "UI_HERO_UNLOCK", Theme.Head).As(out view.UnlockButton),
                OfferPieces.Seal(Place.At(1764, 828, 128, 128), out view.Discount).As(out view.Seal),
                Panels.Notice(action, out view.PassDescription).As(out view.Notice)),
            Panels.Stage("ComingSoon").As(out view.ComingSoon).Holding(
                Backdrops.Rays(Place.Centre(1300, 1300), Theme.Tokens.WithAlpha(.5f)),
                Portraits.OnPodium(Place.At(720, 600, 480, 208), toySize: 680).With(new FixedHero(null, ToyMood.Unlit)),
                Labels.Plain("UI_HERO_ROAD_SOON", Theme.Title, Place.At(360, 820, 1200, 100)),
                Labels.Sentence("Promise", Place.At(360, 924, 1200, 60), style: Theme.Message, key: "UI_HERO_ROAD_SOON_DESC")),
            Frames.BackButton(view),
            Prices.TopBar(eResource.GEMS));
    }

    static Node Banner(HeroRoadCharacterInfoMenuView view) => Panels.Plate("Banner", Theme.Panel, Place.At(48, 280, 496, 308)).Holding(
        Labels.Blank("Name", Theme.Title, Place.At(24, 28, 448, 100)).As(out view.Name),
        Labels.Blank("Standing", Theme.Number, Place.At(24, 128, 448, 52), colour: Theme.Secondary).As(out view.Standing),
        ResourceProgressBarWidget.Layout(Place.At(52, 212, 408, Theme.WideBar.Height)).As(out view.Bar),
        Prices.Amount(Theme.Head, Place.At(24, 200, 448, 64)).As(out view.Total),
        OfferPieces.Clock(Place.TopCentre(Place.Hug, 64).Inset(0, 200), out view.Countdown).As(out view.Timer));
}
