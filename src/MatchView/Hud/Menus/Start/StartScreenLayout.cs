using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class StartScreenLayout
{
    /// The shout stands above the middle, where the player's hero is to be seen.
    public static Node Build()
    {
        var (menu, showUp) = (new GameplayStartScreenMenu(), new ShowUpUIAnimation());
        return new Node("StartScreen") {
            menu,
            new CanvasGroup().As(out menu.ContentCanvasGroup),
            showUp.As<UIVisibilityAnimationBase>(out menu.Animation),
            new Node("Background") {
                (showUp.Background = new CanvasGroup()),
                ControlsLayout.Hints(),
            },
            new Node("Shout", Place.TopCentre(900, 240).Pivoted(.5f, .5f).Inset(0, 136)) {
                new CanvasGroup().As(out showUp.Content),
                Backdrops.Rays(Place.Centre(900, 900)),
                new Node("Text") { new Label(Theme.Shout) { Gradient = Theme.Gilded }, new LocalisedText("UI_FIGHT") },
            },
        }.Inactive();
    }
}
