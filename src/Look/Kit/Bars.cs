using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Bars
{
    /// <summary>The dark background of a bar. The place should be as high as the look.</summary>
    public static Node Trough(string name, Theme.BarLook look, Place place) => new(name, place) { new Image(look.Trough) };

    /// <summary>The coloured part of a bar, which goes into a trough. Of several, the later ones are drawn over the earlier.</summary>
    public static Node Filling(string name, Theme.BarLook look, Colour colour)
    {
        var filling = new BarFilling();
        return new Node(name) {
            filling,
            new Image(look.Filling, colour).As(out filling.Paint),
            new Image(look.Gloss).As(out filling.Gloss),
        };
    }

    /// <summary>A complete progress bar with its widget. If `numbers` is given, the bar's numbers are written inside it.</summary>
    public static Node Progress(string name, Theme.BarLook look, Colour colour, Place place, TextStyle? numbers = null) =>
        Of(new ProgressBarWidget(), name, look, colour, place, numbers);

    public static Node Of(ProgressBarWidget bar, string name, Theme.BarLook look, Colour colour, Place place, TextStyle? numbers = null)
    {
        var trough = Trough(name, look, place).With(bar).Holding(Filling("Filling", look, colour).As(out bar.Filling));
        if (numbers is not null) bar.ProgressLabel = trough.Add(Labels.Blank("Numbers", numbers, Place.Fill)).Require<Label>();
        return trough;
    }
}
