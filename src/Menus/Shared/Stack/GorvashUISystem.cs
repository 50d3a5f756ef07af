namespace Gorvash.Menus;

/// <summary>The game's stack. It closes menus through their controllers, so that their hooks always run, and tells tutorials what opens and closes.</summary>
public sealed class GorvashUISystem : UISystem
{
    [Inject] readonly UIEventsEmitter _emitter = null!;

    readonly OrderedDictionary<Menu, IGorvashMenuController> _controllers = [];

    /// <summary>The name of what the player is looking at; none while a match has the window.</summary>
    public string? ScreenOnTop =>
        UIContainer.Active ? (TopMostMenu ?? (MainMenu is { IsVisible: true } ? MainMenu : null))?.Node.Name : null;

    /// <summary>A screen that opens alone has none.</summary>
    internal IWayOut? WayOut { get; set; }

    /// <summary>The backdrop is there so that no change of screen can ever show black.</summary>
    public static GorvashUISystem AddTo(Scene scene)
    {
        var system = new GorvashUISystem();
        scene.Add(new Node("Menus") { system, new Node("Container") { new Canvas(-1), Backdrops.Violet() }.As(out system.UIContainer) });
        scene.Unloading += system.DisposeControllers;
        return system;
    }

    /// <summary>Hangs a layout under the menus, started and hidden.</summary>
    public TMenu Add<TMenu>(Node layout) where TMenu : Menu
    {
        var menu = UIContainer.Add(layout.Inactive()).Require<TMenu>();
        menu.Initialize();
        menu.HideInstantly();
        return menu;
    }

    public void AddMenuController(Menu menu, IGorvashMenuController controller) => _controllers.TryAdd(menu, controller);

    public IGorvashMenuController? GetMenuController(Menu menu) => _controllers.GetValueOrDefault(menu);

    public override void HideTopMostMenu() => HideTopMostMenuWithSequence();

    public Sequence HideTopMostMenuWithSequence() => TopMostMenu is { } menu ? Close(menu, instantly: false) : Node.Sequence();

    /// <summary>One after the other, from the top down to the first menu that is moving.</summary>
    public Sequence HideAll(bool instantly = false) => CloseAbove(null, instantly);

    public Sequence CloseTo(Menu target)
    {
        var sequence = CloseAbove(target, instantly: false);
        if (TopMostMenu != target) Log.Error($"#UI# target menu{target.Node.Name} not found on menus stack");
        return sequence;
    }

    /// <summary>The top-most menu leaves as always; those between it and the target are simply gone. The target may be the main menu.</summary>
    public Sequence CloseToInstantly(Menu target)
    {
        var sequence = Node.Sequence();
        if (target != MainMenu && !MenusStack.Contains(target))
        {
            Log.Error($"#UI# target menu{target.Node.Name} is not a valid menu");
            return sequence;
        }

        for (var isFirst = true; NextToClose(target) is { } menu; isFirst = false) sequence.Insert(0, Close(menu, instantly: !isFirst));
        return sequence;
    }

    /// <summary>To the controllers of the visible menus that are a `T`, from the top down and last the lobby's.</summary>
    public void PropagateToListeners<T>(Action<T> action)
    {
        foreach (var menu in MenusStack.Reverse().Append(MainMenu).ToArray())
            if (menu is { IsVisible: true } && GetMenuController(menu) is T listener) action(listener);
    }

    protected override Sequence Entrance(Menu menu)
    {
        (menu as GorvashMenuView)?.TakesAnothersPlace = IsAMenuVanishing;

        var coversLobby = menu is GorvashMenuView { ShouldHideMainMenuOnShow: true } && MenusStack.Count == 1;
        return coversLobby && MainMenu is { IsVisible: true } lobby ? menu.Show().Insert(0, lobby.Hide()) : menu.Show();
    }

    protected override Sequence Exit(Menu menu)
    {
        var motion = menu.Hide();
        if (menu is GorvashMenuView { ShouldShowMainMenuOnHide: false } || MainMenu is not { } lobby) return motion;

        if (TopMostMenu is null && lobby is { IsVisible: false, IsTransitioning: false }) motion.Insert(0, lobby.Show());
        return motion.AppendCallback(() =>
        {
            if (TopMostMenu is null) Focus(lobby);
        });
    }

    /// <summary>A screen whose back button a tutorial holds keeps the key as well: only where there is nothing to go back to does it lead out.</summary>
    protected override void OnBackKey(Menu? reached)
    {
        var canGoBack = UIContainer.Active && TopMostMenu is { IsDeadEnd: false };
        if (WayOut is { } wayOut && (wayOut.IsAsking || !canGoBack)) wayOut.OnBackKey();
        else base.OnBackKey(reached);
    }

    protected override void OnMenuShowStarted(Menu menu)
    {
        var controller = GetMenuController(menu);
        if (menu == MainMenu) controller?.SubscribeToEvents();
        controller?.OnMenuShowStarted();
        (menu as GorvashMenuView)?.OnMenuShowStarted();
    }

    protected override void OnMenuShowFinished(Menu menu) => _emitter.OnMenuShowFinished(menu.Node.Name);

    protected override void OnMenuHideFinished(Menu menu) => _emitter.OnMenuHideFinished(menu.Node.Name);

    /// <summary>The controller may well open another menu on hearing of it, which then is the one in front.</summary>
    protected override void Focus(Menu menu)
    {
        GetMenuController(menu)?.OnGainFocus();
        if (menu == MainMenu || menu == TopMostMenu) menu.GainFocus();
    }

    Sequence CloseAbove(Menu? target, bool instantly)
    {
        var sequence = Node.Sequence();
        while (NextToClose(target) is { } menu) sequence.Append(Close(menu, instantly));
        return sequence;
    }

    Menu? NextToClose(Menu? target) => TopMostMenu is { IsTransitioning: false } menu && menu != target ? menu : null;

    /// <summary>A sample's menu has no controller.</summary>
    Sequence Close(Menu menu, bool instantly)
    {
        if (GetMenuController(menu) is not { } controller) return instantly ? HideMenuInstantly(menu) : HideMenu(menu);
        return instantly ? controller.HideMenuInstantly() : controller.HideMenu();
    }

    void DisposeControllers()
    {
        foreach (var controller in _controllers.Values.ToArray()) controller.Dispose();
        _controllers.Clear();
    }
}
