using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Places
{
    /// <summary>Over the whole window, from however small a parent: for the clear button behind a bubble.</summary>
    public static readonly Place Everywhere = Place.Centre(16_000, 16_000);

    extension(Place)
    {
        /// <summary>As one measures a picture: from the parent's upper left corner.</summary>
        public static Place At(float left, float top, float width, float height) => Place.TopLeft(width, height).Inset(left, top);
    }
}
