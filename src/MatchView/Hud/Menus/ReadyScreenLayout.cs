using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class ReadyScreenLayout
{
    public static Node Build()
    {
        var menu = new GameplayReadyScreenMenu();
        return new Node("ReadyScreen") {
            menu,
            new CanvasGroup().As(out menu.ContentCanvasGroup),
            new FadeUIAnimation().As<UIVisibilityAnimationBase>(out menu.Animation),
            FirstPhase(menu).As(out menu.FirstPhaseContent),
            OtherPhases(menu).As(out menu.OtherPhasesContent),
        }.Inactive();
    }

    static Node FirstPhase(GameplayReadyScreenMenu menu) => new("FirstPhase") {
        Backdrops.Violet(),
        new Node("Illustration", Place.Centre(2560, 1440)) {
            new Image(),
            new IconWidget { MaxPixels = 1280 }.As(out menu.MapIllustration),
        },
        Panels.Stage("Stage").Holding(
            Panels.Row("Players", Place.Centre(1824, 640).Moved(0, -56), Theme.GapBetweenCards)
                .With(menu.PlayersFoundPool = new(PlayerCard, initialSize: 0)),
            new Node("Heading", Place.TopCentre(1400, 248).Inset(0, 16)) {
                new VerticalLayout(28),
                new Arrival(up: 80),
                Labels.Blank("Map", Theme.Result, Place.Item(1400, 136)).As(out menu.MapNameLabel),
                Panels.Row("Facts", Place.Item(Place.Hug, Place.Hug)).Holding(
                    Fact("icon_sword", Labels.Blank("Waves", Theme.Label, Place.Item(Place.Hug, 40)).As(out menu.WaveLevelLabel))
                        .As(out menu.WaveLevel),
                    Fact("icon_underdog", Labels.Plain("UI_UNDERDOG", Theme.Label, Place.Item(Place.Hug, 40), colour: Theme.Coins))
                        .As(out menu.Underdog)),
            },
            ControlsLayout.Hints().With(new Arrival(up: -80) { Delay = .2f })),
    };

    static Node OtherPhases(GameplayReadyScreenMenu menu) => new("OtherPhases") {
        new Image(Theme.Night.WithAlpha(.72f)),
        new Node("Title", Place.Centre(1400, 336)) {
            new Arrival(scale: .3f),
            Backdrops.Rays(Place.Centre(1100, 1100)),
            Labels.Blank("Phase", Theme.Shout, Place.Top(240)).As(out menu.PhaseLabel),
            Labels.Plain("UI_GET_READY", Theme.Title, Place.Bottom(88), colour: Theme.Secondary),
        },
    };

    static Node Fact(string icon, Node words) =>
        Panels.Glass(icon, Place.Item(Place.Hug, 64), gap: 12).Holding(Pictures.Icon(icon, 38), words);

    static Node PlayerCard()
    {
        var card = new PlayerFoundWidget();
        return new Node("Player", Place.Item(424, 640)) {
            card,
            new Arrival(up: -120, scale: .7f) { Stagger = .07f },
            Backdrops.Rays(Place.Centre(860, 860).Moved(0, 60)).As(out card.OwnLight),
            Portraits.OnPodium(Place.BottomCentre(440, 170).Inset(0, 72), toySize: 496).As(out card.Hero),
            new Node("Plate", Place.BottomCentre(336, 80).Inset(0, 8)) {
                new Image().As(out card.Plate),
                Labels.PlayerName(Theme.Number, Place.Within(new Edges(20, 12, 20, 16))).As(out card.PlayerName),
                Panels.Tag("UI_YOU", Theme.Coins, Place.TopCentre(Place.Hug, 34).Moved(0, 26)).As(out card.OwnTag),
            },
        };
    }
}
