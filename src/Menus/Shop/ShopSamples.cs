namespace Gorvash.Menus;

/// <summary>The shop of a new player: the premium pass, a hero, the daily gift, and every pack available.</summary>
sealed class ShopSample() : MenuSample<ShopMenuView>("shop", ShopMenuLayout.Build)
{
    protected override void Fill(ShopMenuView view) => view.SetData(new(
        new(250, ["SKIN_VOZI_DEFAULT", "SKIN_DOVEDU_DEFAULT"]),
        [TestShopUIModel.TestShopOfferHeroUIModel, TestShopUIModel.TestShopDailyGiftUIModel],
        TestShopUIModel.TestShopPackResourcesInAppUIModel(waitSeconds: 0),
        TestShopUIModel.TestShopPackResourcesInGameUIModel));
}

/// <summary>Every kind of offer at once, and a season without heroes.</summary>
sealed class FullShopSample() : MenuSample<ShopMenuView>("shop-full", ShopMenuLayout.Build)
{
    protected override void Fill(ShopMenuView view) => view.SetData(new(
        new(250, []),
        [TestShopUIModel.TestShopOfferHeroAndSkinUIModel, TestShopUIModel.TestShopOfferResourcesUIModel,
            TestShopUIModel.TestShopOfferHeroUIModel, TestShopUIModel.TestShopDailyGiftUIModel],
        TestShopUIModel.TestShopPackResourcesInAppUIModel(waitSeconds: 0),
        TestShopUIModel.TestShopPackResourcesInGameUIModel));
}

/// <summary>Everything has been bought or taken.</summary>
sealed class EmptyShopSample() : MenuSample<ShopMenuView>("shop-empty", ShopMenuLayout.Build)
{
    protected override void Fill(ShopMenuView view) =>
        view.SetData(new(ShopGorvashPassUIModel: null, Offers: [],
            TestShopUIModel.TestShopPackResourcesInAppUIModel(waitSeconds: 2_500_000), TestShopUIModel.TestShopPackResourcesInGameUIModel));
}

sealed class TestConfirmHeroAndSkinOfferUIModel()
    : MenuSample<ConfirmHeroAndSkinOfferMenuView>("offer-bundle", ConfirmHeroAndSkinOfferMenuLayout.Build)
{
    protected override void Fill(ConfirmHeroAndSkinOfferMenuView view) => view.SetData(TestShopUIModel.TestShopOfferHeroAndSkinUIModel);
}

static class TestShopUIModel
{
    public static OfferBaseUIModel TestShopOfferHeroUIModel => new("Hero", "Vezevir", () => 223_200, Cost: 280, CostBefore: 400)
    {
        Prizes =
        [
            PrizeTypeUIModel.Hero("HERO_VEZEVIR", "SKIN_VEZEVIR_DEFAULT", "Vezevir",
                "A bottle that read its own label, and has been brewing trouble ever since."),
        ],
        IsNew = true,
    };

    public static OfferBaseUIModel TestShopOfferHeroAndSkinUIModel => new("Bundle", "Zodo + skin", () => 59, Cost: 330, CostBefore: 550)
    {
        Prizes =
        [
            PrizeTypeUIModel.Hero("HERO_ZODO", "SKIN_ZODO_DEFAULT", "Zodo",
                "A torch that climbed off its wall and never stopped running. Whatever it touches, burns."),
            PrizeTypeUIModel.Skin("SKIN_ZODO_PINEAPPLE", "Pineapple Zodo", "Even a torch needs a holiday."),
        ],
    };

    public static OfferBaseUIModel TestShopOfferResourcesUIModel => new("Hamper", "Bundle", () => 90_000, Cost: 65, CostBefore: 100)
    {
        Prizes = [Heap(eResource.MONEY, 1200), Heap(eResource.POWER_TOKENS, 120), Heap(eResource.ESSENCE, 90)],
    };

    public static OfferBaseUIModel TestShopDailyGiftUIModel => new("Gift", "Essence", () => 33_120, Cost: 0, CostBefore: 0)
    {
        Prizes = [Heap(eResource.ESSENCE, 40)],
        IsDailyGift = true,
    };

    public static ShopResourceSlotUIModel[] TestShopPackResourcesInGameUIModel =>
    [
        new("Pouch", Heap(eResource.MONEY, 500, "currency_coin"), null) { Price = InGems(20) },
        new("Heap", Heap(eResource.MONEY, 1200, "icon_coins_few"), null) { Price = InGems(45) },
        new("Sack", Heap(eResource.MONEY, 2500, "icon_coins_sack"), null) { Price = InGems(90) },
        new("Chest", Heap(eResource.MONEY, 10_000, "icon_coins_chest"), "UI_SHOP_BEST_VALUE") { Price = InGems(400) },
    ];

    public static ShopResourceSlotUIModel[] TestShopPackResourcesInAppUIModel(int waitSeconds) =>
    [
        new("Few", Heap(eResource.GEMS, 2, "icon_gems_few"), null) { TimeToWait = () => waitSeconds / 1000 },
        new("Bowl", Heap(eResource.GEMS, 4, "icon_gems_bowl"), null) { TimeToWait = () => waitSeconds / 100 },
        new("Sack", Heap(eResource.GEMS, 8, "icon_gems_sack"), null) { TimeToWait = () => waitSeconds / 10 },
        new("Chest", Heap(eResource.GEMS, 20, "icon_gems_chest"), null) { TimeToWait = () => waitSeconds },
    ];

    static PrizeTypeUIModel Heap(eResource resource, int amount, string? icon = null) =>
        PrizeTypeUIModel.Of(new BasicResourceUIModel(resource, amount), icon);

    static BasicResourceUIModel InGems(int price) => new(eResource.GEMS, price);
}
