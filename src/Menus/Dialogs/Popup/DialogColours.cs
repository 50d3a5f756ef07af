namespace Gorvash.Menus;

/// The colours of a box, by who speaks. A speaker without colours of its own gets the usual ones.
static class DialogColours
{
    public const string Default = "DEFAULT", Narrator = "NARRATOR";

    static readonly ColorLibrary Library = new()
    {
        ["dialog_message_" + Default] = Theme.Ink,
        ["dialog_title_" + Default] = Theme.Cream,
        ["dialog_background_" + Narrator] = Theme.Prose,
    };

    public static Colour Background(string code) => Of("background", code);

    public static Colour Message(string code) => Of("message", code);

    public static Colour Border(string code) => Of("border", code);

    public static Colour Title(string code) => Of("title", code);

    static Colour Of(string part, string code) =>
        Library.TryGetValue($"dialog_{part}_{code}", out var own) ? own : Library.GetAssociatedColor($"dialog_{part}_{Default}");
}
