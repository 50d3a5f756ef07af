namespace Gorvash.Engine.UI;

/// How letters look. `Size` is the font's size in units, `Weight` runs from 100 to 900.
public sealed record TextStyle(FontFamily Font, float Size, int Weight)
{
    /// The full width of the stroke around the letters; half of it shows.
    public float Outline { get; init; }

    /// How far below the letters a hard copy of them lies.
    public float Drop { get; init; }

    /// The colour of outline and drop.
    public Colour Ink { get; init; } = Colour.Black;

    /// Added between letters.
    public float Spacing { get; init; }

    /// From one line to the next, in sizes.
    public float LineHeight { get; init; } = 1.2f;
}
