using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Fields
{
    static readonly Sprite Face = new Surface(20, Colour.Rgb(0x1F1540)) { Outline = new(3, Colour.Rgb(0x9A8BE0)) }.ToSprite("field");

    /// <summary>One line to type into; hand out its `InputField`.</summary>
    public static Node Line(string name, Place place) =>
        new(name, place) { new Image(Face), new InputField(Theme.Message, Theme.Cream, new Edges(28, 8)) };
}
