namespace Gorvash.Debug;

/// <summary>A page of the editor. It lives as long as the program, so typed text is still there when the page opens again.</summary>
interface IGameEditorMenu
{
    /// <summary>Its key, and its caption in the bar.</summary>
    string Name { get; }

    bool ShowInMenuBar => true;

    void Enable() { }

    /// <summary>Draws the menu into a scrolling column. Called once for each picture.</summary>
    void DrawEditor(Gui gui);

    void Disable() { }
}

/// <summary>The state of the developer's overlay: its menus, the open one, and those to go back to.</summary>
sealed class GameEditor
{
    readonly OrderedDictionary<string, IGameEditorMenu> _menus = [];
    readonly Stack<string> _stack = [];

    public bool IsShown { get; set; }

    public IGameEditorMenu? CurrentMenu { get; private set; }

    /// <summary>In the order of their registration.</summary>
    public IEnumerable<IGameEditorMenu> MenuBar => _menus.Values.Where(menu => menu.ShowInMenuBar);

    /// <exception cref="ArgumentException">The name is taken.</exception>
    public void RegisterMenu(IGameEditorMenu menu) => _menus.Add(menu.Name, menu);

    public void Toggle() => IsShown = !IsShown;

    /// <summary>Opens a menu. The one that was open before becomes the only one to go back to.</summary>
    public void StartNewMenuStack(string name)
    {
        _stack.Clear();
        PushMenu(name);
    }

    public void PushMenu(string name)
    {
        if (CurrentMenu is { } open) _stack.Push(open.Name);
        EnableMenu(name);
    }

    /// <summary>Goes back to the previous menu. If there is none, the current menu stays open.</summary>
    public void PopMenu()
    {
        if (_stack.TryPop(out var name)) EnableMenu(name);
    }

    public void ClearMenu()
    {
        _stack.Clear();
        EnableMenu(null);
    }

    /// <summary>Draws a button that leads back.</summary>
    public bool BackButton(Gui gui)
    {
        var isPressed = gui.Button("Back");
        if (isPressed) PopMenu();
        return isPressed;
    }

    void EnableMenu(string? name)
    {
        CurrentMenu?.Disable();
        CurrentMenu = name is null ? null : _menus[name];
        CurrentMenu?.Enable();
    }
}
