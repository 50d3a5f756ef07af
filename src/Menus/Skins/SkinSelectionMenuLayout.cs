namespace Gorvash.Menus;

static class SkinSelectionMenuLayout
{
    const float SlotWidth = 576, SlotHeight = 856;

    public static Node Build()
    {
        var view = new SkinSelectionMenuView();
        var list = Lists.Scrolling("Skins", Axis.Horizontal, Place.At(48, 160, 1824, SlotHeight + 32), gap: 32, out var slots);
        slots.With(view.SkinSlots = new(() => Slot(view), initialSize: 0));

        return Frames.Screen(view, "UI_SKINS_TITLE", Panels.Stage("Wardrobe").Holding(list), Prices.TopBar(eResource.GEMS));
    }

    static Node Slot(SkinSelectionMenuView view)
    {
        var slot = new SkinSelectionSlotWidget(view.SkinClicked);
        var hero = Displayers.OnPodium(Place.BottomCentre(340, 136).Inset(0, -16), toySize: 476).As(out slot.Hero);

        return new Node("Slot", Place.Item(SlotWidth, SlotHeight)) { slot }.Holding(
            Buttons.Card("Skin", Theme.Panel, Place.Fill,
                Cards.Showcase(Place.At(16, 16, 544, 532), Theme.PrizeBlue, hero).As(out slot.Tone),
                Labels.Blank("Name", Theme.Head, Place.At(24, 556, 528, 64)).As(out slot.Name),
                Labels.Sentence("Description", Place.At(24, 620, 528, 100)).As(out slot.Description),
                Panels.Plate("Foot", Theme.Gold, Place.At(24, 728, 528, 96)).As(out slot.Foot).Holding(
                    Panels.Row("Content", Place.Within(new Edges(0, 0, 0, 8)), gap: 12).Holding(
                        Pictures.Icon(null, 48).As(out slot.Icon),
                        Labels.Blank("Words", Theme.Head, Place.Item(Place.Hug, 56)).As(out slot.Words))),
                OfferPieces.Clock(Place.At(32, 32, Place.Hug, 56), out slot.Countdown).As(out slot.Timer),
                OfferPieces.Seal(Place.At(420, 28, 128, 128), out slot.Discount).As(out slot.Seal),
                Badges.Lock(Place.At(496, 32, 48, 48)).As(out slot.Lock)).As(out slot.Button));
    }
}
