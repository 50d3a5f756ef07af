using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Panels
{
    /// A strip of glass with things side by side on it.
    public static Node Glass(string name, Place place, float gap = Theme.GapInGroup, float padding = 24) =>
        new(name, place) { new Image(Theme.Glass), new HorizontalLayout(gap) { Padding = new Edges(padding, 0) } };

    public static Node Row(string name, Place place, float gap = Theme.GapInGroup, Align align = Align.Centre) =>
        new(name, place) { new HorizontalLayout(gap) { Align = align } };

    /// The 1920 x 1080 of the layout in the middle of a window of any shape: for screens that are composed as one picture.
    public static Node Stage(string name) => new(name, Place.Centre(Scaler.Reference.X, Scaler.Reference.Y));

    /// One word on a small plate.
    public static Node Tag(string textKey, Colour colour, Place place) => new(textKey, place) {
        new Image(Theme.Tag, colour),
        new HorizontalLayout { Padding = new Edges(16, 0) },
        Labels.Plain(textKey, Theme.Imprint, Place.Item(Place.Hug, 32), colour: Theme.Ink),
    };

    /// A key of the keyboard with its letter.
    public static Node KeyCap(string letter, Place place) => new Node(letter, place) {
        new Image(Theme.KeyCap, Theme.Cream),
        new Node("Letter", Place.Within(new Edges(0, 0, 0, 6))) { new Label(Theme.Imprint, letter) { Colour = Theme.Ink } },
    };
}
