using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class ShopLayout
{
    const float CardWidth = 420, CardHeight = 604, CardPitch = 456, CardsTop = 248, Left = 294;
    const int UrgentSeconds = 5;

    static readonly Key[] CardKeys = [Key.D1, Key.D2, Key.D3];
    static readonly Sprite OwnRing = new Surface(Theme.PortraitRadius + 6, Theme.Cream).ToSprite("own ring");

    public static Node Build()
    {
        var menu = new GameplayShopMenu();
        var shop = new Node("RelicShop") {
            menu,
            new CanvasGroup().As(out menu.ContentCanvasGroup),
            new FadeUIAnimation().As<UIVisibilityAnimationBase>(out menu.Animation),
            new Node("Veil") {
                new PointerShield(),
                new Image(null, Colour.White.WithAlpha(.92f)) { Stretches = true },
                new IconWidget("backdrop") { MaxPixels = 960 },
            },
            Panels.Stage("Stage").Holding(
                Labels.Blank("Phase", Theme.Title, Place.TopCentre(320, 96).Inset(0, Theme.EndMargin)).As(out menu.PhaseLabel),
                Timer().As(out menu.TimerBarWidget),
                Labels.Plain("UI_RELIC_SHOP_EMPTY", Theme.Head, Place.Centre(1300, 80), colour: Theme.Secondary)
                    .With(menu.RefreshNotAllowedByNoRelics = new ShakeUIAnimation())
                    .Inactive().As(out menu.NoRelicsMessage),
                Refresh(out menu.RefreshNotAllowedByCost).As(out menu.RefreshButton),
                Buttons.Big("ReadyButton", "UI_RELIC_SHOP_READY", Theme.Gold, Place.At(Left + CardPitch, 892, CardWidth, 136))
                    .With(new Targetable("RELIC_SHOP_READY"))
                    .Holding(KeyHint("Enter", 92))
                    .As(out menu.ReadyToFinishButton),
                Panels.Glass("Waiting", Place.At(Left + CardPitch, 904, CardWidth, 112))
                    .Holding(Labels.Plain("UI_RELIC_SHOP_WAITING", Theme.Number, Place.Item(372, 48), colour: Theme.Secondary))
                    .Inactive().As(out menu.ContentPlayerReady),
                Panels.Row("Players", Place.At(Left + 2 * CardPitch, 900, CardWidth, 96), gap: 14)
                    .With(menu.CharacterReadyPool = new(ReadyMark, initialSize: 4)),
                Hand().As(out menu.Hand),
                Hand().As(out menu.SpareHand),
                Panels.Warning(Place.TopCentre(Place.Hug, 72).Pivoted(.5f, .5f).Inset(-48, 188)).As(out menu.Warning)),
        }.Inactive();
        return shop;
    }

    static Node Timer()
    {
        var timer = new TimerBarWidget();
        return Panels.Row("Timer", Place.TopCentre(Place.Hug, 56).Inset(0, 158)).With(timer).Holding(
            Pictures.Icon("icon_clock", 48),
            Bars.Trough("Bar", Theme.WideBar, Place.Item(640, Theme.WideBar.Height))
                .Holding(Bars.Filling("Filling", Theme.WideBar, Theme.Sky).As(out timer.Filling)),
            Labels.Blank("Seconds", Theme.Number, Place.Item(104, 48))
                .With(timer.Seconds = new TimerWidget { UrgentSeconds = UrgentSeconds })
                .As(out timer.Seconds.TimerLabel));
    }

    static Node Refresh(out ShakeUIAnimation notAllowedByCost)
    {
        var button = new GameplayBuyButton();
        var content = Panels.Row("Content", Place.Fill, gap: 12).Holding(
            Pictures.Icon("icon_refresh", 44),
            Labels.Plain("UI_RELIC_SHOP_REFRESH", Theme.Number, Place.Item(Place.Hug, 48)),
            Price(Theme.Number, 42, out button.CostLabel, out notAllowedByCost));
        return Buttons.Of(button, "RefreshButton", Theme.Violet, Place.At(Left, 904, CardWidth, 112), content)
            .With(new Shortcut(Key.R))
            .Holding(Panels.KeyCap(Key.R, KeyHintPlace(42)));
    }

    static Node Hand() => new Node("Hand") { new RelicCardsPool() }.Holding([.. CardKeys.Select(Card)]);

    static Node Card(Key key, int place)
    {
        var card = new RelicCardWidget();
        var middle = Place.At(Left + place * CardPitch + CardWidth / 2, CardsTop + CardHeight / 2, CardWidth, CardHeight).Pivoted(.5f, .5f);
        return new Node("Card", middle) {
            card,
            new CanvasGroup().As(out card.Group),
            Buttons.Card($"RelicCard{place}", Theme.Panel, Place.Fill,
                    Cards.Showcase(Place.At(24, 24, 372, 216), Theme.PrizeSky,
                            Pictures.Named(null, Place.Centre(196, 196)).With(new Swaying(2.4f) { Up = 4, Phase = place * .3f })
                                .As(out card.RelicIcon))
                        .As(out card.Tone),
                    Labels.Blank("Rarity", Theme.Tiny, Place.At(40, 204, 140, 28), Align.Left).As(out card.RarityLabel),
                    Panels.Tag("UI_RELIC_SHOP_UPGRADE", Theme.Gain, Place.TopRight(Place.Hug, 38).Inset(12, 12)).As(out card.UpgradeTag),
                    Labels.Blank("Name", Theme.Head, Place.At(20, 250, 380, 56)).As(out card.NameLabel),
                    Labels.Sentence("Description", Place.At(20, 306, 380, 114)).Rich().As(out card.DescLabel),
                    Panels.Row("Stars", Place.At(20, 420, 380, 48), gap: 8).With(card.LevelStarsPool = new(Star)),
                    Panels.Plate("Buy", Theme.Mint, Place.At(26, 478, 368, 96)).As(out card.PricePlate).Holding(
                        Panels.Row("Content", Place.Within(new Edges(0, 0, 0, Theme.ButtonLip)))
                            .Holding(Price(Theme.Head, 48, out card.CostLabel, out card.Refusal)),
                        KeyHint($"{place + 1}")))
                .With(new Shortcut(key), new Targetable())
                .As(out card.Button),
        }.Inactive();
    }

    static Node Price(TextStyle style, float iconSize, out Label cost, out ShakeUIAnimation refusal) =>
        Panels.Row("Price", Place.Item(Place.Hug, 56), gap: 6)
            .With(refusal = new ShakeUIAnimation())
            .Holding(Pictures.Icon("currency_soul", iconSize), Labels.Blank("Cost", style, Place.Item(Place.Hug, 56)).As(out cost));

    static Node Star()
    {
        var star = new LevelStarWidget();
        return Pictures.Icon(null, 42).With(star, star.Beat = new Swaying(.9f) { Swell = .14f }).As(out star.Icon);
    }

    static Node KeyHint(string name, float width = 42) => Panels.KeyCap(name, KeyHintPlace(width));

    static Place KeyHintPlace(float width) => Place.TopLeft(width, 44).Moved(-10, 12).OutsideLayout();

    static Node ReadyMark()
    {
        var mark = new CharacterReadyWidget();
        return new Node("Player", Place.Item(94, 94)) {
            mark,
            Panels.Plate("Own", OwnRing, Place.Within(-7)).As(out mark.OwnRing),
            new Node("Face") { new CanvasGroup().As(out mark.Face), Portraits.Face(Place.Fill).As(out mark.Portrait) },
            Labels.PlayerName(Theme.Tiny, Place.BottomCentre(104, 28).Moved(0, -38)).As(out mark.Name),
            Badges.Tick().With(new Arrival(scale: 0)).As(out mark.ReadyMark),
            Badges.LostTouch().With(new Arrival(scale: 0)).As(out mark.SilentMark),
            Badges.Gone().With(new Arrival(scale: 0)).As(out mark.GoneMark),
        };
    }
}
