namespace Gorvash.Menus;

/// `LOCKED` is a prize that is yet to be won; `PREVIEW` is any skin of a hero that the player lacks.
enum eSkinSelectionSlotState { SELECTED, UNLOCKED, LOCKED, PURCHASABLE, OFFER, PREVIEW }

/// Its time is in seconds, and read whenever it is drawn.
sealed record SkinOfferUIModel(string Id, int CostBefore, Func<int> TimeLeft);

sealed record SkinUIModel(string Id, string Name, string Description, eSkinSelectionSlotState State)
{
    /// Only where it can be bought now; in an offer, the offer's.
    public IResourceUIModel? Price { get; init; }
    public SkinOfferUIModel? Offer { get; init; }

    /// Where it is won, while it is not the player's.
    public int? PassLevel { get; init; }
    public int? Trophies { get; init; }

    public bool IsNew { get; init; }

    public int Discount => Offer is null || Price is null ? 0 : Discounts.Percent(Price.Amount, Offer.CostBefore);

    public bool HasOfferEnded => Offer?.TimeLeft() <= 0;
}
