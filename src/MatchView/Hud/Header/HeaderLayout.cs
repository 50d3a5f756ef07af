using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class HeaderLayout
{
    const float Height = 96;

    public static Node Build()
    {
        var header = new GamePlayHeader(eGameplayHeaderState.ALL);
        return new Node("Header", Place.Within(new Edges(Theme.SideMargin, Theme.EndMargin))) {
            header,
            Panels.Row("Left", Place.TopLeft(Place.Hug, Height), Theme.GapInGroup).With(new SeeThrough()).Holding(
                Souls().With(new GameplayHeaderElement(eGameplayHeaderState.SOULS)).As(out header.SoulsCounter),
                RelicsWidget.Layout(Place.Item(Place.Hug, Height))
                    .With(new GameplayHeaderElement(eGameplayHeaderState.RELICS))
                    .As(out header.RelicsWidget)),
            ScoresLayout.Build(Place.At(0, Height + Theme.GapBetweenCards, 0, 0))
                .With(new GameplayHeaderElement(eGameplayHeaderState.SCORE))
                .As(out header.ScoresWidget),
            new Node("Middle", Place.TopCentre(224, 112).Inset(0, -8)) {
                new SeeThrough(),
                Timer().With(new GameplayHeaderElement(eGameplayHeaderState.TIMER)).As(out header.TimerWidget),
            },
            Panels.Row("Right", Place.TopRight(Place.Hug, Height), Theme.GapInGroup).With(new SeeThrough()).Holding(
                AlteredStates().With(new GameplayHeaderElement(eGameplayHeaderState.ALTERED_STATES)).As(out header.AlteredStatesWidget),
                Ping().With(new GameplayHeaderElement(eGameplayHeaderState.PING)).As(out header.PingWidget),
                StickersLayout.Selector(Place.Item(Height, Height)).As(out header.StickerSelector)),
        };
    }

    static Node Souls()
    {
        var souls = new SoulsCounterWidget();
        return Panels.Glass("Souls", Place.Item(Place.Hug, Height), gap: 12).With(souls).Holding(
            Pictures.Icon("currency_soul", 56).As(out souls.Icon),
            Labels.Blank("Amount", Theme.Head, Place.Item(Place.Hug, 56)).As(out souls.SoulsAmountLabel),
            new Node("Fresh", Place.BottomLeft(0, 0).Moved(96, 4).OutsideLayout()) {
                new FreshNewSoulsPool(FreshSouls).As(out souls.FreshNewSoulsPool),
            });
    }

    static Node FreshSouls()
    {
        var fresh = new FreshNewSoulsWidget();
        return Labels.Blank("FreshSouls", Theme.Label, Place.Left(Place.Hug, 40)).With(fresh).As(out fresh.SoulsAmountLabel);
    }

    static Node Timer()
    {
        var timer = new TimerWidget();
        return new Node("Timer") {
            timer,
            new Image(Theme.Panel),
            Labels.Blank("Time", Theme.Clock, Place.Within(new Edges(8, 0, 8, Theme.PanelLip + 2))).As(out timer.TimerLabel),
        };
    }

    static Node Ping()
    {
        var ping = new PingWidget();
        return Panels.Glass("Ping", Place.Item(Place.Hug, Height), gap: 12).With(ping).Inactive().Holding(
            Pictures.Icon("icon_ping", 38).As(out ping.PingImage),
            Labels.Blank("Milliseconds", Theme.Label, Place.Item(Place.Hug, 40)).As(out ping.PingLabel));
    }

    static Node AlteredStates()
    {
        var states = new AlteredStatesPoolWidget();
        return Panels.Glass("AlteredStates", Place.Item(Place.Hug, Height), gap: 12, padding: 16)
            .With(states, states.Pool = new(AlteredState, initialSize: 1))
            .Inactive();
    }

    static Node AlteredState()
    {
        var state = new AlteredStateWidget();
        return new Node("State", Place.Item(76, 76)) {
            state,
            new Node("Track") { new Image(null, Theme.Ink.WithAlpha(.6f)), new IconWidget("state_ring") },
            new Node("Ring") { new Image { FillMethod = FillMethod.Radial }.As(out state.Ring), new IconWidget("state_ring") },
            Pictures.Icon(null, 42).As(out state.Icon),
            Labels.Blank("Time", Theme.Tiny, Place.Bottom(24).Moved(0, -8)).As(out state.TimeLabel),
        };
    }
}
