using R3;

namespace Gorvash.Menus;

/// <summary>An offer of any kind. `TimeLeft` returns the seconds that are left at the time of the call.</summary>
sealed record OfferBaseUIModel(string Id, string Title, Func<int> TimeLeft, int Cost, int CostBefore)
{
    /// <summary>The prizes that are shown: a hero, a skin or both; for an offer without these, its currencies.</summary>
    public required IReadOnlyList<PrizeTypeUIModel> Prizes { get; init; }

    public bool IsDailyGift { get; init; }
    public bool IsNew { get; set; }

    public bool HasToys => Prizes is [{ IsToy: true }, ..];

    public int Discount => Discounts.Percent(Cost, CostBefore);
}

/// <summary>The cell of an offer or of the daily gift. All of it is one button.</summary>
sealed class ShopDiscountOfferWidget(Subject<OfferBaseUIModel> clicked) : PooledWidget<OfferBaseUIModel>
{
    const string TARGETABLE_ID = "DAILY_GIFT_BUTTON";
    const float OfferWidth = 368, GiftWidth = 296;

    static readonly Colour FormerPriceOnMint = Colour.Rgb(0x14604A);

    [Inject] readonly Texts _texts = null!;
    [Inject] readonly TargetableService _targets = null!;
    [Inject] readonly ResourcesUIService _resources = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Image Tone = null!, PriceTag = null!;
    [Assigned] internal TimeLeftLabel Countdown = null!;
    [Assigned] internal Label Title = null!, Discount = null!, CostBefore = null!, Cost = null!;
    [Assigned] internal Node NewAlert = null!, Seal = null!, Struck = null!, Gem = null!;
    [Assigned] internal CharacterDisplayerWidget Alone = null!, Behind = null!, InFront = null!;
    [Assigned] internal ResourceWidget OnePrize = null!;
    [Assigned] internal ResourcesPool SeveralPrizes = null!;

    public override void RefreshData()
    {
        Node.Rect.SizeDelta = Node.Rect.SizeDelta with { X = Model.IsDailyGift ? GiftWidth : OfferWidth };
        Button.Node.Name = Model.IsDailyGift ? "DailyGift" : Model.Id;

        // An offer that has ended leaves its cell empty until the server sends new offers.
        Button.Node.Active = Model.TimeLeft() > 0;
        Countdown.Follow(Model.TimeLeft);
        Title.Text = Model.Title;
        RefreshAlert();
        ShowPrice();
        ShowPrizes();

        // A new cell is drawn before its first update.
        OnUpdate();

        if (Model.IsDailyGift) _targets.Reassign(TARGETABLE_ID, Node);
    }

    public void RefreshAlert() => NewAlert.Active = Model.IsNew && !Model.IsDailyGift;

    protected override void SubscribeToEventsInternal() => On(Button, () => clicked.OnNext(Model));

    /// <summary>Checks the price all the time, since the player's balance can change at any moment.</summary>
    protected override void OnUpdate()
    {
        if (Model is null) return;

        var canPay = _resources.HasEnoughResource(eResource.GEMS, Model.Cost);
        PriceTag.Sprite = canPay ? Theme.Mint : Theme.Violet;
        Cost.Colour = canPay ? Theme.Cream : Theme.Coral;
        CostBefore.Colour = canPay ? FormerPriceOnMint : Theme.Secondary;
    }

    void ShowPrice()
    {
        Seal.Active = Struck.Active = Model.Discount != 0;
        Discount.Text = _texts.Get("UI_SHOP_DISCOUNT", Model.Discount);
        CostBefore.Text = GorvashNumberUtils.ToReadableResource(Model.CostBefore);
        Gem.Active = Model.Cost > 0;
        Cost.Text = Model.Cost > 0 ? GorvashNumberUtils.ToReadableResource(Model.Cost) : _texts.Get("UI_COST_FREE");
    }

    void ShowPrizes()
    {
        foreach (var displayer in new[] { Alone, Behind, InFront }) displayer.ReleaseRender();
        if (Model.HasToys) ShowToys();

        IResourceUIModel[] amounts = [.. Model.Prizes.Select(prize => prize.ResourceModel).OfType<IResourceUIModel>()];
        OnePrize.Node.Active = amounts.Length == 1;
        if (amounts is [var amount]) OnePrize.SetData(amount);
        SeveralPrizes.Show(amounts.Length > 1 ? amounts : []);

        Tone.Colour = amounts is [var first, ..]
            ? first.Resource.Look().Tone
            : HeroToy.Of(Model.Prizes.FirstOrDefault()?.PrizeIconName).Tone;
    }

    void ShowToys()
    {
        if (Model.Prizes is [var hero, var skin])
        {
            Behind.ShowRender(hero.PrizeIconName);
            InFront.ShowRender(skin.PrizeIconName);
        }
        else Alone.ShowRender(Model.Prizes[0].PrizeIconName);
    }
}
