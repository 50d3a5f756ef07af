using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The HUD, from back to front.
static class GameplayUILayout
{
    public static GameplayUISystem Build()
    {
        var hud = new GameplayUISystem();
        return new Node("HUD") {
            hud,
            new HeroPlates(hud),
            new Canvas().As(out hud.Canvas),
            new Node("Container") {
                new Node("EnemyBars").With(hud.EnemyHealthBarWidgetsPool = new(OverheadLayout.EnemyBar)),
                new Node("HeroBars").With(hud.CharacterHudsPool = new(OverheadLayout.HeroHud, initialSize: 4)),
                new Node("Names").With(hud.NameWidgetsPool = new(OverheadLayout.Name, initialSize: 4)),
                ControlsLayout.Build().As(out hud.MobileButtonsManager),
                Notification().As(out hud.NotificationsWidget),
                ReadyScreenLayout.Build().As(out hud.ReadyScreenMenu),
                StartScreenLayout.Build().As(out hud.StartScreenMenu),
                LeaderboardLayout.Build().As(out hud.LeaderboardMenu),
                HeaderLayout.Build().As(out hud.Header),
                Labels.Blank("FPS", Theme.Small, Place.BottomRight(160, 32).Inset(Theme.SideMargin, 8), Align.Right).With(new FPSCounter()),
            }.As(out hud.UIContainer),
        }.Require<GameplayUISystem>();
    }

    static Node Notification()
    {
        var banner = new IngameNotificationWidget();
        return Panels.Glass("Notification", Place.TopCentre(Place.Hug, 80).Pivoted(.5f, .5f).Inset(0, 208), padding: 32)
            .With(banner, new CanvasGroup().As(out banner.Group))
            .Holding(
                Pictures.Icon(null, 48).As(out banner.MessageIcon),
                new Node("Message", Place.Item(Place.Hug, 48)) {
                    new Label(Theme.Number) { Colour = Theme.Cream, MaxWidth = 1100 }.As(out banner.MessageLabel),
                })
            .Inactive();
    }
}
