using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.UI;

/// <summary>How to paint a glyph, in pixels. `Shift` moves it right by a part of a pixel, so that small text is evenly spaced.</summary>
readonly record struct GlyphKey(
    Typeface Face, ushort Id, float Size, bool Italic, float Outline, float Drop, bool FillsGaps, float Shift);

/// <summary>The two white pictures of a glyph: the ink (outline and drop), drawn behind all letters of the text, and the face.</summary>
readonly record struct GlyphPicture(GlyphPicture.Layer Ink, GlyphPicture.Layer Face)
{
    /// <summary>Width up to which gaps are filled, as a share of the glyph's size.</summary>
    const float Gap = .18f;

    public static GlyphPicture Paint(GlyphKey key, Atlas atlas)
    {
        using var path = key.Face.Outline(key.Id, key.Size, key.Italic);
        if (path is null || path.IsEmpty) return default;

        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
        var bounds = path.Bounds with { Right = path.Bounds.Right + 1 };
        var face = Add(bounds, canvas => canvas.DrawPath(path, paint));
        if (key.Outline <= 0 && key.Drop <= 0) return new GlyphPicture(default, face);

        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.StrokeAndFill, key.Outline);
        bounds.Inflate(key.Outline / 2, key.Outline / 2);
        var ink = Add(bounds with { Bottom = bounds.Bottom + key.Drop }, canvas =>
        {
            if (key.FillsGaps) FillGaps(canvas, path, key.Outline, key.Size * Gap);
            foreach (var contour in Contours(path))
            {
                canvas.DrawPath(contour, paint);
                canvas.Translate(0, key.Drop);
                canvas.DrawPath(contour, paint);
                canvas.Translate(0, -key.Drop);
            }
        });
        return new GlyphPicture(ink, face);

        Layer Add(SKRect area, Action<SKCanvas> draw)
        {
            var pixels = SKRectI.Ceiling(area, outwards: true);
            var region = atlas.Add(pixels.Width, pixels.Height, canvas =>
            {
                canvas.Translate(key.Shift - pixels.Left, -pixels.Top);
                draw(canvas);
            });
            return new Layer(region, new Vector2(pixels.Left, -pixels.Bottom));
        }
    }

    /// <summary>Draws the outlined letter after widening it until its gaps close, and narrowing it by as much again.</summary>
    static void FillGaps(SKCanvas canvas, SKPath path, float outline, float gap)
    {
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
        (brush.Style, brush.StrokeWidth) = (SKPaintStyle.StrokeAndFill, outline + gap);
        using var wide = brush.GetFillPath(path);

        // The rim of all that this path covers. Operations on paths would be more exact, but fail for some letters.
        using var room = new SKRegion(SKRectI.Ceiling(wide.Bounds, outwards: true));
        using var area = new SKRegion();
        area.SetPath(wide, room);
        using var rim = area.GetBoundaryPath();

        // In a tiny window, a letter may cover no pixel.
        if (rim is null) return;

        canvas.SaveLayer();
        brush.Style = SKPaintStyle.Fill;
        canvas.DrawPath(wide, brush);
        (brush.Style, brush.StrokeWidth, brush.BlendMode) = (SKPaintStyle.Stroke, gap, SKBlendMode.DstOut);
        canvas.DrawPath(rim, brush);
        canvas.Restore();
    }

    /// <summary>Returns a letter's contours. Filled one by one, they fill its holes too, where an outline would leave specks.</summary>
    static IEnumerable<SKPath> Contours(SKPath path)
    {
        using var measure = new SKPathMeasure(path, forceClosed: true);
        do
        {
            using var contour = measure.GetSegment(0, measure.Length, startWithMoveTo: true);
            if (contour is not null) yield return contour;
        }
        while (measure.NextContour());
    }

    /// <summary>`Corner` is the lower left of the picture, from the glyph's place on the baseline.</summary>
    public readonly record struct Layer(Atlas.Region Region, Vector2 Corner);
}
