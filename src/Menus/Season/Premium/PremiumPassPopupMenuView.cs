/*
 * Hands the price to the buy button and the prizes to a widget pool, both of which must be
 * assigned before `SetData` is called.
 */
namespace Gorvash.Menus;

/// `Prizes` is the whole premium lane, added up.
sealed record PremiumPassUIModel(IResourceUIModel PremiumCost, IReadOnlyList<PrizeTypeUIModel> Prizes);

sealed class PremiumPassPopupMenuView : GorvashMenuView
{
    [Assigned] internal BuyButton BuyButton = null!;
    [Assigned] internal BatchedWidgetsPool<PrizeTypeWidget, PrizeTypeUIModel> Prizes = null!;

    public void SetData(PremiumPassUIModel model)
    {
        BuyButton.SetData([model.PremiumCost]);
        Prizes.Show(model.Prizes);
    }
}
