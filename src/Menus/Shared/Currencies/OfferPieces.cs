namespace Gorvash.Menus;

/// What marks an offer, wherever it is shown.
static class OfferPieces
{
    public static Node Clock(Place place, out TimeLeftLabel countdown) =>
        Panels.Glass("Clock", place, gap: 10, padding: 20).Holding(
            Pictures.Icon("icon_clock", 30),
            Labels.Blank("TimeLeft", Theme.Label, Place.Item(Place.Hug, 44)).With(countdown = new TimeLeftLabel()));

    public static Node Seal(Place place, out Label discount) =>
        Pictures.Named("discount_seal", place).Holding(Labels.Blank("Discount", Theme.Number, Place.Within(12)).As(out discount));
}

static class Discounts
{
    /// A negative whole percentage, or 0 where nothing is saved.
    public static int Percent(int cost, int costBefore) => costBefore > cost ? -(int)(100 - cost * 100f / costBefore) : 0;
}
