using Gorvash.Client.Backend;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using R3;

namespace Gorvash.Look;

public static class ShellLayout
{
    /// Above the canvases of every scene.
    const int PopupLayer = 100;

    public static Node Boot(Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble)
    {
        var screen = new BootScreen(progress, trouble);
        var title = Labels.Plain("UI_GAME_TITLE", Theme.Shout, Place.Centre(1200, 260).Moved(0, 70), colour: Colour.White);
        title.Require<Label>().Gradient = Theme.Gilded;

        return new Node("BootScreen") {
            screen,
            new Canvas(),
            Backdrops.Violet(),
            Backdrops.Rays(Place.Centre(1300, 1300).Moved(0, 70)),
            title.With(new Arrival(scale: .6f)),
            new Node("Waiting") {
                Bars.Trough("Progress", Theme.HeroBar, Place.BottomCentre(640, Theme.HeroBar.Height).Inset(0, 176))
                    .Holding(Bars.Filling("Filling", Theme.HeroBar, Theme.Coins).As(out screen.Bar)),
                Labels.Blank("Status", Theme.Number, Place.BottomCentre(1200, 56).Inset(0, 96), colour: Theme.Prose).As(out screen.Status),
            }.As(out screen.Waiting),
        };
    }

    public static Node Popup(Observable<Trouble?> trouble, Action tryAgain)
    {
        var popup = new TroublePopup(trouble, tryAgain);
        return new Node("TroublePopup") {
            popup,
            new Canvas(layer: PopupLayer),
            new Node("Shade") {
                new PointerShield(),
                new Image(Sprite.Solid, Theme.Ink.WithAlpha(.7f)) { Stretches = true },
                new Node("Panel", Place.Centre(1040, 624)) {
                    new Image(Theme.Panel),
                    new Arrival(scale: .7f),
                    Pictures.Named("icon_moon", Place.TopCentre(152, 152).Moved(0, 72)),
                    Labels.Blank("Title", Theme.Title, Place.TopCentre(944, 104).Inset(0, 80)).As(out popup.Title),
                    new Node("Message", Place.TopCentre(896, 176).Inset(0, 192)) {
                        new Label(Theme.Sentence with { Size = 36 }) { Wraps = true, Colour = Theme.Prose }.As(out popup.Message),
                    },
                    Labels.Blank("Code", Theme.Small, Place.TopCentre(400, 40).Inset(0, 376), colour: Theme.Secondary).As(out popup.Code),
                    Buttons.Big("TryAgain", "UI_TRY_AGAIN", Theme.Gold, Place.BottomCentre(460, 140).Inset(0, 48)).As(out popup.Button),
                },
            }.As(out popup.Content).Inactive(),
        };
    }
}
