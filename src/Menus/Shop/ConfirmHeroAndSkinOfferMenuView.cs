namespace Gorvash.Menus;

sealed class ConfirmHeroAndSkinOfferMenuView : GorvashMenuView
{
    [Assigned] internal BatchedWidgetsPool<OfferFigureWidget, PrizeTypeUIModel> Figures = null!;
    [Assigned] internal TimeLeftLabel Countdown = null!;
    [Assigned] internal BuyButtonBasic BuyButton = null!;
    [Assigned] internal Label CostBefore = null!, Discount = null!;
    [Assigned] internal Node Struck = null!, Seal = null!;

    public void SetData(OfferBaseUIModel offer)
    {
        Figures.Show(offer.Prizes);
        Countdown.Follow(offer.TimeLeft);
        BuyButton.SetCost(eResource.GEMS, offer.Cost);

        Seal.Active = Struck.Active = offer.Discount != 0;
        CostBefore.Text = GorvashNumberUtils.ToReadableResource(offer.CostBefore);
        Discount.Text = Texts.Get("UI_SHOP_DISCOUNT", offer.Discount);
    }
}

sealed class OfferFigureWidget : PooledWidget<PrizeTypeUIModel>
{
    [Assigned] internal CharacterDisplayerWidget Displayer = null!;
    [Assigned] internal Label Name = null!, Description = null!;

    public override void RefreshData()
    {
        Displayer.ShowRender(Model.PrizeIconName);
        Name.Text = Model.Name;
        Description.Text = Model.Description;
    }
}
