namespace Gorvash.Workshop;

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
