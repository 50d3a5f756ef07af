using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Places
{
    /// <summary>Covers the whole window, even from within a small parent. For the invisible button behind a bubble.</summary>
    public static readonly Place Everywhere = Place.Centre(16_000, 16_000);

    extension(Place)
    {
        /// <summary>Returns a place that is measured from the parent's upper left corner, as in a drawing program.</summary>
        public static Place At(float left, float top, float width, float height) => Place.TopLeft(width, height).Inset(left, top);
    }
}
