namespace Gorvash.Debug;

/// <summary>A page of the editor. It lives as long as the program, so what was typed into it is still there when it is opened again.</summary>
interface IGameEditorMenu
{
    /// <summary>Its key, and its caption in the bar.</summary>
    string Name { get; }

    bool ShowInMenuBar => true;

    void Enable() { }

    /// <summary>In each picture, into a column that scrolls.</summary>
    void DrawEditor(Gui gui);

    void Disable() { }
}

/// <summary>The developer's overlay: which menus there are, which one is open, and the way back.</summary>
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

    /// <summary>The menu that was open becomes the only one to go back to.</summary>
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

    /// <summary>With nothing to go back to, the menu stays open.</summary>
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
