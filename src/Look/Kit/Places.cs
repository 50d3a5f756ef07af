using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Places
{
    extension(Place)
    {
        /// As one measures a picture: from the parent's upper left corner.
        public static Place At(float left, float top, float width, float height) => Place.TopLeft(width, height).Inset(left, top);
    }
}
