using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>
/// One shape of a text. `Letter` and `Index` are the character that it shows and the place of that in the text.
/// `At` is the shape's position on the baseline, from the upper left of the text.
/// </summary>
record struct Glyph(Typeface Face, TextLook Look, int Index, bool RightToLeft)
{
    public ushort Id;
    public char Letter;

    /// <summary>Number of letters before this one. Tags don't count, a picture counts as one.</summary>
    public int Ordinal;

    /// <summary>A picture that is shown in the text instead of a letter, or null.</summary>
    public Sprite? Picture;

    public float Advance;
    public Vector2 Offset;
    public Vector2 At;
}

/// <summary>What tags can change within a text.</summary>
readonly record struct TextLook(float Size, int Weight, bool Italic = false, Colour? Colour = null);
