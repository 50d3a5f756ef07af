using R3;

namespace Gorvash.Menus;

static class ShopCellLayouts
{
    public const float Height = 856;

    static readonly Sprite Stroke = new Surface(2, Colour.White).ToSprite("stroke");

    static Place Window => Band(16, 612, margin: 16);
    static Place Caption => Band(636, 64, margin: 20);
    static Place PriceTag => Band(712, 120, margin: 24);

    public static Node Pass()
    {
        var pass = new ShopGorvashPassWidget();

        return new Node("Pass", Place.Item(512, Height)) { pass, new Arrival(scale: .9f) { IsOnce = true } }.Holding(
            Buttons.Card("PremiumPass", Theme.Berry, Place.Fill,
                Cards.Showcase(Window, Colour.Rgb(0x6A43B4),
                    Pictures.Named("lobby_moon", Place.Centre(420, 420).Moved(0, -10)),
                    Pictures.Named("podium", Place.BottomCentre(400, 160).Inset(0, 8)),
                    Displayers.Standing(Place.BottomCentre(450, 450).Inset(0, 66)).As(out pass.Hero)
                        .With(new CanvasGroup().As(out pass.Carousel)),
                    OfferPieces.Treasure().As(out pass.Treasure),
                    Panels.Row("Heading", Band(20, 76, margin: 0), gap: 8).Holding(
                        Pictures.Icon("icon_crown", 48),
                        Labels.Plain("UI_SHOP_PASS", Theme.Big, Place.Item(Place.Hug, 76)))),
                Labels.Plain("UI_SHOP_PASS_PROMISE", Theme.Sentence, Caption),
                Panels.Plate("Price", Theme.Gold, PriceTag)
                    .Holding(Prices.Amount(Theme.Big, Place.Within(new Edges(0, 0, 0, Theme.ButtonLip))).As(out pass.Cost))
                    .As(out pass.PriceTag))
            .As(out pass.Button));
    }

    public static Node Offer(Subject<OfferBaseUIModel> clicked)
    {
        var offer = new ShopDiscountOfferWidget(clicked);

        return new Node("Offer", Place.Item(368, Height)) { offer }.Holding(
            Buttons.Card("Card", Theme.Panel, Place.Fill,
                Cards.Showcase(Window, Theme.PrizeBlue,
                    Displayers.Standing(Place.BottomCentre(420, 420).Inset(0, 50)).As(out offer.Alone),
                    Displayers.Standing(Place.BottomCentre(320, 320).Moved(44, 196)).As(out offer.Behind),
                    Displayers.Standing(Place.BottomCentre(350, 350).Moved(-34, 8)).As(out offer.InFront),
                    OnePrize().As(out offer.OnePrize),
                    Panels.Column("Prizes", Place.Within(new Edges(0, 76, 0, 96)), gap: 4, Align.Centre)
                        .With(offer.SeveralPrizes = new ResourcesPool(PrizeRow))).As(out offer.Tone),
                OfferPieces.Clock(Place.TopCentre(Place.Hug, 56).Inset(0, 32), out offer.Countdown),
                OfferPieces.Seal(Place.TopRight(128, 128).Inset(24, 488), out offer.Discount).With(new Swaying(1.6f) { Swell = .04f })
                    .As(out offer.Seal),
                Labels.Blank("Title", Theme.Head, Caption).As(out offer.Title),
                Panels.Plate("Price", Theme.Mint, PriceTag).Holding(
                    Panels.Row("Content", Place.Within(new Edges(0, 0, 0, Theme.ButtonLip)), gap: 12).Holding(
                        Struck(Place.Item(Place.Hug, 48), out offer.CostBefore).As(out offer.Struck),
                        Pictures.Icon("currency_gem", 48).As(out offer.Gem),
                        Labels.Blank("Cost", Theme.Head, Place.Item(Place.Hug, 64)).As(out offer.Cost)))
                    .As(out offer.PriceTag),
                Badges.Word("UI_NEW", Theme.Gain).As(out offer.NewAlert))
            .With(new Targetable())
            .As(out offer.Button));
    }

    public static Node Packs(eResource resource, Subject<ShopResourceSlotUIModel> clicked)
    {
        var packs = new ShopPackResourcesWidget(resource);

        return Panels.Plate($"{resource}", Theme.Deep, Place.Item(528, Height)).With(packs).Holding(
            Panels.Row("Heading", Band(16, 64, margin: 0), gap: 8).Holding(
                Pictures.Icon(resource.Look().Icon, 44),
                Labels.Blank("Name", Theme.Head, Place.Item(Place.Hug, 64)).As(out packs.Name)),
            Panels.Row("Upper", Band(96, 356, margin: 20), gap: 16).With(packs.UpperRow = new(() => Slot(resource, clicked), 0)),
            Panels.Row("Lower", Band(472, 356, margin: 20), gap: 16).With(packs.LowerRow = new(() => Slot(resource, clicked), 0)));
    }

    /// <summary>Builds a former price, struck through.</summary>
    public static Node Struck(Place place, out Label amount) =>
        new Node("Before", place) { new HorizontalLayout { Padding = new Edges(8, 0) } }.Holding(
            Labels.Blank("Amount", Theme.Message, Place.Item(Place.Hug, 48), colour: Theme.Secondary).As(out amount),
            new Node("Stroke", Place.Between(0, .44f, 1, .54f).OutsideLayout()) { new Image(Stroke, Theme.Coral) });

    static Node Slot(eResource resource, Subject<ShopResourceSlotUIModel> clicked)
    {
        var slot = new ShopResourceSlotWidget(clicked);
        var button = Band(244, 96, margin: 12);

        return Panels.Plate("Slot", Theme.Panel, Place.Item(236, 356)).With(slot).Holding(
            Cards.Showcase(Band(10, 224, margin: 10), resource.Look().Tone,
                Pictures.Named(null, Place.TopCentre(164, 164).Inset(0, 6)).As(out slot.Icon),
                Prices.Amount(Theme.Number, Place.BottomCentre(Place.Hug, 44).Inset(0, 4)).As(out slot.ResourceObtained)),
            Prices.Button("Buy", Theme.Violet, button).As(out slot.BuyButton),
            Buttons.Plain("Take", Theme.Mint, button,
                Labels.Blank("Price", Theme.Number, Place.Fill).With(slot.Wait = new TimeLeftLabel("UI_SHOP_TAKE")))
                .As(out slot.TakeButton),
            Panels.Plate("Promotion", Theme.Tag, Place.TopCentre(Place.Hug, 36).Inset(0, -16), Theme.Coral).As(out slot.PromotionTag)
                .With(new HorizontalLayout { Padding = new Edges(16, 0) })
                .Holding(Labels.Blank("Words", Theme.Small, Place.Item(Place.Hug, 34)).As(out slot.PromotionLabel)));
    }

    static Node OnePrize()
    {
        var prize = new ResourceWidget { IconSize = eResourceIconSize.BIG };

        return new Node("Prize") { prize }.Holding(
            Pictures.Named(null, Place.Centre(250, 250).Moved(0, 24)).With(new Swaying(2.4f) { Up = 6 }).As(out prize.Icon),
            Labels.Blank("Amount", Theme.Big, Place.Centre(220, 76).Moved(0, -150)).As(out prize.AmountLabel));
    }

    static Node PrizeRow()
    {
        var prize = new ResourceWidget { IconSize = eResourceIconSize.MEDIUM };

        return new Node("Prize", Place.Item(300, 136)) { prize }.Holding(
            Pictures.Named(null, Place.At(0, -6, 148, 148)).As(out prize.Icon),
            Labels.Blank("Amount", Theme.Head, Place.At(156, 36, 144, 64), Align.Left).As(out prize.AmountLabel));
    }

    /// <summary>Returns a place that is as wide as the cell, less a margin on either side.</summary>
    static Place Band(float top, float height, float margin) =>
        Place.Top(height).Moved(0, -top) with { SizeDelta = new(-2 * margin, height) };
}
