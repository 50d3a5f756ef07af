/*
 * Supplies fixed data for viewing both premium pass screens without a running season, a server or
 * a controller.
 */
namespace Gorvash.Menus;

sealed class PremiumPassSample() : MenuSample<PremiumPassPopupMenuView>("premium-pass", PremiumPassLayouts.Offer)
{
    /// <summary>
    /// Five prizes are as many as the controller ever passes, so this shows the lane at its
    /// fullest.
    /// </summary>
    protected override void Fill(PremiumPassPopupMenuView view) => view.SetData(new(new BasicResourceUIModel(eResource.GEMS, 250), [
        PrizeTypeUIModel.Hero("HERO_ZUVOD", "Zuvod"),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.GEMS, 150)),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.MONEY, 9200)),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.ESSENCE, 2350)),
        PrizeTypeUIModel.Of(new BasicResourceUIModel(eResource.POWER_TOKENS, 920)),
    ]));
}

sealed class PremiumPurchasedSample() : MenuSample<PremiumPassPurchasedMenuView>("premium-purchased", PremiumPassLayouts.Purchased);
