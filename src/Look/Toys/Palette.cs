using Gorvash.Engine;

namespace Gorvash.Look;

/// The colours of the world, by what they mean.
public static class Palette
{
    public static readonly Colour Ink = Colour.Rgb(0x1B1233), Cream = Colour.Rgb(0xFFF4DC), Dust = Colour.Rgb(0xE8D2B0),
        Smoke = Colour.Rgb(0x6E5F80);

    /// Whose it is: one's own, or a foe's.
    public static readonly Colour Mint = Colour.Rgb(0x3FD9A4), Coral = Colour.Rgb(0xFF4660);

    public static readonly Colour Gold = Colour.Rgb(0xFFC23C), Fire = Colour.Rgb(0xFF7A1E), Blood = Colour.Rgb(0xFF2F4E),
        Pink = Colour.Rgb(0xFF7DB4);
    public static readonly Colour Sky = Colour.Rgb(0x54B7FF), Ice = Colour.Rgb(0xA8E6FF), Lime = Colour.Rgb(0x9BE83A),
        Violet = Colour.Rgb(0xA56BFF);
}
