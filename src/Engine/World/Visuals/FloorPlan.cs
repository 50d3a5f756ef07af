using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.World;

/// <summary>A floor that is drawn once, with the shade of all that stands still on it, into one texture. Keep the plan, and the texture is kept.</summary>
public sealed class FloorPlan
{
    /// <summary>The shade of a leaf of some tree that nobody sees.</summary>
    public readonly record struct Dapple(Vector2 At, float Radius, float Turn);

    const int ShadePerUnit = 20;

    /// <summary>From how many degrees above it is seen: what rises from the floor is painted leaning away by as much.</summary>
    const float Pitch = 55;

    readonly Lazy<byte[]> _shade;

    /// <summary>`low` and `high` are its corners in x and z.</summary>
    public FloorPlan(
        Vector2 low, Vector2 high, Action<ModelBuilder> floor, IReadOnlyList<Model> standing, IReadOnlyList<Dapple> dapples)
    {
        Low = low;
        Size = high - low;
        Floor = new Model(floor, seenFrom: ToEye);
        (ShadeWidth, ShadeHeight) = ((int)(Size.X * ShadePerUnit), (int)(Size.Y * ShadePerUnit));
        _shade = new Lazy<byte[]>(() => PaintShade(standing, dapples));
    }

    /// <summary>For the floor and for all that stands on it.</summary>
    public Lighting Lighting { get; init; } = Lighting.Evening;

    internal static Vector3 ToEye { get; } = new(0, MathF.Sin(Pitch * Sums.Degree), -MathF.Cos(Pitch * Sums.Degree));

    internal Vector2 Low { get; }
    internal Vector2 Size { get; }
    internal Vector4 Area => new(Low, Size.X, Size.Y);

    /// <summary>Ten times as large as all that stands on it, and drawn once. So it is built only when it is about to be, and not kept.</summary>
    internal Model Floor { get; }

    /// <summary>Whether the texture is there.</summary>
    internal bool IsBaked { get; set; }

    /// <summary>Whether it can be baked without waiting for other threads.</summary>
    internal bool IsPrepared => !Model.BuildsAhead || (_shade.IsValueCreated && Floor.IsBuilt(Fineness.Normal));

    internal int ShadeWidth { get; }
    internal int ShadeHeight { get; }

    /// <summary>Four bytes a point: red is how much sun is lost, green how closed in the ground is by things that stand on it.</summary>
    internal byte[] Shade => _shade.Value;

    /// <summary>Starts working in the background, for a picture that is about to come.</summary>
    public void Prepare()
    {
        if (IsBaked || !Model.BuildsAhead) return;

        Floor.Prepare(Fineness.Normal);
        Task.Run(() => _shade.Value);
    }

    /// <summary>Lets go of what was prepared for a picture that won't come.</summary>
    public void Forget() => Floor.Forget();

    byte[] PaintShade(IReadOnlyList<Model> standing, IReadOnlyList<Dapple> dapples)
    {
        using var map = new SKBitmap(ShadeWidth, ShadeHeight, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(map);
        canvas.Clear(SKColors.Black);
        canvas.Scale(ShadePerUnit);
        canvas.Translate(-Low.X, -Low.Y);

        Blurred(0.07f, new SKColor(255, 0, 0), paint =>
        {
            using var leaf = new SKPaint { Color = new SKColor(120, 0, 0), IsAntialias = true };
            foreach (var (at, radius, turn) in dapples)
            {
                using var turned = new SKAutoCanvasRestore(canvas);
                canvas.RotateDegrees(turn, at.X, at.Y);
                canvas.DrawOval(at.X, at.Y, radius, radius * 0.55f, leaf);
            }
            Flatten(Sun.Fall, paint);
        });
        Blurred(0.32f, new SKColor(0, 255, 0), paint => Flatten(Vector2.Zero, paint));
        return map.Bytes;

        void Blurred(float radius, SKColor colour, Action<SKPaint> draw)
        {
            using var blur = SKImageFilter.CreateBlur(radius, radius);
            using var layer = new SKPaint { ImageFilter = blur, BlendMode = SKBlendMode.Plus };
            using var paint = new SKPaint { Color = colour };
            canvas.SaveLayer(layer);
            draw(paint);
            canvas.Restore();
        }

        void Flatten(Vector2 fall, SKPaint paint)
        {
            foreach (var piece in standing.SelectMany(model => model.Mesh(Fineness.Coarse).Pieces))
            {
                var flat = Array.ConvertAll(piece.Corners, c =>
                    new SKPoint(c.Place.X + fall.X * c.Place.Y, c.Place.Z + fall.Y * c.Place.Y));
                if (piece.Outlined > 0)
                    canvas.DrawVertices(SKVertexMode.Triangles, flat, null, null, piece.Indices[..piece.Outlined], paint);
            }
        }
    }
}
