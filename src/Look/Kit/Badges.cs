using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Small marks on the corner of something else.</summary>
public static class Badges
{
    /// <summary>A place that is centred on the parent's upper right corner, a little inside it.</summary>
    public static Place Corner(float width, float height) => Place.TopRight(width, height).Pivoted(.5f, .5f).Inset(10, 8).OutsideLayout();

    /// <summary>A dot that says that there is something new to look at.</summary>
    public static Node Dot(Place? place = null) => Panels.Plate("Dot", Theme.Disc(14), place ?? Corner(28, 28), Theme.Coral);

    /// <summary>A badge for the number of new things. The widget that uses it writes the number.</summary>
    public static Node Count(Place? place = null) => Panels.Plate("Count", Theme.Disc(20), place ?? Corner(40, 40), Theme.Coral)
        .Holding(Labels.Blank("Amount", Theme.Imprint, Place.Within(new Edges(3, 0))));

    /// <summary>A short word on a plate, such as "New" or "Free".</summary>
    public static Node Word(string textKey, Colour colour) =>
        Panels.Tag(textKey, colour, Place.TopRight(Place.Hug, 36).Inset(8, -16).OutsideLayout());

    public static Node Tick(Place? place = null) => Round("icon_check", Theme.Gain, place);

    public static Node Lock(Place? place = null) => Round("icon_lock", Theme.Night, place);

    /// <summary>Marks a player whose game has stopped responding.</summary>
    public static Node LostTouch(Place? place = null) => Round("icon_no_line", Theme.Coral, place);

    /// <summary>Marks the place of a player who has left.</summary>
    public static Node Gone(Place? place = null) => Round("icon_leave", Theme.Night, place);

    /// <summary>A hexagon for a level. The widget that uses it tints the image and writes the label.</summary>
    public static Node Level(Place place, Colour colour, TextStyle? style = null) => new("Level", place) {
        new Image(null, colour),
        new IconWidget("hexagon"),
        Labels.Blank("Number", style ?? Theme.Label, Place.Within(6)),
    };

    static Node Round(string icon, Colour colour, Place? place) =>
        Panels.Plate(icon, Theme.Disc(24), place ?? Corner(48, 48), colour).Holding(Pictures.Named(icon, Place.Within(7)));
}
