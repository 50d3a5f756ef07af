using Gorvash.Client;
using R3;

namespace Gorvash.Menus;

static class SplashLayout
{
    /// <summary>Above the canvases of every scene.</summary>
    const int SplashLayer = 90, PopupLayer = 100;

    public static Node Splash(Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble)
    {
        var screen = new SplashScreen(progress, trouble);
        var title = Labels.Plain("UI_GAME_TITLE", Theme.Shout, Place.Centre(1200, 260).Moved(0, 110), colour: Colour.White);
        title.Require<Label>().Gradient = Theme.Gilded;
        var tip = Labels.Blank("Tip", Theme.Sentence, Place.Item(Place.Hug, 40), colour: Theme.Prose).As(out screen.Tip);

        var splash = Frames.Bare(screen,
            Backdrops.Violet(),
            Backdrops.Rays(Place.Centre(1300, 1300).Moved(0, 110)),
            title.With(new Arrival(scale: .6f)),
            new Node("Waiting") {
                new Node("Progress", Place.Centre(1200, 112).Moved(0, -160)) {
                    new CanvasGroup().As(out screen.ProgressArea),
                    Bars.Trough("Bar", Theme.Bar, Place.TopCentre(640, Theme.Bar.Height))
                        .Holding(Bars.Filling("Filling", Theme.Bar, Theme.Coins).As(out screen.Bar)),
                    Labels.Blank("Status", Theme.Number, Place.Bottom(56), colour: Theme.Prose).As(out screen.Status),
                },
                Panels.Chip("icon_info", tip, Place.BottomCentre(Place.Hug, 80).Pivoted(.5f, .5f).Inset(0, 176))
                    .With(new CanvasGroup().As(out screen.TipArea)),
            }.As(out screen.Waiting),
            new Node("Version", Place.BottomRight(800, 64).Inset(Theme.SideMargin, Theme.EndMargin)) {
                new CanvasGroup().As(out screen.VersionArea),
                Labels.Blank("UserId", Theme.Tiny, Place.Top(32), Align.Right, Theme.Secondary).As(out screen.UserId),
                Labels.Blank("Number", Theme.Tiny, Place.Bottom(32), Align.Right, Theme.Secondary).As(out screen.Version),
            });
        splash.Require<Canvas>().Layer = SplashLayer;
        return splash;
    }

    public static Node Popup(Observable<Trouble?> trouble, Action tryAgain, Action? beginAnew = null, string answerKey = "UI_TRY_AGAIN")
    {
        var popup = new TroublePopup(trouble, tryAgain, beginAnew, answerKey);
        return new Node("TroublePopup") {
            popup,
            new Canvas(layer: PopupLayer),
            new Unfiltered(),
            Panels.Veil().With(new PointerShield()).As(out popup.Content).Inactive().Holding(
                Panels.Plate("Panel", Theme.Panel, Place.Centre(1040, 624)).With(new Arrival(scale: .7f)).Holding(
                    Pictures.Named("icon_moon", Place.TopCentre(152, 152).Moved(0, 72)),
                    Labels.Blank("Title", Theme.Title, Place.TopCentre(944, 104).Inset(0, 80)).As(out popup.Title),
                    Labels.Sentence("Message", Place.TopCentre(896, 176).Inset(0, 192), style: Theme.Message).As(out popup.Message),
                    Labels.Blank("Code", Theme.Small, Place.TopCentre(400, 40).Inset(0, 376), colour: Theme.Secondary).As(out popup.Code),
                    Panels.Row("Answers", Place.BottomCentre(944, 140).Inset(0, 48), Theme.GapBetweenGroups).Holding(
                        Buttons.Big("TryAgain", answerKey, Theme.Gold, Place.Item(448, 140)).As(out popup.TryAgainButton),
                        Buttons.Big("BeginAnew", "UI_BEGIN_ANEW", Theme.Violet, Place.Item(448, 140)).As(out popup.BeginAnewButton),
                        Buttons.Big("Download", "UI_DOWNLOAD", Theme.Gold, Place.Item(448, 140)).As(out popup.DownloadButton)))),
        };
    }
}
