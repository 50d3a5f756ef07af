using System.Numerics;

namespace Gorvash.Debug;

/// <summary>One layout of the editor, in pixels of a picture that is 1080 high.</summary>
sealed record PlatformGameEditorSettings(
    int MenuBarHeight = 40,
    int MenuBarPadding = 5,
    int MenuBarButtonWidth = 100,
    int MenuWidth = 250,
    int FontSize = 15,
    int ToggleSize = 10)
{
    public int MenuY => MenuBarHeight + MenuBarPadding;
}

/// <summary>
/// Switches between two layouts. `MobileUI` is large enough to read in the window that the game opens with.
/// `DesktopUI` is smaller, and leaves more of a full screen to the game.
/// </summary>
sealed class GameEditorSettings
{
    static readonly PlatformGameEditorSettings
        DesktopUI = new(MenuBarButtonWidth: 120, MenuWidth: 400, FontSize: 17),
        MobileUI = new(MenuBarHeight: 60, MenuBarPadding: 8, MenuBarButtonWidth: 180, MenuWidth: 620, FontSize: 25);

    public PlatformGameEditorSettings Current { get; private set; } = MobileUI;

    public bool IsMobileUI => Current == MobileUI;

    public void EnableMobileUI() => Current = MobileUI;

    public void EnableDesktopUI() => Current = DesktopUI;
}

/// <summary>
/// Draws the editor over everything else: the bar, the open menu below it, and the output of the tools beside that menu.
/// Presses on its panels don't reach the game.
/// </summary>
sealed class GameEditorView(GameEditor editor, GameEditorSettings settings, DebugOutput output, EditorShortcutService shortcuts) : Component
{
    /// <summary>Also above the splash and its popups, because the menu "Player" is needed when a sign-in fails.</summary>
    const int OverEverything = 200;

    const float OutputWidth = 900, OutputHeight = 400;

    [Inject] readonly Clipboard _clipboard = null!;
    readonly Node _root = new("Overlay") { new Canvas(layer: OverEverything), new Unfiltered() };
    readonly Node _hint = new("Closed") { new Canvas(layer: OverEverything) };

    Gui? _gui;
    PlatformGameEditorSettings? _layout;

    /// <summary>
    /// The value of `DebugOutput.Written` when the output was last drawn.
    /// 0 while the output isn't shown, so that it opens at its last line.
    /// </summary>
    int _linesSeen;

    PlatformGameEditorSettings Layout => _layout!;

    protected override void OnCreated()
    {
        var hint = Labels.Blank("Hint", Theme.Small, Place.BottomLeft(300, 30).Inset(10, 4), Align.Left, Theme.Cream.WithAlpha(.6f));
        hint.Require<Label>().Text = "F1  Debug tools";
        Node.Add(_hint.Holding(hint));
        Node.Add(_root);
    }

    protected override void OnUpdate()
    {
        output.Flush();
        if (_layout != settings.Current) Restyle();

        _hint.Active = !editor.IsShown;
        _root.Active = editor.IsShown;
        if (editor.IsShown) _gui!.Draw(Draw);
    }

    void Restyle()
    {
        _layout = settings.Current;
        _gui = new Gui(_root, new GuiStyle(Layout.FontSize, Layout.ToggleSize));
        _gui.Draw(_ => { });
        _linesSeen = 0;
    }

    void Draw(Gui gui)
    {
        DrawBar(gui);
        if (editor.CurrentMenu is { } menu) DrawPane(gui, menu);
        if (editor.CurrentMenu is not null && output.Lines.Count > 0) DrawOutput(gui);
        else _linesSeen = 0;
    }

    void DrawBar(Gui gui)
    {
        var padding = Layout.MenuBarPadding;
        var place = Place.Top(0).Moved(0, -padding) with { SizeDelta = new Vector2(-2 * padding, Layout.MenuBarHeight) };
        using var bar = gui.Inside("Bar", () => GuiStyle.Plate(place).With(new HorizontalLayout(gui.Style.Gap) { Padding = padding }));

        foreach (var menu in editor.MenuBar)
        {
            var isOpen = menu == editor.CurrentMenu;
            if (!gui.Button(menu.Name, width: Layout.MenuBarButtonWidth, isLit: isOpen)) continue;

            if (isOpen) editor.ClearMenu();
            else editor.StartNewMenuStack(menu.Name);
        }

        gui.Label("     " + string.Join("      ", shortcuts.Handlers), Theme.Secondary);
        if (!gui.Button(settings.IsMobileUI ? "Smaller" : "Larger", name: "Size", width: Layout.MenuBarButtonWidth)) return;

        if (settings.IsMobileUI) settings.EnableDesktopUI();
        else settings.EnableMobileUI();
    }

    /// <summary>
    /// Draws the open menu in a pane that is named after it. So each menu has its own pane, which opens scrolled to the top.
    /// </summary>
    void DrawPane(Gui gui, IGameEditorMenu menu)
    {
        var padding = Layout.MenuBarPadding;
        var place = Place.Between(0, 0, 0, 1).Pivoted(0, 0).Moved(padding, padding) with
        {
            SizeDelta = new Vector2(Layout.MenuWidth, -Layout.MenuY - 2 * padding),
        };

        using var pane = gui.Inside($"{menu.Name}Pane", () => GuiStyle.Plate(place).Holding(gui.Style.Scrolling(Place.Fill)));
        menu.DrawEditor(gui);
    }

    void DrawOutput(Gui gui)
    {
        var padding = Layout.MenuBarPadding;
        var place = Place.BottomLeft(OutputWidth, OutputHeight).Inset(Layout.MenuWidth + 2 * padding, padding);
        using (gui.Inside("Output", () => GuiStyle.Plate(place).Holding(gui.Style.Scrolling(Place.Fill))))
        {
            foreach (var (level, line) in output.Lines) gui.Label(line, level == LogLevel.Info ? Theme.Prose : Theme.Coins);

            using var row = gui.Row();
            if (gui.Button("Copy")) _clipboard.Text = string.Join('\n', output.Lines.Select(entry => entry.Line));
            if (gui.Button("Clear")) output.Clear();
        }

        if (_linesSeen != output.Written) _root.Find("Output/Scroll")!.Require<ScrollView>().NormalisedPosition = 0;
        _linesSeen = output.Written;
    }
}
