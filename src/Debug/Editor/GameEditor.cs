namespace Gorvash.Debug;

/// A page of the editor. It lives as long as the program, so what was typed into it is still there when it is opened again.
interface IGameEditorMenu
{
    /// Its key, and its caption in the bar.
    string Name { get; }

    bool ShowInMenuBar => true;

    void Enable() { }

    /// In each picture, into a column that scrolls.
    void DrawEditor(Gui gui);

    void Disable() { }
}

/// The developer's overlay: which menus there are, which one is open, and the way back.
sealed class GameEditor
{
    readonly OrderedDictionary<string, IGameEditorMenu> _menus = [];
    readonly Stack<string> _stack = [];

    public bool IsShown { get; set; }

    public IGameEditorMenu? CurrentMenu { get; private set; }

    /// In the order of their registration.
    public IEnumerable<IGameEditorMenu> MenuBar => _menus.Values.Where(menu => menu.ShowInMenuBar);

    /// <exception cref="ArgumentException">The name is taken.</exception>
    public void RegisterMenu(IGameEditorMenu menu) => _menus.Add(menu.Name, menu);

    public void Toggle() => IsShown = !IsShown;

    /// The menu that was open becomes the only one to go back to.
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

    /// With nothing to go back to, the menu stays open.
    public void PopMenu()
    {
        if (_stack.TryPop(out var name)) EnableMenu(name);
    }

    public void ClearMenu()
    {
        _stack.Clear();
        EnableMenu(null);
    }

    /// Draws a button that leads back.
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
