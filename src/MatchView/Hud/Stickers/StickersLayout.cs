using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class StickersLayout
{
    public const float PanelHeight = 128;

    public static Node Selector(Place place)
    {
        var selector = new StickerSelectorWidget();
        return new Node("Stickers", place) {
            selector,
            new GameplayHeaderElement(eGameplayHeaderState.STICKERS).As(out selector.Element),
            Buttons.Card("StickersButton", Theme.Glass, Place.Fill,
                    Pictures.Icon("sticker_laugh", 56).As(out selector.Face),
                    new Node("Cooldown", Place.Centre(84, 84)) {
                        new Image(null, Theme.Secondary) { FillMethod = FillMethod.Radial }.As(out selector.CooldownFill),
                        new IconWidget("state_ring"),
                    })
                .As(out selector.ToggleButton),
            Panels.Glass("Panel", Place.BottomRight(Place.Hug, PanelHeight).Pivoted(1, 1).Moved(0, -Theme.GapInGroup), gap: 8, padding: 16)
                .With(new CanvasGroup().As(out selector.StickersGroup))
                .Holding([.. Enum.GetValues<eStickerType>().Select(type => Choice(selector, type))]),
        };
    }

    public static Node Holder()
    {
        var holder = new StickerHolderWidget();
        var sticker = Pictures.Named(null, Place.Centre(104, 104).Moved(0, 3)).With(new Swaying(.45f) { Swell = .05f });
        return new Node("Sticker", Place.Centre(0, 0)) {
            holder,
            new CharacterUIFollow().As(out holder.Follow),
            new Node("Bubble", Place.Centre(116, 116).Pivoted(0, .5f)) {
                new CanvasGroup().As(out holder.Bubble),
                Cards.Bubble("Paper", Place.Fill, Align.Left, sticker.As(out holder.Sticker)).With(new SeeThrough()),
            },
        };
    }

    static Node Choice(StickerSelectorWidget selector, eStickerType type)
    {
        var button = Buttons.Plain($"{type}", null, Place.Item(104, 104),
            Pictures.Named(StickerHolderWidget.PictureOf(type), Place.Fill),
            Panels.KeyCap($"{(int)type + 1}", Place.BottomLeft(36, 40).Moved(-4, -6)));
        selector.StickerButtons[type] = button.Require<GorvashButton>();
        return button;
    }
}
