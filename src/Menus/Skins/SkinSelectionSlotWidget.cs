using R3;
using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

/// <summary>
/// The card of one skin, with a moving toy. Unless the hero wears the skin, the whole card is a button, and the label at its foot says what
/// that does.
/// </summary>
sealed class SkinSelectionSlotWidget(Subject<SkinSelectionSlotUIModel> clicked) : PooledWidget<SkinSelectionSlotUIModel>
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton Button = null!;
    [Assigned] internal Image Tone = null!, Foot = null!;
    [Assigned] internal CharacterDisplayerWidget Hero = null!;
    [Assigned] internal Label Name = null!, Description = null!, Words = null!, Discount = null!;
    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal TimeLeftLabel Countdown = null!;
    [Assigned] internal Node Timer = null!, Seal = null!, Lock = null!;

    public override void RefreshData()
    {
        Button.Node.Name = Model.Id;
        Button.Face = Model.State == SELECTED ? Theme.Chosen : Theme.Panel;
        Button.Interactable = Model.State != SELECTED;
        Tone.Colour = HeroToy.Of(Model.Id).Tone;
        if (Hero.SkinId != Model.Id) Hero.ShowRender(Model.Id);
        Name.Text = Model.SkinName;
        Description.Text = Model.SkinContentInfo;
        Lock.Active = Model.State is LOCKED or PREVIEW;

        Timer.Active = Model.Offer is not null;
        if (Model.Offer is { } offer) Countdown.Follow(offer.OfferDuration);
        Seal.Active = Model.Discount != 0;
        Discount.Text = _texts.Get("UI_SHOP_DISCOUNT", Model.Discount);

        (Foot.Sprite, var icon, Words.Text) = FootOf(Model);
        Icon.Load(icon);
    }

    protected override void SubscribeToEventsInternal() => On(Button, () => clicked.OnNext(Model));

    (Sprite Face, string Icon, string Words) FootOf(SkinSelectionSlotUIModel skin) => skin switch
    {
        { State: SELECTED } => (Theme.Well, "icon_check", _texts.Get("UI_SKIN_WORN")),
        { State: UNLOCKED } => (Theme.Mint, "icon_skins", _texts.Get("UI_SKIN_WEAR")),
        { BuyCost: { } price } => (Theme.Gold, price.Resource.Look().Icon, GorvashNumberUtils.ToReadableResource(price.Amount)),
        { State: LOCKED, GorvashPassIndex: { } level } => (Theme.Berry, "icon_crown", _texts.Get("UI_SKIN_PASS_LEVEL", level)),
        { State: LOCKED, Trophies: { } count } => (Theme.Berry, "currency_trophy", _texts.Get("UI_SKIN_TROPHIES", count.ToDotSeparated())),
        _ => (Theme.Violet, "icon_info", _texts.Get("UI_SKIN_PREVIEW")),
    };
}
