using System.Numerics;
using System.Runtime.InteropServices;
using Autofac;

namespace Gorvash.Engine.UI;

/// <summary>Shows a text. If it doesn't fit, it is set smaller, and if that isn't enough, cut off with an ellipsis.</summary>
public sealed class Label(TextStyle style, string text = "") : Graphic, IContentSize
{
    const float ShrinkStep = .05f;

    /// <summary>Font size in pixels below which letters are placed to a third of a pixel. Larger ones look even without that.</summary>
    const float SmallText = 40;

    readonly List<char> _letters = [.. text];
    readonly TextBlock _block = new();
    string? _text = text;
    bool _textChanged;
    (TextStyle, bool, TextTags?, bool)? _shapedAs;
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

    /// <summary>Whether tags in the text are applied (see `RichText`). Leave it false for anything a player typed.</summary>
    public bool Rich { get; set; }

    /// <summary>
    /// Whether the first letter decides if the text runs from right to left.
    /// Set it for what a player wrote, but not for a sentence of ours with a player's name in it.
    /// </summary>
    public bool FindsDirection { get; set; }

    /// <summary>Smallest scale to which a long text shrinks before it is cut off.</summary>
    public float MinScale { get; set; } = .7f;

    /// <summary>Largest width of a rectangle that hugs the text, in units.</summary>
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    /// <summary>Colours at the top of the capitals and at the baseline. They are multiplied with `Colour`.</summary>
    public (Colour Top, Colour Bottom)? Gradient { get; set; }

    /// <summary>Number of letters that are drawn, each at its place in the whole text. For text that appears letter by letter.</summary>
    public int ShownLetters { get; set; } = int.MaxValue;

    /// <summary>Number of letters in the text. Tags don't count, a picture counts as one.</summary>
    public int LetterCount
    {
        get
        {
            Shape();
            return _block.LetterCount;
        }
    }

    /// <summary>Size of the text as it is shown, in units.</summary>
    public Vector2 ShownSize => Fit(Node.Rect.Size).Size * _shrink;

    public bool IsCut => Fit(Node.Rect.Size).IsCut;

    internal override float Reach => Style.Size;

    ReadOnlySpan<char> Letters => CollectionsMarshal.AsSpan(_letters);

    TextTags? Tags => Rich ? field ??= Node.Scene?.Scope.ResolveOptional<TextTags>() : null;

    /// <summary>Returns the height of a plain text that is wrapped to a width. For lists, which need it before they build a cell.</summary>
    public static float HeightOf(string text, TextStyle style, float width)
    {
        var block = new TextBlock();
        block.Shape(text, style, rich: false);
        block.Set(new Vector2(width, float.PositiveInfinity), wraps: true, align: 0);
        return block.Size.Y;
    }

    /// <summary>Sets the text without making a string of it, for numbers that change all the time.</summary>
    public void SetText(ReadOnlySpan<char> letters)
    {
        if (letters.SequenceEqual(Letters)) return;
        _letters.Clear();
        _letters.AddRange(letters);
        _text = null;
        _textChanged = true;
    }

    float IContentSize.Measure(Axis axis)
    {
        if (axis == Axis.Vertical) return Fit(Node.Rect.Size).Size.Y * _shrink;
        Shape();
        return MathF.Min(_naturalWidth, MaxWidth);
    }

    /// <summary>Returns the distance from the left of a text with one line to a caret before the character.</summary>
    internal float OffsetOf(int index)
    {
        Shape();
        return _block.OffsetOf(index);
    }

    /// <summary>Returns the box around the letters, from baseline to top of the capitals. Without letters, it is empty.</summary>
    internal Box InkIn(Box area)
    {
        var origin = OriginIn(area);
        Box? ink = null;
        foreach (ref readonly var glyph in _block.Glyphs)
        {
            if (char.IsWhiteSpace(glyph.Letter)) continue;
            var min = origin + glyph.At * _shrink;
            var max = min + new Vector2(glyph.Advance, glyph.Look.Size * glyph.Face.CapHeight) * _shrink;
            ink = ink is { } before ? new Box(Vector2.Min(before.Min, min), Vector2.Max(before.Max, max)) : new Box(min, max);
        }
        return ink ?? default;
    }

    internal override void Draw(DrawList list, Box area)
    {
        var origin = OriginIn(area);
        if (Style.Outline > 0 || Style.Drop > 0) DrawLayer(list, origin, ink: true);
        DrawLayer(list, origin, ink: false);
    }

    /// <summary>Fits the text into the area and returns its upper left corner.</summary>
    Vector2 OriginIn(Box area)
    {
        var spare = area.Size.Y - Fit(area.Size).Size.Y * _shrink;
        return new Vector2(area.Min.X, area.Max.Y - spare * Align.Before(Axis.Vertical));
    }

    void DrawLayer(DrawList list, Vector2 origin, bool ink)
    {
        var start = list.ToPixels(origin);
        foreach (ref readonly var glyph in _block.Glyphs)
        {
            if (glyph.Ordinal >= ShownLetters || char.IsWhiteSpace(glyph.Letter) || char.IsControl(glyph.Letter)) continue;
            if (glyph.Picture is null) DrawLetter(list, start, glyph, ink);
            else if (!ink) DrawPicture(list, start, glyph, glyph.Picture);
        }
    }

    void DrawLetter(DrawList list, Vector2 start, in Glyph glyph, bool ink)
    {
        var scale = _shrink * list.Scale;
        var size = glyph.Look.Size * scale;
        var at = (glyph.At + glyph.Offset) * scale;
        var x = size < SmallText ? MathF.Round(at.X * 3) / 3 : MathF.Round(at.X);
        var whole = MathF.Floor(x);
        var inkScale = size / Style.Size;
        var shift = MathF.Round(x - whole, 2);
        var (outline, drop) = (Style.Outline * inkScale, Style.Drop * inkScale);
        var key = new GlyphKey(glyph.Face, glyph.Id, size, glyph.Look.Italic, outline, drop, Style.FillsGaps, shift);
        var picture = list.Atlas.Of(key, list.CanWait);
        var (region, corner) = ink ? picture.Ink : picture.Face;
        if (region.Pixels == Vector2.Zero) return;

        var lowerLeft = start + new Vector2(whole, MathF.Round(at.Y)) + corner;
        var pixels = new Box(lowerLeft, lowerLeft + region.Pixels);
        var capitals = size * glyph.Face.CapHeight;
        list.UsePage(region.Page);
        if (ink) list.Quad(pixels, region.Uv, Style.Ink.WithAlpha(Style.Ink.A * Colour.A));
        else list.Quad(pixels, region.Uv, Shade(glyph, corner.Y / capitals), Shade(glyph, (corner.Y + region.Pixels.Y) / capitals));
    }

    /// <summary>Draws a picture in the text in its own colours, centred on the height of the capitals.</summary>
    void DrawPicture(DrawList list, Vector2 start, in Glyph glyph, Sprite picture)
    {
        var scale = _shrink * list.Scale;
        var size = TextBlock.SizeOf(picture, glyph.Look);
        var rise = (glyph.Look.Size * glyph.Face.CapHeight - size.Y) / 2;
        var region = list.Atlas.Of(picture, Vector2.Round(size * scale));
        var lowerLeft = start + Vector2.Round((glyph.At + new Vector2(0, rise)) * scale);
        list.UsePage(region.Page);
        list.Quad(new Box(lowerLeft, lowerLeft + region.Pixels), region.Uv, Colour.White.WithAlpha(Colour.A));
    }

    Colour Shade(in Glyph glyph, float height)
    {
        if (glyph.Look.Colour is { } own) return own.WithAlpha(own.A * Colour.A);
        return Gradient is var (top, bottom) ? Colour * Colour.Lerp(bottom, top, Math.Clamp(height, 0, 1)) : Colour;
    }

    void Shape()
    {
        if (!_textChanged && _shapedAs == (Style, Rich, Tags, FindsDirection)) return;
        _textChanged = false;
        _shapedAs = (Style, Rich, Tags, FindsDirection);
        _setAs = null;
        _block.Shape(Letters, Style, Rich, Tags, FindsDirection);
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
