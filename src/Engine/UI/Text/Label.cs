using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.UI;

/// Shows a text, which never leaves the rectangle's width: too long a one is set smaller, and then cut with an ellipsis.
public sealed class Label(TextStyle style, string text = "") : Graphic, IContentSize
{
    const float ShrinkStep = .05f;

    /// Letters up to this many pixels are placed to a third of a pixel; larger ones look even without.
    const float SmallText = 40;

    readonly List<char> _letters = [.. text];
    readonly TextBlock _block = new();
    string? _text = text;
    bool _textChanged;
    (TextStyle, bool)? _shapedAs;
    (Vector2, bool, Align, float)? _setAs;
    float _naturalWidth, _shrink = 1;

    public string Text
    {
        get => _text ??= new string(Letters);
        set
        {
            SetText(value);
            _text = value;
        }
    }

    public TextStyle Style { get; set; } = style;
    public Align Align { get; set; } = Align.Centre;
    public bool Wraps { get; set; }

    /// Whether tags count (see `RichText`). Leave it off for anything a player typed.
    public bool Rich { get; set; }

    /// How far it may shrink before it is cut.
    public float MinScale { get; set; } = .7f;

    /// The limit for a rectangle that hugs the text.
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    /// From the top of the capitals to the baseline, multiplied with the colour.
    public (Colour Top, Colour Bottom)? Gradient { get; set; }

    /// The room that the text takes as it is shown.
    public Vector2 ShownSize => Fit(Node.Rect.Size).Size * _shrink;

    public bool IsCut => Fit(Node.Rect.Size).IsCut;

    internal override float Reach => Style.Size;

    ReadOnlySpan<char> Letters => CollectionsMarshal.AsSpan(_letters);

    /// Sets the text without making a string of it, for numbers that change all the time.
    public void SetText(ReadOnlySpan<char> letters)
    {
        if (letters.SequenceEqual(Letters)) return;
        _letters.Clear();
        _letters.AddRange(letters);
        (_text, _textChanged) = (null, true);
    }

    float IContentSize.Measure(Axis axis)
    {
        if (axis == Axis.Vertical) return Fit(Node.Rect.Size).Size.Y * _shrink;
        Shape();
        return MathF.Min(_naturalWidth, MaxWidth);
    }

    /// How far from the start of a one-line text the gap before a character lies.
    internal float OffsetOf(int index)
    {
        Shape();
        return _block.WidthBefore(index);
    }

    internal override void Draw(DrawList list, Box area)
    {
        var spare = area.Size.Y - Fit(area.Size).Size.Y * _shrink;
        var origin = new Vector2(area.Min.X, area.Max.Y - spare * Align.Before(Axis.Vertical));
        if (Style.Outline > 0 || Style.Drop > 0) DrawLayer(list, origin, ink: true);
        DrawLayer(list, origin, ink: false);
    }

    void DrawLayer(DrawList list, Vector2 origin, bool ink)
    {
        var (scale, start) = (_shrink * list.Scale, list.ToPixels(origin));
        foreach (ref readonly var glyph in _block.Glyphs)
        {
            if (char.IsWhiteSpace(glyph.Letter) || char.IsControl(glyph.Letter)) continue;

            var (size, at) = (glyph.Look.Size * scale, (glyph.At + glyph.Offset) * scale);
            var x = size < SmallText ? MathF.Round(at.X * 3) / 3 : MathF.Round(at.X);
            var (whole, inkScale) = (MathF.Floor(x), size / Style.Size);
            var picture = list.Atlas.Of(new GlyphKey(
                glyph.Face, glyph.Id, size, glyph.Look.Italic, Style.Outline * inkScale, Style.Drop * inkScale, MathF.Round(x - whole, 2)));
            var (region, corner) = ink ? picture.Ink : picture.Face;
            if (region.Pixels == Vector2.Zero) continue;

            var lowerLeft = start + new Vector2(whole, MathF.Round(at.Y)) + corner;
            var pixels = new Box(lowerLeft, lowerLeft + region.Pixels);
            var capitals = size * glyph.Face.CapHeight;
            list.UsePage(region.Page);
            if (ink) list.Quad(pixels, region.Uv, Style.Ink.WithAlpha(Style.Ink.A * Colour.A));
            else list.Quad(pixels, region.Uv, Shade(glyph, corner.Y / capitals), Shade(glyph, (corner.Y + region.Pixels.Y) / capitals));
        }
    }

    Colour Shade(in Glyph glyph, float height)
    {
        if (glyph.Look.Colour is { } own) return own.WithAlpha(own.A * Colour.A);
        return Gradient is var (top, bottom) ? Colour * Colour.Lerp(bottom, top, Math.Clamp(height, 0, 1)) : Colour;
    }

    void Shape()
    {
        if (!_textChanged && _shapedAs == (Style, Rich)) return;
        (_textChanged, _shapedAs, _setAs) = (false, (Style, Rich), null);
        _block.Shape(Letters, Style, Rich);
        _block.Set(new Vector2(float.PositiveInfinity), wraps: false, align: 0);
        _naturalWidth = _block.Size.X;
    }

    TextBlock Fit(Vector2 room)
    {
        Shape();
        if (Node.Rect.HugsHeight) room.Y = float.PositiveInfinity;
        if (_setAs == (room, Wraps, Align, MinScale)) return _block;

        _setAs = (room, Wraps, Align, MinScale);
        for (_shrink = 1; ; _shrink = MathF.Max(MinScale, _shrink - ShrinkStep))
        {
            _block.Set(room / _shrink, Wraps, Align.Before(Axis.Horizontal));
            if (!_block.IsCut || _shrink <= MathF.Max(MinScale, 2 * ShrinkStep)) return _block;
        }
    }
}
