using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>A flat picture at its node that always looks at the camera: a soft light, unless told otherwise.</summary>
public sealed class Halo(float radius, Colour colour) : Visual
{
    public Motif Motif { get; init; } = Motif.Soft;

    /// <summary>1 covers what is behind it, 0 only adds light.</summary>
    public float Solid { get; init; }

    /// <summary>
    /// How far the motif is drawn towards the camera, so that the object in its middle doesn't cut into it. Negative values put it behind.
    /// </summary>
    public float Lift { get; init; }

    public override void Draw(Sketch sketch) => sketch.AddFacing(Motif, Node.Position, radius * Size, colour, Solid, lift: Lift);
}

/// <summary>Lights the floor and whatever stands near. The colour's alpha is its strength.</summary>
public sealed class Lamp(Colour colour, float reach) : Visual
{
    /// <summary>The share of its light that comes and goes, like a fire's.</summary>
    public float Flicker { get; init; }

    public override void Draw(Sketch sketch)
    {
        var at = Node.Position;
        float calm = Flicker == 0 ? 1 : 1 - Flicker * Sums.Noise(sketch.Time * 7, at.X + at.Z * 3);
        sketch.AddLamp(at, reach * Size, colour.WithAlpha(colour.A * calm));
    }
}

/// <summary>
/// A soft shadow on the floor: a wide, faint spot and a small, dark one.
/// The higher the node is, the fainter they are, and the farther the wide one lies from the sun.
/// </summary>
public sealed class Shadow(float radius, float strength = 1) : Visual
{
    static readonly Colour Ink = Colour.Rgb(0x1B1233);

    public override void Draw(Sketch sketch)
    {
        var at = Node.Position;
        float size = radius * Size, height = MathF.Max(0, at.Y);
        if (!sketch.Lens.Sees(at with { Y = 0 }, size * 2 + height)) return;

        var away = Sun.Fall * (0.4f * size + 0.12f * height);
        Spot(at + new Vector3(away.X, 0, away.Y), size * 1.7f, 0.58f / (1 + height * 0.35f));
        if (height < 0.4f) Spot(at, size * 1.2f, 0.55f * (1 - height / 0.4f));

        void Spot(Vector3 place, float reach, float dark) => sketch.Shadows.Add(
            Motif.Soft, place with { Y = 0 }, new Vector3(reach, 0, 0), new Vector3(0, 0, reach * 0.88f), Ink.WithAlpha(dark * strength));
    }
}
