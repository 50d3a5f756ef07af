using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Bars
{
    /// The place's height should be the look's.
    public static Node Trough(string name, Theme.BarLook look, Place place) => new(name, place) { new Image(look.Trough) };

    /// Goes into a trough; a later one lies over an earlier.
    public static Node Filling(string name, Theme.BarLook look, Colour colour)
    {
        var filling = new BarFilling();
        return new Node(name) {
            filling,
            new Image(look.Filling, colour).As(out filling.Paint),
            new Image(look.Gloss).As(out filling.Gloss),
        };
    }
}
