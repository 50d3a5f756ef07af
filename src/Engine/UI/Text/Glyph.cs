using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>
/// One shape of a text. `Letter` and `Index` say which character it stands for; `At` is where it sits on its baseline,
/// from the upper left of the text.
/// </summary>
record struct Glyph(Typeface Face, TextLook Look, int Index, bool RightToLeft)
{
    public ushort Id;
    public char Letter;

    /// <summary>How many letters stand before it. Tags are none, but a picture is one.</summary>
    public int Ordinal;

    /// <summary>Stands in the line in place of a shape of the font.</summary>
    public Sprite? Picture;

    public float Advance;
    public Vector2 Offset;
    public Vector2 At;
}

/// <summary>What tags can change within a text.</summary>
readonly record struct TextLook(float Size, int Weight, bool Italic = false, Colour? Colour = null);
