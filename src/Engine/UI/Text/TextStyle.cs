namespace Gorvash.Engine.UI;

/// <summary>How letters look. `Size` is the font's size in units, `Weight` runs from 100 to 900.</summary>
public sealed record TextStyle(FontFamily Font, float Size, int Weight)
{
    /// <summary>The full width of the stroke around the letters; half of it shows.</summary>
    public float Outline { get; init; }

    /// <summary>How far below the letters their hard shadow is, in units.</summary>
    public float Drop { get; init; }

    /// <summary>The colour of outline and drop.</summary>
    public Colour Ink { get; init; } = Colour.Black;

    /// <summary>Whether ink also fills the narrow gaps inside a letter, such as in a C, where specks of the background would show.</summary>
    public bool FillsGaps { get; init; }

    /// <summary>Extra space between letters, in units.</summary>
    public float Spacing { get; init; }

    /// <summary>Distance from one line to the next, as a multiple of `Size`.</summary>
    public float LineHeight { get; init; } = 1.2f;
}
