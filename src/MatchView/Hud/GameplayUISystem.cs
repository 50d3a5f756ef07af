using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The root of the HUD: it holds the widgets, pools and menus of a match, and starts, ticks and stops them in order.
public sealed class GameplayUISystem : Component, IDisposable
{
    [Assigned] internal Canvas Canvas = null!;

    [Assigned] public Node UIContainer = null!;
    [Assigned] public GamePlayHeader Header = null!;
    [Assigned] public MobileButtonsManager MobileButtonsManager = null!;
    [Assigned] public WidgetInstancePool<NameWidget> NameWidgetsPool = null!;
    [Assigned] public WidgetInstancePool<CharacterHudWidget> CharacterHudsPool = null!;
    [Assigned] public WidgetInstancePool<EnemyHealthBar> EnemyHealthBarWidgetsPool = null!;
    [Assigned] public LeaderboardMenu LeaderboardMenu = null!;
    [Assigned] public GameplayReadyScreenMenu ReadyScreenMenu = null!;
    [Assigned] public GameplayStartScreenMenu StartScreenMenu = null!;
    [Assigned] public IngameNotificationWidget NotificationsWidget = null!;

    bool _isInitialized;

    public bool IsAnyMenuShown => Array.Exists(Menus, menu => menu.IsShown);

    BaseWidget[] Widgets =>
        [Header, MobileButtonsManager, NameWidgetsPool, CharacterHudsPool, EnemyHealthBarWidgetsPool, NotificationsWidget];
    GameplayMenu[] Menus => [LeaderboardMenu, ReadyScreenMenu, StartScreenMenu];

    public void Initialize()
    {
        if (_isInitialized) return;
        _isInitialized = true;
        foreach (var widget in Widgets) widget.Initialize();
        foreach (var menu in Menus) menu.Initialize();
    }

    /// Only while the match plays. Labels over the arena follow their targets regardless.
    public void Tick(float deltaTime)
    {
        MobileButtonsManager.Tick(deltaTime);
        Header.Tick(deltaTime);
    }

    public void Dispose()
    {
        if (!_isInitialized) return;
        _isInitialized = false;
        foreach (var widget in Widgets) widget.Dispose();
        foreach (var menu in Menus) menu.Dispose();
    }

    public void EnableUI()
    {
        UIContainer.Active = true;
        EnableCamera();
    }

    public void DisableUI()
    {
        DisableCamera();
        UIContainer.Active = false;
    }

    public void EnableCamera() => Canvas.Enabled = true;

    /// The HUD is no longer drawn, but goes on running.
    public void DisableCamera() => Canvas.Enabled = false;
}
