using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>The colours of the 3D world. Screens have theirs in `Theme`.</summary>
public static class Palette
{
    public static Colour Ink => Colour.Rgb(0x1B1233);
    public static Colour Cream => Colour.Rgb(0xFFF4DC);
    public static Colour Dust => Colour.Rgb(0xE8D2B0);
    public static Colour Smoke => Colour.Rgb(0x6E5F80);

    /// <summary>Marks what is the player's own. `Coral` marks what is hostile.</summary>
    public static Colour Mint => Colour.Rgb(0x3FD9A4);
    public static Colour Coral => Colour.Rgb(0xFF4660);

    public static Colour Gold => Colour.Rgb(0xFFC23C);
    public static Colour Fire => Colour.Rgb(0xFF7A1E);
    public static Colour Blood => Colour.Rgb(0xFF2F4E);
    public static Colour Pink => Colour.Rgb(0xFF7DB4);
    public static Colour Sky => Colour.Rgb(0x54B7FF);
    public static Colour Ice => Colour.Rgb(0xA8E6FF);
    public static Colour Lime => Colour.Rgb(0x9BE83A);
    public static Colour Violet => Colour.Rgb(0xA56BFF);
    public static Colour Teal => Colour.Rgb(0x1FD6C4);
    public static Colour Cobalt => Colour.Rgb(0x3F7DF2);
    public static Colour Frost => Colour.Rgb(0x7CCBFF);
    public static Colour Wine => Colour.Rgb(0x7A1C4A);
    public static Colour Cinder => Colour.Rgb(0x5A2434, 0.92f);
}
