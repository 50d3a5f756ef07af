using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Pictures
{
    /// <summary>The files of icons are wider than their drawings, so that no contour is cut.</summary>
    const float IconMargin = 1.12f;

    /// <summary>A picture of content/pictures; without a name it is empty until its widget loads one.</summary>
    public static Node Named(string? sprite, Place place) => new(sprite ?? "Picture", place) { new Image(), new IconWidget(sprite) };

    /// <summary>A large, soft picture that fills its place, and looks the same when painted with only so many pixels across.</summary>
    public static Node Stretched(string sprite, Place place, int maxPixels) =>
        new(sprite, place) { new Image { Stretches = true }, new IconWidget(sprite) { MaxPixels = maxPixels } };

    /// <summary>In the middle of its parent, or an item of its layout. Icons are shown at 38, 48 or 62.</summary>
    public static Node Icon(string? sprite, float size) => Named(sprite, Place.Centre(size * IconMargin, size * IconMargin));
}
