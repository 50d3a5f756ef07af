namespace Gorvash.Menus;

/// <summary>Dims whatever is open, for as long as a dialog script wants it.</summary>
sealed class DarkScreenMenuController() : GorvashMenuController<DarkScreenMenuView>(DarkScreenMenuView.Layout);

sealed class DarkScreenMenuView : GorvashMenuView
{
    public static Node Layout() => Frames.Bare(new DarkScreenMenuView(), Panels.Veil());
}

sealed class DarkScreenSample() : MenuSample<DarkScreenMenuView>("dark-screen", DarkScreenMenuView.Layout);
