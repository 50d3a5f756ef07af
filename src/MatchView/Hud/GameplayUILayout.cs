using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The HUD, from back to front.</summary>
static class GameplayUILayout
{
    /// <summary>Distance from the banner's place in a fight up to that of the hero's altered states, in layout units.</summary>
    const float FromHeader = 112;

    public static GameplayUISystem Build()
    {
        var hud = new GameplayUISystem();
        var layout = new Node("HUD") {
            hud,
            new HeroPlates(hud),
            new ClearView(hud),
            new Canvas().As(out hud.Canvas),
            new Node("Container") {
                DangerGlow.Layout().As(out hud.Danger),
                new Node("EnemyBars").With(hud.EnemyHealthBarWidgetsPool = new(OverheadLayout.EnemyBar, initialSize: 32)),
                new Node("Damage").With(hud.DamageWidgetsPool = new(initialSize: 16)),
                new Node("Healing").With(hud.HealingWidgetsPool = new(initialSize: 3)),
                new Node("HeroBars").With(hud.CharacterHudsPool = new(OverheadLayout.HeroHud, initialSize: 4)),
                new Node("Names").With(hud.NameWidgetsPool = new(OverheadLayout.Name, initialSize: 4)),
                new Node("Stickers").With(hud.StickerHolderWidgetsPool = new(StickersLayout.Holder, initialSize: 4)),
                ControlsLayout.Build().As(out hud.MobileButtonsManager),
                ShopLayout.Build().As(out hud.ShopMenu),
                ReadyScreenLayout.Build().As(out hud.ReadyScreenMenu),
                StartScreenLayout.Build().As(out hud.StartScreenMenu),
                Notification().As(out hud.NotificationsWidget),
                Reconnecting(hud),
                LeaderboardLayout.Build().As(out hud.LeaderboardMenu),
                HeaderLayout.Build().As(out hud.Header),
                Labels.Blank("FPS", Theme.Small, Place.BottomRight(160, 32).Inset(Theme.SideMargin, 8), Align.Right).With(new FPSCounter()),
            }.As(out hud.UIContainer),
        };

        var stickers = hud.Header.StickerSelector;
        hud.NotificationsWidget.Lowering = () =>
            hud.ShopMenu.IsShown ? -FromHeader : stickers.IsOpen ? StickersLayout.PanelHeight + Theme.GapInGroup : 0;
        hud.NotificationsWidget.IsFightHidden = () => hud.IsAnyMenuShown;
        return layout.Require<GameplayUISystem>();
    }

    /// <summary>
    /// Creates the banner for news. It is at the side, below the hero's altered states, because the fight needs the middle.
    /// In the shop, which has no altered states, it takes their place.
    /// </summary>
    static Node Notification()
    {
        var banner = new IngameNotificationWidget();
        var plate = Panels.Glass("Banner", Place.TopRight(Place.Hug, 64).Pivoted(1, .5f).Inset(Theme.SideMargin, 184), gap: 12)
            .With(banner, new CanvasGroup().As(out banner.Group))
            .Holding(
                Pictures.Icon(null, 38).As(out banner.MessageIcon),
                new Node("Message", Place.Item(Place.Hug, 40)) {
                    new Label(Theme.Label) { Colour = Theme.Cream, MaxWidth = 640 }.As(out banner.MessageLabel),
                })
            .Inactive();
        return new Node("Notification") { new SeeThrough { Area = plate }, plate };
    }

    /// <summary>
    /// Creates the notice that the connection is lost. In a fight it is under the clock, where players look when everything stops.
    /// While a menu is shown it is at the side, since menus have their own content under the clock.
    /// </summary>
    static Node Reconnecting(GameplayUISystem hud)
    {
        var underClock = Place.TopCentre(Place.Hug, Place.Hug).Inset(0, 156);
        var aside = Place.TopRight(Place.Hug, Place.Hug).Inset(Theme.SideMargin, 116);
        var plate = Panels.Reconnecting(underClock, "UI_RECONNECTING_MATCH");
        plate.Require<ReconnectingWidget>().Where = () => hud.IsAnyMenuShown ? aside : underClock;
        return new Node("Line") { new SeeThrough { Area = plate }, plate };
    }
}
