using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.World;

/// <summary>
/// Paints every motif into one picture. Its channels are the shares of what a point is painted with: red of the tint, green of a brighter
/// tint, blue of white. The rest is ink.
/// </summary>
static partial class MotifSheet
{
    public const int Size = Cell * Columns;

    /// <summary>
    /// Number of sizes in which the sheet is stored, each half as large as the one before.
    /// The small ones are for motifs that are seen from afar.
    /// </summary>
    public static readonly int Sizes = BitOperations.Log2(Size) + 1;

    const int Cell = 256, Columns = 6;

    /// <summary>How much of its cell a motif fills. The rest keeps neighbours apart when the sheet is shrunk.</summary>
    const float Filled = 0.9f;

    static readonly SKColor Tint = new(255, 0, 0), Hot = new(0, 255, 0), White = new(0, 0, 255);
    static readonly SKColor Pale = new(60, 150, 45), Dark = new(190, 0, 0), Ink = new(70, 0, 0);

    /// <summary>Where a point of a motif lies on the sheet; x and y run from -1 to 1.</summary>
    public static Vector2 At(Motif motif, float x, float y) =>
        new Vector2((int)motif % Columns + 0.5f + x * Filled / 2, (int)motif / Columns + 0.5f - y * Filled / 2) / Columns;

    /// <summary>
    /// Returns the pixels of all sizes, one after another. It takes as long as several pictures, so it is best called on another thread.
    /// </summary>
    public static byte[] Paint()
    {
        using var sheet = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear();
        foreach (var motif in Enum.GetValues<Motif>())
        {
            using var placed = new SKAutoCanvasRestore(canvas);
            var middle = At(motif, 0, 0) * Size;
            canvas.Translate(middle.X, middle.Y);
            canvas.Scale(Cell * Filled / 200);
            Paint(canvas, motif);
        }

        var points = new MemoryStream();
        WriteAllSizes(sheet, points);
        return points.ToArray();
    }

    static void WriteAllSizes(SKBitmap sheet, MemoryStream points)
    {
        points.Write(sheet.GetPixelSpan());
        if (sheet.Width == 1) return;

        using var half = sheet.Resize(new SKSizeI(sheet.Width / 2, sheet.Height / 2), new SKSamplingOptions(SKFilterMode.Linear));
        WriteAllSizes(half, points);
    }

    /// <summary>Paints one motif around the origin. Coordinates go from -100 to 100, with y pointing down.</summary>
    static void Paint(SKCanvas canvas, Motif motif)
    {
        const string flame =
            "M8-96C12-55 62-30 62 30C62 70 34 94 0 94C-34 94-62 70-62 32C-62 5-46-8-38-30C-28-20-24-14-20-6C-22-45-10-72 8-96Z";
        const string puff = "M-52 58A40 40 0 0 1-66-18A44 44 0 0 1 8-62A38 38 0 0 1 68-16A40 40 0 0 1 50 60A62 62 0 0 1-52 58Z";
        switch (motif)
        {
            case Motif.Soft: Radial(r => Tint.WithAlpha(Sums.Byte(MathF.Pow(1 - r * r, 2)))); break;
            case Motif.Disc: Radial(r => Tint.WithAlpha(Sums.Byte((1 - r) * 32))); break;
            case Motif.Ring:
                Radial(r => (r > 0.9f ? Pale : Tint).WithAlpha(Sums.Byte(MathF.Min(MathF.Pow(r / 0.92f, 9), (1 - r) * 32))));
                break;
            case Motif.Star:
                Fill(Round(16, i => i % 2 == 0 ? 72 + 26 * Sums.Noise(i * 2.3f, 4) : 38), Tint);
                Fill(Round(16, i => i % 2 == 0 ? 54 + 20 * Sums.Noise(i * 2.3f, 4) : 28), Hot);
                Fill(Round(16, i => i % 2 == 0 ? 32 + 14 * Sums.Noise(i * 2.3f, 4) : 17), White);
                break;
            case Motif.Spark:
                Fill("M0-98Q12-12 98 0Q12 12 0 98Q-12 12-98 0Q-12-12 0-98Z", Tint);
                Fill("M0-56Q7-7 56 0Q7 7 0 56Q-7 7-56 0Q-7-7 0-56Z", White);
                break;
            case Motif.Plus: Inked("M-62 0H62M0-62V62", 44); break;
            case Motif.Flame:
                Stroke(flame, Line, 8);
                Fill(flame, Tint);
                Fill("M3-34C12 0 44 16 44 48C44 74 24 89 0 89C-24 89-44 74-44 48C-44 18-10 4 3-34Z", Hot);
                Fill("M1 26C6 42 20 50 20 66C20 79 10 85 0 85C-10 85-20 79-20 66C-20 52-5 42 1 26Z", White);
                break;
            case Motif.Flake: Inked("M0-76V76M-66-38L66 38M-66 38L66-38", 22); break;
            case Motif.Puff:
                Stroke(puff, Ink.WithAlpha(150), 9);
                Fill(puff, Dark);
                Fill("M-52 40A34 34 0 0 1-66-18A44 44 0 0 1 8-62A38 38 0 0 1 66-22A34 34 0 0 1 34 34A56 56 0 0 1-52 40Z", Tint);
                Stroke("M-44-30A30 30 0 0 1-8-56", Hot, 13);
                break;
            case Motif.Bubble:
                Radial(r => (r > 0.95f ? Pale : Tint).WithAlpha(Sums.Byte(MathF.Min(0.1f + 0.9f * MathF.Pow(r / 0.97f, 7), (1 - r) * 32))));
                Stroke("M-80 10A81 81 0 0 1-58-56M-44-68A81 81 0 0 1-32-74", White.WithAlpha(220), 7);
                break;
            case Motif.Streak:
                Fill("M0-98C34-90 30-40 0 98C-30-40-34-90 0-98Z", Tint);
                Fill("M0-86C16-80 14-50 0 20C-14-50-16-80 0-86Z", White);
                break;
            case Motif.Drop:
                Fill("M0-92C20-50 62-14 62 32A62 62 0 0 1-62 32C-62-14-20-50 0-92Z", Tint);
                Stroke("M-36 36A36 36 0 0 1-26 4", White, 14);
                break;
            case Motif.Bolt:
                Stroke("M30-90L-52 14H-6L-30 90L52-20H8Z", Ink, 12);
                Fill("M30-90L-52 14H-6L-30 90L52-20H8Z", Tint);
                break;
            case Motif.Slash:
                Fill("M-96 6A96.2 96.2 0 0 1 96 6A130 130 0 0 0-96 6Z", Tint);
                Fill("M-94-10A96.2 96.2 0 0 1 94-10A110 110 0 0 0-94-10Z", Hot);
                Fill("M-88-28A96.2 96.2 0 0 1 88-28A101 101 0 0 0-88-28Z", White);
                break;
            case Motif.Splat:
                Fill(Round(120, i => 85 + 7 * MathF.Sin(i * 21 * Sums.Degree) + 5 * MathF.Cos(i * 12 * Sums.Degree)), Tint);
                break;
            case Motif.Swirl: Inked("M4 4A14 14 0 0 1-20-8A30 30 0 0 1 36-14A50 50 0 0 1-52 30A70 70 0 0 1 10-76", 17); break;
            default: PaintPaper(canvas, motif); break;
        }

        void Radial(Func<float, SKColor> colour)
        {
            SKColor[] colours = [.. Enumerable.Range(0, 65).Select(i => colour(i / 64f))];
            using var shader = SKShader.CreateRadialGradient(default, 100, colours, SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = shader };
            canvas.DrawRect(-100, -100, 200, 200, paint);
        }

        void Inked(string path, float width)
        {
            Stroke(path, Ink, width + 18);
            Stroke(path, Tint, width);
            Stroke(path, Pale, width * 0.4f);
        }

        void Fill(string path, SKColor colour) => Trace(canvas, path, colour, 0);

        void Stroke(string path, SKColor colour, float width) => Trace(canvas, path, colour, width);
    }

    /// <summary>Draws an SVG path as a line of the given width, or filled if `width` is 0.</summary>
    static void Trace(SKCanvas canvas, string path, SKColor colour, float width)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var paint = new SKPaint { Color = colour, IsAntialias = true, IsStroke = width > 0, StrokeWidth = width };
        paint.StrokeCap = SKStrokeCap.Round;
        paint.StrokeJoin = SKStrokeJoin.Round;
        canvas.DrawPath(shape, paint);
    }

    /// <summary>Returns an SVG path that goes once around the origin. `radius` gives the distance of each of its points.</summary>
    static string Round(int points, Func<int, float> radius)
    {
        string Point(int i)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points);
            return FormattableString.Invariant($"{sin * radius(i):F1} {cos * radius(i):F1}");
        }
        return $"M{string.Join('L', Enumerable.Range(0, points).Select(Point))}Z";
    }
}

/// <summary>The flat pictures that effects are made of, in the order of the sheet. They take the colour they are drawn in.</summary>
public enum Motif
{
    Soft, Disc, Ring, Star, Spark, Plus, Flame, Flake, Puff, Bubble, Streak, Drop, Bolt, Slash, Splat, Swirl,

    // Cut from paper and inked. Those that fly have their head at the top.
    Bang, Twinkle, Feather, FeatherEye, Fireball, Bead, Gust, Crescent, Blaze, Shot, Icicle, Bat, Needle, Chevron, Scrap,
}
