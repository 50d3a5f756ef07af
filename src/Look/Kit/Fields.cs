using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Fields
{
    static readonly Sprite Face = new Surface(20, Colour.Rgb(0x1F1540)) { Outline = new(3, Colour.Rgb(0x9A8BE0)) }.ToSprite("field");

    /// <summary>A text field of one line. Pass its `InputField` to a widget with `As`.</summary>
    public static Node Line(string name, Place place) =>
        new(name, place) { new Image(Face), new InputField(Theme.Message, Theme.Cream, new Edges(28, 8)) };
}
