namespace Gorvash.Menus;

/// <summary>
/// The game's menu stack. It closes menus through their controllers, so that the hooks are always called,
/// and tells tutorials which menus open and close.
/// </summary>
public sealed class GorvashUISystem : UISystem
{
    [Inject] readonly UIEventsEmitter _emitter = null!;

    readonly OrderedDictionary<Menu, IGorvashMenuController> _controllers = [];

    /// <summary>Name of the screen that the player is looking at. Null during a match.</summary>
    public string? ScreenOnTop =>
        UIContainer.Active ? (TopMostMenu ?? (MainMenu is { IsVisible: true } ? MainMenu : null))?.Node.Name : null;

    /// <summary>Null if a screen is opened alone, as a sample.</summary>
    internal IWayOut? WayOut { get; set; }

    /// <summary>Adds the menu stack to a scene. It has a backdrop, so that the window is never black while screens change.</summary>
    public static GorvashUISystem AddTo(Scene scene)
    {
        var system = new GorvashUISystem();
        scene.Add(new Node("Menus") {
            system,
            new Node("Container") { new Canvas(-1), new CanvasGroup(), Backdrops.Violet() }.As(out system.UIContainer),
        });
        scene.Unloading += system.DisposeControllers;
        return system;
    }

    /// <summary>Adds a layout to the menus, initialized and hidden.</summary>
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

    /// <summary>Closes the menus one after the other, from the top down. Stops at a menu that is already moving.</summary>
    public Sequence HideAll(bool instantly = false) => CloseAbove(null, instantly);

    public Sequence CloseTo(Menu target)
    {
        var sequence = CloseAbove(target, instantly: false);
        if (TopMostMenu != target) Log.Error($"#UI# target menu{target.Node.Name} not found on menus stack");
        return sequence;
    }

    /// <summary>Closes all menus above `target`, which may be the main menu. Only the top-most one is animated.</summary>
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

    /// <summary>Calls `action` for the controllers of visible menus that implement `T`, from the top down, and last the lobby's.</summary>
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

        if (TopMostMenu is null) Reveal(lobby, motion);
        return motion.AppendCallback(() =>
        {
            if (TopMostMenu is null) Focus(lobby);
        });
    }

    /// <summary>
    /// Asks whether to leave if there is nothing to go back to, and otherwise goes back.
    /// If a tutorial has locked the screen's back button, the key does nothing either.
    /// </summary>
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

    /// <summary>Tells the controller first. If that opens another menu, the other one gets the focus instead.</summary>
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

    /// <summary>Brings the lobby up to date, and back if it was hidden, before the last menu above it fades.</summary>
    void Reveal(Menu lobby, Sequence motion)
    {
        if (lobby.IsVisible) lobby.Node.RefreshAlerts();
        else if (!lobby.IsTransitioning)
        {
            GetMenuController(lobby)?.OnMenuShowStarted();
            motion.Insert(0, lobby.Show());
        }
    }

    Menu? NextToClose(Menu? target) => TopMostMenu is { IsTransitioning: false } menu && menu != target ? menu : null;

    /// <summary>Closes a menu through its controller, if it has one. The menus of samples have none.</summary>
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
