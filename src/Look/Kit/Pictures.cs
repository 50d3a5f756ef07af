using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Pictures
{
    /// <summary>How much larger an icon's file is than the drawing in it. The margin keeps outlines from being cut off.</summary>
    const float IconMargin = 1.12f;

    /// <summary>A picture from `content/pictures`. If `sprite` is null, it is empty until its widget loads one.</summary>
    public static Node Named(string? sprite, Place place) => new(sprite ?? "Picture", place) { new Image(), new IconWidget(sprite) };

    /// <summary>
    /// A large, soft picture that is stretched to fill its place. It is painted at most `maxPixels` wide, which doesn't show.
    /// </summary>
    public static Node Stretched(string sprite, Place place, int maxPixels) =>
        new(sprite, place) { new Image { Stretches = true }, new IconWidget(sprite) { MaxPixels = maxPixels } };

    /// <summary>
    /// An icon in the middle of its parent, or as an item of its layout. `size` is that of the drawing without its margin.
    /// </summary>
    public static Node Icon(string? sprite, float size) => Named(sprite, Place.Centre(size * IconMargin, size * IconMargin));
}
