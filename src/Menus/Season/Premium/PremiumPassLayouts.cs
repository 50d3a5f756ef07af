/*
 * Builds the node trees for the premium pass offer and for the screen that celebrates its
 * purchase. `Offer` creates the view first, because the tree takes the view's prize pool and
 * writes the buy button back into it. `Purchased` takes no data, so its tree is complete once
 * built.
 */
namespace Gorvash.Menus;

static class PremiumPassLayouts
{
    public static Node Offer()
    {
        // The pool starts with no widgets, so the lane stays empty until the view's `SetData`
        // shows prizes.
        var view = new PremiumPassPopupMenuView { Prizes = new(() => PrizeTypeWidget.Layout(Place.Item(208, 232)), initialSize: 0) };
        return Frames.Popup(view, "UI_PREMIUM_PASS_TITLE", Place.Centre(1280, 800),
            Panels.Plate("Lane", Theme.Berry, Place.Top(296)).Holding(
                Panels.Row("Prizes", Place.Within(new Edges(24, 16, 24, 0)), Theme.GapBetweenCards).With(view.Prizes)),
            Pictures.Named("icon_crown", Place.At(96, 324, 124, 124)).With(new Swaying(1.6f) { Up = 5 }),
            Labels.Sentence("Perks", Place.At(244, 324, 880, 124), Align.Left, Theme.Message, "UI_PREMIUM_PASS_PERKS"),
            Prices.Button("Buy", Theme.Gold, Place.BottomCentre(460, 124), style: Theme.Big).As(out view.BuyButton));
    }

    public static Node Purchased() => Frames.Bare(new PremiumPassPurchasedMenuView(),
        Backdrops.Violet(),
        Backdrops.Rays(Place.Centre(1500, 1500).Moved(0, 100)),
        new Node("Confetti") { new Confetti(48) },
        Pictures.Named("icon_crown", Place.Centre(420, 420).Moved(0, 100)).With(new Arrival(scale: .2f)),
        Labels.Plain("UI_PREMIUM_PASS_PURCHASED", Theme.Result, Place.Centre(1700, 160).Moved(0, -240)).With(new Arrival(up: -60)));
}
