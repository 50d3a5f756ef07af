using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.UI;

/// <summary>
/// A rounded plate that stretches to any size, for panels, buttons and bars.
/// It is painted in this order: shadow, outline, ring, lip, light edge, face, gloss.
/// </summary>
public sealed record Surface(float Radius, Colour Top, Colour Bottom)
{
    /// <summary>Height of the face between the borders as it is painted. It is then stretched to the real height.</summary>
    const float Middle = 48;

    public Surface(float radius, Colour face) : this(radius, face, face) { }

    public Band Lip { get; init; }
    public Band Edge { get; init; }
    public Band Outline { get; init; }

    /// <summary>A band around the outline, with an outline of its own.</summary>
    public Band Ring { get; init; }

    public (float Down, float Blur, Colour Colour) Shadow { get; init; }

    /// <summary>A sheen over the upper part of a capsule: its share of the height, and its colour.</summary>
    public (float Share, Colour Colour) Gloss { get; init; }

    /// <summary>A plate for rectangles of any size.</summary>
    public Sprite ToSprite(string name)
    {
        var reach = Radius + Shadow.Blur / 2;
        var border = new Edges(reach, Radius + Edge.Width, reach, Radius + Lip.Width);
        return Sliced(name, border, border.Total + new Vector2(4, Middle));
    }

    /// <summary>A bar with round ends, twice the radius high, for rectangles of any width.</summary>
    public Sprite ToCapsule(string name) => Sliced(name, new Edges(Radius, 0), new Vector2(2 * Radius + 4, 2 * Radius));

    float Rim => Outline.Width + (Ring.Width > 0 ? Ring.Width + Outline.Width : 0);

    Sprite Sliced(string name, Edges border, Vector2 size) =>
        new(name, size, canvas => Paint(canvas, SKRect.Create(size.X, size.Y)))
        {
            Border = border,
            Bleed = MathF.Ceiling(Rim + Shadow.Down + Shadow.Blur),
        };

    void Paint(SKCanvas canvas, SKRect plate)
    {
        using var paint = new SKPaint { IsAntialias = true };
        void Fill(SKRect rect, float grown, Colour colour)
        {
            paint.Color = colour.ToSkia();
            canvas.DrawRoundRect(SKRect.Inflate(rect, grown, grown), Radius + grown, Radius + grown, paint);
        }

        void Frame(float inside, Band band)
        {
            if (band.Width <= 0) return;
            (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, band.Width);
            Fill(plate, inside + band.Width / 2, band.Colour);
            paint.Style = SKPaintStyle.Fill;
        }

        if (Shadow.Colour.A > 0)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Shadow.Blur / 2.4f);
            paint.MaskFilter = blur;
            Fill(plate with { Top = plate.Top + Shadow.Down, Bottom = plate.Bottom + Shadow.Down }, Rim, Shadow.Colour);
            paint.MaskFilter = null;
        }

        // Under an opaque face, the whole plate gets the outline's colour, which leaves no gap. Under a transparent one, only the rim does.
        if (Top.A < 1) Frame(0, Outline with { Width = Rim });
        else if (Rim > 0) Fill(plate, Rim, Outline.Colour);
        Frame(Outline.Width, Ring);
        if (Lip.Width > 0) Fill(plate, 0, Lip.Colour);

        var face = plate with { Bottom = plate.Bottom - Lip.Width };
        if (Edge.Width > 0) Fill(face with { Bottom = face.Bottom - Edge.Width }, 0, Edge.Colour);
        using var gradient = SKShader.CreateLinearGradient(new SKPoint(0, face.Top), new SKPoint(0, face.Bottom),
            [Top.ToSkia(), Bottom.ToSkia()], SKShaderTileMode.Clamp);
        paint.Shader = gradient;
        Fill(face with { Top = Edge.Width }, 0, Colour.White);
        paint.Shader = null;

        if (Gloss.Share <= 0) return;
        canvas.ClipRect(face with { Bottom = face.Height * Gloss.Share }, antialias: true);
        Fill(face, 0, Gloss.Colour);
    }

    public readonly record struct Band(float Width, Colour Colour);
}

static class SkiaColours
{
    public static SKColor ToSkia(this Colour colour) => (SKColor)new SKColorF(colour.R, colour.G, colour.B, colour.A);
}
