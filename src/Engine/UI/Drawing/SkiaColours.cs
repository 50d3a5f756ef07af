using SkiaSharp;

namespace Gorvash.Engine.UI;

static class SkiaColours
{
    public static SKColor ToSkia(this Colour colour) => (SKColor)new SKColorF(colour.R, colour.G, colour.B, colour.A);
}
