namespace Gorvash.Menus;

static class LoadingScreenLayout
{
    static readonly Place Choice = Place.BottomCentre(400, 112).Inset(0, 64);

    public static Node Build()
    {
        var view = new LoadingScreenMenuView();
        return Frames.Bare(view,
            Backdrops.Violet(),
            Panels.Stage("Stage").Holding(
                Panels.Row("Seats", Place.Centre(1824, 560).Moved(0, -16), Theme.GapBetweenCards)
                    .With(view.Seats = new(Seat, initialSize: 4)),
                Labels.Plain("UI_GATHERING", Theme.Result, Place.TopCentre(1600, 144).Inset(0, 32)).With(new Arrival(up: 80)),
                Panels.Chip("icon_friends", Labels.Blank("Progress", Theme.Number, Place.Item(Place.Hug, 48)).As(out view.ProgressLabel),
                    Place.TopCentre(Place.Hug, 72).Inset(0, 192))),
            Panels.Reconnecting(Place.TopRight(Place.Hug, Place.Hug).Inset(Theme.SideMargin, Theme.EndMargin), "UI_RECONNECTING_LOADING"),
            // In a corner of its own, so that nothing that appears moves it from under a finger.
            Buttons.Text("Cancel", "UI_CANCEL", Theme.Violet, Place.BottomLeft(272, 112).Inset(Theme.SideMargin, 64), style: Theme.Head)
                .As(out view.CancelButton),
            Buttons.Text("Solo", "UI_PLAY_ALONE", Theme.Gold, Choice, style: Theme.Head)
                .With(new Arrival(scale: .5f))
                .As(out view.SoloModeButton));
    }

    static Node Seat()
    {
        var seat = new SeatWidget();
        return new Node("Seat", Place.Item(424, 560)) {
            seat,
            new Arrival(up: -120, scale: .7f) { Stagger = .05f },
            Backdrops.Rays(Place.Centre(800, 800)).With(new Arrival(scale: .2f)).As(out seat.Light),
            Portraits.OnPodium(Place.BottomCentre(440, 170), toySize: 496).As(out seat.Hero),
        };
    }
}
