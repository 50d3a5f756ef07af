/*
 * Builds, keeps and shows the menus of the example. `AddTo` places the system and its container in
 * a scene, after which `Initialize` opens the first menus. Each menu is built once, kept under its
 * layout method, and disposed of when the scene unloads.
 */
namespace Gorvash.Shell;

/// <summary>The engine's menu stack, without controllers: each menu uses the shell's systems itself.</summary>
sealed class ExampleUISystem(string demo) : UISystem
{
    /// <summary>
    /// Delegates made from the same static method are equal, so `ExampleNavigationMenu.Build` finds
    /// the same menu wherever it is passed.
    /// </summary>
    readonly Dictionary<Func<Node>, Menu> _menus = [];

    /// <summary>The name of what the player is looking at.</summary>
    public string? ScreenOnTop => (TopMostMenu ?? MainMenu)?.Node.Name;

    public static ExampleUISystem AddTo(Scene scene, string demo)
    {
        var system = new ExampleUISystem(demo);
        scene.Add(new Node("Menus") { system, new Node("Container") { new Canvas(-1), Backdrops.Violet() }.As(out system.UIContainer) });
        scene.Unloading += system.DisposeMenus;
        return system;
    }

    public void Initialize()
    {
        SetMainMenu(MenuOf(ExampleMainMenu.Build));
        ShowMainMenu();
        // Waits until the cards have appeared before it opens the requested menu on top. If no
        // menu has that name, the cards stay.
        ShowNavigationMenu().OnComplete(() =>
        {
            if (ExampleNavigationMenu.LayoutOf(demo) is { } layout) Show(layout);
        });
    }

    public Sequence ShowNavigationMenu() => Show(ExampleNavigationMenu.Build);

    /// <summary>A menu is built when it is first shown.</summary>
    public Sequence Show(Func<Node> layout) => ShowMenu(MenuOf(layout));

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // There is no main menu before `Initialize`, so the key does nothing until then.
        if (MainMenu is not null && Tree.Input.WasPressed(Key.D1)) ShowNavigationMenu();
    }

    Menu MenuOf(Func<Node> layout)
    {
        if (_menus.TryGetValue(layout, out var menu)) return menu;

        // Added while inactive, then initialised and hidden, so that the menu isn't seen before
        // `ShowMenu` brings it in.
        menu = _menus[layout] = UIContainer.Add(layout().Inactive()).Require<Menu>();
        menu.Initialize();
        menu.HideInstantly();
        return menu;
    }

    void DisposeMenus()
    {
        foreach (var menu in _menus.Values) menu.Dispose();
    }
}
