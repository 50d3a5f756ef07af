using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Gorvash.Engine.UI;

/// <summary>One font, which shapes texts and returns the outlines of letters. Kept until the program ends. Measures are in ems.</summary>
sealed class Typeface
{
    const int Resolution = 2048;
    const string TypicalLetters = "Play the Heroes and win 1,240";

    static readonly ConcurrentDictionary<(string, int, float), Typeface> Loaded = new();

    [ThreadStatic] static Buffer? _buffer;

    readonly SKTypeface _source;
    readonly Font _shaper;
    readonly float _narrowing;

    Typeface(SKTypeface source, float letterWidth)
    {
        _source = source;
        var file = source.OpenStream(out var index);
        if (file is null) Log.Error("This machine has no font that can be read, so texts stay blank. Install one, and start again.");
        using var blob = file?.ToHarfBuzzBlob() ?? new Blob(0, 0, MemoryMode.ReadOnly);
        using var face = new Face(blob, index);
        _shaper = new Font(face);
        _shaper.SetScale(Resolution, Resolution);
        _shaper.SetFunctionsOpenType();

        var measured = _shaper.TryGetGlyph('H', out var capital) & _shaper.TryGetGlyphExtents(capital, out var extents);
        CapHeight = measured ? (float)extents.YBearing / Resolution : .7f;

        _narrowing = MathF.Min(1, letterWidth / TypicalLetters.Average(WidthOf));
    }

    public float CapHeight { get; }

    /// <summary>Returns the typeface for a font. It is narrowed if its letters are wider on average than `letterWidth`, in ems.</summary>
    public static Typeface Of(SKTypeface source, float letterWidth = float.PositiveInfinity) =>
        Loaded.GetOrAdd((source.FamilyName, source.FontWeight, letterWidth), _ => new Typeface(source, letterWidth));

    public bool Has(int letter) => _shaper.TryGetGlyph(letter, out _);

    public ushort IdOf(char letter) => _shaper.TryGetGlyph(letter, out var id) ? (ushort)id : default;

    public float AdvanceOf(char letter) => WidthOf(letter) * _narrowing;

    /// <summary>Adds the glyphs of a text in reading order. Each is a copy of `like` with its own letter, shape and width.</summary>
    public void Shape(ReadOnlySpan<char> text, in Glyph like, List<Glyph> glyphs)
    {
        var buffer = _buffer ??= new Buffer();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.Direction = like.RightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.GuessSegmentProperties();
        _shaper.Shape(buffer, (IReadOnlyList<Feature>)null!, null);
        if (like.RightToLeft) buffer.Reverse();

        var shapes = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var unit = like.Look.Size / Resolution;
        for (var i = 0; i < shapes.Length; i++)
        {
            glyphs.Add(like with
            {
                Id = (ushort)shapes[i].Codepoint,
                Letter = text[(int)shapes[i].Cluster],
                Index = like.Index + (int)shapes[i].Cluster,
                Ordinal = like.Ordinal + (int)shapes[i].Cluster,
                Advance = places[i].XAdvance * unit * _narrowing,
                Offset = new(places[i].XOffset * unit * _narrowing, places[i].YOffset * unit),
            });
        }
    }

    public SKPath? Outline(ushort glyph, float pixels, bool italic)
    {
        var slant = italic ? -.2f : 0;
        using var font = new SKFont(_source, pixels, _narrowing, slant) { Hinting = SKFontHinting.None, Subpixel = true };
        return font.GetGlyphPath(glyph);
    }

    float WidthOf(char letter) => _shaper.TryGetGlyph(letter, out var id) ? (float)_shaper.GetHorizontalGlyphAdvance(id) / Resolution : 0;
}
