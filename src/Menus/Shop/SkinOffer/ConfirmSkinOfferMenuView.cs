using R3;

namespace Gorvash.Menus;

sealed class ConfirmSkinOfferMenuView : GorvashMenuView
{
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal Label Name = null!, Description = null!, Message = null!, CostBefore = null!, Discount = null!;
    [Assigned] internal BuyButtonBasic BuyButton = null!;
    [Assigned] internal TimeLeftLabel Countdown = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;
    [Assigned] internal Node Notice = null!, Timer = null!, Struck = null!, Seal = null!;

    SkinSelectionSlotUIModel? _skin;

    public Subject<Unit> OfferEnded { get; } = new();

    public void SetData(SkinSelectionSlotUIModel skin)
    {
        _skin = skin;
        Hero.ShowRender(skin.Id);
        Name.Text = skin.SkinName;
        Description.Text = skin.SkinContentInfo;

        // A skin isn't sold while the player can win it in the season pass.
        var price = skin.GorvashPassIndex is null ? skin.BuyCost : null;
        BuyButton.Node.Active = price is not null;
        Notice.Active = price is null;
        if (price is null) Message.Text = WhyNotForSale(skin);
        else BuyButton.SetData([price]);

        Timer.Active = price is not null && skin.Offer is not null;
        Seal.Active = Struck.Active = Timer.Active && skin.Discount != 0;
        if (skin.Offer is not { } offer) return;

        Countdown.Follow(offer.OfferDuration);
        CostBefore.Text = GorvashNumberUtils.ToReadableResource(offer.CostBefore);
        Discount.Text = Texts.Get("UI_SHOP_DISCOUNT", skin.Discount);
    }

    public void ShowOfferEnded() => Warning.Show(Texts.Get("UI_SHOP_OFFER_ENDED"));

    protected override void TickInternal(float deltaTime)
    {
        if (_skin is { HasOfferEnded: true }) OfferEnded.OnNext(Unit.Default);
    }

    protected override void PostHide() => Hero.ReleaseRender();

    string WhyNotForSale(SkinSelectionSlotUIModel skin) => skin switch
    {
        { State: eSkinSelectionSlotState.PREVIEW } => Texts.Get("UI_SKIN_NEEDS_HERO", Texts.Get($"{HeroToy.Of(skin.Id).HeroId}_NAME")),
        { GorvashPassIndex: { } level } => Texts.Get("UI_GORVASH_PASS_UNLOCK_DESC", level),
        { Trophies: { } count } => Texts.Get("UI_SKIN_TROPHY_ROAD_DESC", count.ToDotSeparated()),
        { State: eSkinSelectionSlotState.LOCKED } => Texts.Get("UI_SKIN_NOT_NOW"),
        _ => Texts.Get("UI_SKIN_OWNED"),
    };
}
