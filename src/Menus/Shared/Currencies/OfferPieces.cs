namespace Gorvash.Menus;

/// <summary>Pieces of layouts that show offers.</summary>
static class OfferPieces
{
    public static Node Clock(Place place, out TimeLeftLabel countdown) =>
        Panels.Glass("Clock", place, gap: 10, padding: 20).Holding(
            Pictures.Icon("icon_clock", 30),
            Labels.Blank("TimeLeft", Theme.Label, Place.Item(Place.Hug, 44)).With(countdown = new TimeLeftLabel()));

    public static Node Seal(Place place, out Label discount) =>
        Pictures.Named("discount_seal", place).Holding(Labels.Blank("Discount", Theme.Number, Place.Within(12)).As(out discount));

    /// <summary>Builds a heap of currencies. It represents a season that has neither heroes nor skins.</summary>
    public static Node Treasure() => new Node("Treasure").Holding(
        Pictures.Named("icon_gems_chest", Place.BottomCentre(320, 320).Moved(0, 96)).With(new Swaying(2.4f) { Swell = .02f }),
        Pictures.Named("icon_coins_sack", Place.BottomCentre(180, 180).Moved(-140, 24)),
        Pictures.Named("icon_essence_big", Place.BottomCentre(180, 180).Moved(144, 24)));
}

static class Discounts
{
    /// <summary>A negative whole percentage, or 0 where nothing is saved.</summary>
    public static int Percent(int cost, int costBefore) => costBefore > cost ? -(int)(100 - cost * 100f / costBefore) : 0;
}
