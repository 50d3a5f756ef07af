namespace Gorvash.Workshop;

/// One layout of the editor, in pixels of a picture that is 1080 high.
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

/// The large layout can be read in the window that the game opens with; the small one leaves more of a full screen to the game.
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
