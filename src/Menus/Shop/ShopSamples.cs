namespace Gorvash.Menus;

/// A new player's: the pass, a hero, the gift, and every pack to be had.
sealed class ShopSample() : MenuSample<ShopMenuView>("shop", ShopMenuLayout.Build)
{
    protected override void Fill(ShopMenuView view) => view.SetData(new(
        new(250, ["SKIN_VOZI_DEFAULT", "SKIN_DOVEDU_DEFAULT"]),
        [ShopPreviews.Hero, ShopPreviews.Gift],
        ShopPreviews.Gems(waitSeconds: 0),
        ShopPreviews.Coins));
}

/// Every kind of offer at once, and a season without heroes.
sealed class FullShopSample() : MenuSample<ShopMenuView>("shop-full", ShopMenuLayout.Build)
{
    protected override void Fill(ShopMenuView view) => view.SetData(new(
        new(250, []),
        [ShopPreviews.HeroAndSkin, ShopPreviews.Hamper, ShopPreviews.Hero, ShopPreviews.Gift],
        ShopPreviews.Gems(waitSeconds: 0),
        ShopPreviews.Coins));
}

/// Everything has been bought or taken.
sealed class EmptyShopSample() : MenuSample<ShopMenuView>("shop-empty", ShopMenuLayout.Build)
{
    protected override void Fill(ShopMenuView view) =>
        view.SetData(new(Pass: null, Offers: [], ShopPreviews.Gems(waitSeconds: 2_500_000), ShopPreviews.Coins));
}

sealed class ConfirmBundleOfferSample() : MenuSample<ConfirmOfferMenuView>("offer-bundle", ConfirmOfferMenuLayout.Build)
{
    protected override void Fill(ConfirmOfferMenuView view) => view.SetData(ShopPreviews.HeroAndSkin);
}

static class ShopPreviews
{
    public static ShopOfferUIModel Hero => new("Hero", "Vezevir", () => 223_200, Cost: 280, CostBefore: 400)
    {
        Figures = [new("SKIN_VEZEVIR_DEFAULT", "Vezevir", "A bottle that read its own label, and has been brewing trouble ever since.")],
        IsNew = true,
    };

    public static ShopOfferUIModel HeroAndSkin => new("Bundle", "Zodo + skin", () => 59, Cost: 330, CostBefore: 550)
    {
        Figures =
        [
            new("SKIN_ZODO_DEFAULT", "Zodo", "A torch that climbed off its wall and never stopped running. Whatever it touches, burns."),
            new("SKIN_ZODO_PINEAPPLE", "Pineapple Zodo", "Even a torch needs a holiday.", IsSkin: true),
        ],
    };

    public static ShopOfferUIModel Hamper => new("Hamper", "Bundle", () => 90_000, Cost: 65, CostBefore: 100)
    {
        ResourcePrizes = [Of(eResource.MONEY, 1200), Of(eResource.POWER_TOKENS, 120), Of(eResource.ESSENCE, 90)],
    };

    public static ShopOfferUIModel Gift => new("Gift", "Essence", () => 33_120, Cost: 0, CostBefore: 0)
    {
        ResourcePrizes = [Of(eResource.ESSENCE, 40)],
        IsDailyGift = true,
    };

    public static ShopResourceSlotUIModel[] Coins =>
    [
        new("Pouch", Of(eResource.MONEY, 500), "currency_coin", null) { Price = Of(eResource.GEMS, 20) },
        new("Heap", Of(eResource.MONEY, 1200), "icon_coins_few", null) { Price = Of(eResource.GEMS, 45) },
        new("Sack", Of(eResource.MONEY, 2500), "icon_coins_sack", null) { Price = Of(eResource.GEMS, 90) },
        new("Chest", Of(eResource.MONEY, 10_000), "icon_coins_chest", "UI_SHOP_BEST_VALUE") { Price = Of(eResource.GEMS, 400) },
    ];

    public static ShopResourceSlotUIModel[] Gems(int waitSeconds) =>
    [
        new("Few", Of(eResource.GEMS, 2), "icon_gems_few", null) { TimeToWait = () => waitSeconds / 1000 },
        new("Bowl", Of(eResource.GEMS, 4), "icon_gems_bowl", null) { TimeToWait = () => waitSeconds / 100 },
        new("Sack", Of(eResource.GEMS, 8), "icon_gems_sack", null) { TimeToWait = () => waitSeconds / 10 },
        new("Chest", Of(eResource.GEMS, 20), "icon_gems_chest", "UI_SHOP_POPULAR") { TimeToWait = () => waitSeconds },
    ];

    static BasicResourceUIModel Of(eResource resource, int amount) => new(resource, amount);
}
