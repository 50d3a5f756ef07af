using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Panels
{
    /// <summary>A strip of translucent glass whose children stand side by side.</summary>
    public static Node Glass(string name, Place place, float gap = Theme.GapInGroup, float padding = 24) =>
        new(name, place) { new Image(Theme.Glass), new HorizontalLayout(gap) { Padding = new Edges(padding, 0) } };

    public static Node Row(string name, Place place, float gap = Theme.GapInGroup, Align align = Align.Centre) =>
        new(name, place) { new HorizontalLayout(gap) { Align = align } };

    /// <summary>An area of 1920 x 1080 in the middle of a window of any shape. For screens that are composed as one picture.</summary>
    public static Node Stage(string name) => new(name, Place.Centre(Scaler.Reference.X, Scaler.Reference.Y));

    /// <summary>One word on a small plate.</summary>
    public static Node Tag(string textKey, Colour colour, Place place) => new(textKey, place) {
        new Image(Theme.Tag, colour),
        new HorizontalLayout { Padding = new Edges(16, 0) },
        Labels.Plain(textKey, Theme.Imprint, Place.Item(Place.Hug, 32), colour: Theme.Ink),
    };

    /// <summary>Shows a key of the keyboard, given by its position, with the letter that it types on the player's keyboard.</summary>
    public static Node KeyCap(Key key, Place place) => KeyCap($"{key}", place).With(new KeyLetter(key));

    /// <summary>A key of the keyboard with its letter.</summary>
    public static Node KeyCap(string letter, Place place) => new Node(letter, place) {
        new Image(Theme.KeyCap, Theme.Cream),
        new Node("Letter", Place.Within(new Edges(0, 0, 0, 6))) { new Label(Theme.Imprint, letter) { Colour = Theme.Ink } },
    };

    public static Node Column(string name, Place place, float gap = Theme.GapInGroup, Align align = Align.Top) =>
        new(name, place) { new VerticalLayout(gap) { Align = align } };

    /// <summary>A node with a surface of the theme. `tint` colours a surface that is white.</summary>
    public static Node Plate(string name, Sprite surface, Place place, Colour? tint = null) =>
        new(name, place) { new Image(surface, tint ?? Colour.White) };

    /// <summary>An icon and a few words on glass, as wide as they need.</summary>
    public static Node Chip(string? icon, Node words, Place place) =>
        Glass(icon ?? "Chip", place, gap: 12, padding: 20).Holding(Pictures.Icon(icon, 44), words);

    /// <summary>Takes the place of a button that isn't available, and says why.</summary>
    public static Node Notice(Place place, out Label words) => Plate("Notice", Theme.Well, place).Holding(
        Pictures.Named("icon_lock", Place.Left(64, 64).Inset(24, 0)),
        Labels.Sentence("Words", Place.Within(new Edges(104, 8, 24, 8)), Align.Left).As(out words));

    /// <summary>Darkens the whole parent, so that what lies behind is less prominent.</summary>
    public static Node Veil(float ink = .7f) => new("Veil") { new Image(Theme.Ink.WithAlpha(ink)) };

    /// <summary>A notice that is visible only while the player's connection is lost. The hint appears after a while.</summary>
    public static Node Reconnecting(Place place, string hintKey)
    {
        var notice = new ReconnectingWidget();
        return new Node("Reconnecting", place) {
            notice,
            new CanvasGroup { Alpha = 0, BlocksPointer = false }.As(out notice.Group),
            new Image(Theme.Glass),
            new VerticalLayout(0) { Padding = new Edges(24, 10), Align = Align.Centre },
            Row("Words", Place.Item(Place.Hug, 44), gap: 12).Holding(
                Pictures.Icon("icon_no_line", 36).With(new Swaying(1.6f) { Swell = .1f }),
                Labels.Plain("UI_RECONNECTING", Theme.Label, Place.Item(Place.Hug, 40))),
            Labels.Plain(hintKey, Theme.Small, Place.Item(Place.Hug, 36), colour: Theme.Secondary).As(out notice.Hint).Inactive(),
        };
    }

    /// <summary>A few words on why something can't be done, hidden until they are shown.</summary>
    public static Node Warning(Place place)
    {
        var warning = new WarningMessageWidget();
        return Plate("Warning", Theme.Paper, place.OutsideLayout())
            .With(warning, new CanvasGroup().As(out warning.Group), new HorizontalLayout { Padding = new Edges(32, 0, 32, Theme.PanelLip) })
            .Holding(Labels.Blank("Message", Theme.Sentence, Place.Item(Place.Hug, 40), colour: Theme.Ink).As(out warning.MessageLabel))
            .Inactive();
    }
}
