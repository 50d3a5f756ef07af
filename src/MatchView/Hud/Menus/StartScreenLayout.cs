using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

static class StartScreenLayout
{
    /// <summary>Builds the start screen. It leaves the middle free, where the player's hero is.</summary>
    public static Node Build()
    {
        var menu = new GameplayStartScreenMenu();
        return new Node("StartScreen") {
            menu,
            new CanvasGroup().As(out menu.ContentCanvasGroup),
            new FadeUIAnimation().As<UIVisibilityAnimationBase>(out menu.Animation),
            Panels.Glass("Goal", Place.TopCentre(Place.Hug, 96).Inset(0, Theme.EndMargin), padding: 32).With(new Arrival(up: 80)).Holding(
                Pictures.Icon("icon_crown", 56),
                Labels.Plain("UI_HOW_TO_WIN", Theme.Number, Place.Item(Place.Hug, 48))),
            new Node("OwnMark", Place.Centre(0, 0)) {
                new CharacterUIFollow().As(out menu.OwnMark),
                Cards.Bubble("Bubble", Place.Centre(320, 80), Align.Top,
                        Labels.Blank("Hero", Theme.Message, Place.Within(new Edges(16, 0, 16, Theme.PanelLip)), colour: Theme.Ink)
                            .As(out menu.OwnHeroLabel))
                    .With(new Swaying(.7f) { Up = 6 }),
            }.Inactive(),
            ControlsLayout.Hints().With(new SeeThrough()),
        }.Inactive();
    }
}
