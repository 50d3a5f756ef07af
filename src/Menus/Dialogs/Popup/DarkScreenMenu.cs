namespace Gorvash.Menus;

/// Dims whatever is open, for as long as a dialog script wants it.
sealed class DarkScreenMenuController()
    : GorvashMenuController<DarkScreenMenuView>(() => Frames.Bare(new DarkScreenMenuView(), Panels.Veil()));

sealed class DarkScreenMenuView : GorvashMenuView;
