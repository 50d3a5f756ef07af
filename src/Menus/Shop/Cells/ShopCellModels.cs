namespace Gorvash.Menus;

/// A hero in a skin, as an offer shows it.
sealed record OfferFigure(string SkinId, string Name, string Description, bool IsSkin = false);

/// An offer of any kind. Its time is in seconds, and read whenever it is drawn.
sealed record ShopOfferUIModel(string Id, string Title, Func<int> TimeLeft, int Cost, int CostBefore)
{
    public IReadOnlyList<OfferFigure> Figures { get; init; } = [];
    public IReadOnlyList<IResourceUIModel> ResourcePrizes { get; init; } = [];
    public bool IsDailyGift { get; init; }
    public bool IsNew { get; set; }

    public int Discount => Discounts.Percent(Cost, CostBefore);
}

/// A pack that has either a price, or a time to wait after which it is free.
sealed record ShopResourceSlotUIModel(string Id, IResourceUIModel ResourceObtained, string? Icon, string? PromotionKey)
{
    public IResourceUIModel? Price { get; init; }
    public Func<int> TimeToWait { get; init; } = () => 0;
}

/// The premium pass, and the heroes and skins that its season holds.
sealed record ShopGorvashPassUIModel(int Cost, IReadOnlyList<string> CarouselSkinIds);
