/*
 * Draws the cheats under two headings, sections that need a match first, and remembers the open
 * one between draws.
 */
namespace Gorvash.Debug;

/// <summary>Shows a section for every `ICheats` class. Only one section is open at a time.</summary>
sealed class CheatsGameEditorMenu(NodeTree tree, DebugOutput output) : IGameEditorMenu
{
    public const string MenuName = "Cheats";

    CheatSection? _open;

    public string Name => MenuName;

    /// <summary>
    /// Built once and kept, because `_open` is compared by reference and each section holds its
    /// typed values.
    /// </summary>
    ILookup<bool, CheatSection> Sections => field ??= CheatSection.All.ToLookup(section => section.NeedsMatch);

    public void DrawEditor(Gui gui)
    {
        DrawSections(gui, "In a match", Sections[true]);
        DrawSections(gui, "In the game", Sections[false]);
    }

    void DrawSections(Gui gui, string heading, IEnumerable<CheatSection> sections)
    {
        gui.Heading(heading);
        foreach (var section in sections)
        {
            // Only the open section may clear the field; otherwise a closed one drawn later would
            // reset it.
            if (gui.Collapse(section.Name, section == _open, () => section.Draw(gui, tree, output))) _open = section;
            else if (section == _open) _open = null;
        }
    }
}
