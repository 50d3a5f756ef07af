using R3;

namespace Gorvash.Menus;

/// <summary>A pack that has either a price, or a time to wait after which it is free.</summary>
sealed record ShopResourceSlotUIModel(string Id, PrizeTypeUIModel Prize, string? PromotionText)
{
    public IResourceUIModel? Price { get; init; }
    public Func<int> TimeToWait { get; init; } = () => 0;
}

/// <summary>The packs of one currency, in two rows.</summary>
sealed class ShopPackResourcesWidget(eResource resource) : BaseWidget
{
    const float ColumnWidth = 252, Margins = 24;

    [Inject] readonly ResourcesUIService _resources = null!;

    [Assigned] internal Label Name = null!;
    [Assigned] internal BatchedWidgetsPool<ShopResourceSlotWidget, ShopResourceSlotUIModel> UpperRow = null!, LowerRow = null!;

    public void SetData(IReadOnlyList<ShopResourceSlotUIModel> slots)
    {
        var columns = (slots.Count + 1) / 2;
        Node.Active = columns > 0;
        Node.Rect.SizeDelta = Node.Rect.SizeDelta with { X = columns * ColumnWidth + Margins };

        Name.Text = _resources.GetResourceName(resource);
        UpperRow.Show(slots.Take(columns));
        LowerRow.Show(slots.Skip(columns));
    }
}

/// <summary>One pack. It reports every press, even if the player can't pay for the pack or still has to wait for it.</summary>
sealed class ShopResourceSlotWidget(Subject<ShopResourceSlotUIModel> clicked) : PooledWidget<ShopResourceSlotUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal ResourceWidget ResourceObtained = null!;
    [Assigned] internal Node PromotionTag = null!;
    [Assigned] internal Label PromotionLabel = null!;
    [Assigned] internal BuyButtonBasic BuyButton = null!;
    [Assigned] internal GorvashButton TakeButton = null!;
    [Assigned] internal TimeLeftLabel Wait = null!;

    public override void RefreshData()
    {
        Icon.Load(Model.Prize.PrizeIconName);
        ResourceObtained.SetData(Model.Prize.ResourceModel!);
        PromotionTag.Active = !string.IsNullOrEmpty(Model.PromotionText);
        if (PromotionTag.Active) PromotionLabel.Text = _texts.Get(Model.PromotionText!);

        BuyButton.Node.Name = TakeButton.Node.Name = Model.Id;
        BuyButton.Node.Active = Model.Price is not null;
        TakeButton.Node.Active = Model.Price is null;
        if (Model.Price is { } price) BuyButton.SetData([price]);
        Wait.Follow(Model.TimeToWait);

        // A new slot is drawn before its first update.
        OnUpdate();
    }

    protected override void SubscribeToEventsInternal()
    {
        On(TakeButton, Report);
        On(BuyButton, Report);
        On(BuyButton.OnNotEnoughResources, _ => Report());
    }

    protected override void OnUpdate()
    {
        var face = Model?.TimeToWait() == 0 ? Theme.Mint : Theme.Violet;
        if (TakeButton.Face != face) TakeButton.Face = face;
    }

    void Report() => clicked.OnNext(Model);
}
