using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.World;

/// <summary>
/// A floor that is drawn once into one texture, with the shadows of everything that stands still on it.
/// Reuse the same plan, since a new one is drawn again.
/// </summary>
public sealed class FloorPlan
{
    /// <summary>The shadow of a leaf from a tree that is never visible.</summary>
    public readonly record struct Dapple(Vector2 At, float Radius, float Turn);

    const int ShadePerUnit = 20;

    /// <summary>
    /// The angle from which the camera looks down on the floor, in degrees.
    /// Whatever rises from the floor is painted as it looks from there.
    /// </summary>
    const float Pitch = 55;

    readonly Lazy<byte[]> _shade;

    /// <summary>`low` and `high` are the floor's corners in x and z. `standing` are the models that cast shadows on it.</summary>
    public FloorPlan(
        Vector2 low, Vector2 high, Action<ModelBuilder> floor, IReadOnlyList<Model> standing, IReadOnlyList<Dapple> dapples)
    {
        Low = low;
        Size = high - low;
        Floor = new Model(floor, seenFrom: ToEye);
        (ShadeWidth, ShadeHeight) = ((int)(Size.X * ShadePerUnit), (int)(Size.Y * ShadePerUnit));
        _shade = new Lazy<byte[]>(() => PaintShade(standing, dapples));
    }

    /// <summary>The light on the floor and on everything that stands on it.</summary>
    public Lighting Lighting { get; init; } = Lighting.Evening;

    internal static Vector3 ToEye { get; } = new(0, MathF.Sin(Pitch * Sums.Degree), -MathF.Cos(Pitch * Sums.Degree));

    internal Vector2 Low { get; }
    internal Vector2 Size { get; }
    internal Vector4 Area => new(Low, Size.X, Size.Y);

    /// <summary>
    /// The floor's model. It is ten times as large as everything that stands on it, but drawn only once.
    /// So it is built just before that, and dropped afterwards.
    /// </summary>
    internal Model Floor { get; }

    /// <summary>Whether the floor's texture is finished.</summary>
    internal bool IsBaked { get; set; }

    /// <summary>Whether the floor can be baked without waiting for other threads.</summary>
    internal bool IsPrepared => !Model.BuildsAhead || (_shade.IsValueCreated && Floor.IsBuilt(Fineness.Normal));

    internal int ShadeWidth { get; }
    internal int ShadeHeight { get; }

    /// <summary>
    /// The shadows on the floor, four bytes per pixel.
    /// Red is how much sunlight is blocked, green how much the objects around darken the ground.
    /// </summary>
    internal byte[] Shade => _shade.Value;

    /// <summary>Starts building the floor's model and shadows in the background, for a picture that will soon show them.</summary>
    public void Prepare()
    {
        if (IsBaked || !Model.BuildsAhead) return;

        Floor.Prepare(Fineness.Normal);
        HeavyWork.Run(() => _ = _shade.Value);
    }

    /// <summary>Drops the floor's model if it was prepared but won't be shown.</summary>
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
