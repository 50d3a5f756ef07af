using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.Look;

/// <summary>Small things that several skins wear.</summary>
static class Trimmings
{
    /// <summary>Adds `count` shapes, spaced evenly around the upright axis.</summary>
    public static void Around(this ModelBuilder model, int count, Func<int, Shape> make, float firstTurn = 0)
    {
        for (int i = 0; i < count; i++) model.Add(make(i).Turn(0, firstTurn + i * 360f / count));
    }

    /// <summary>Paint on the front of a shape.</summary>
    public static void Mark(this ModelBuilder model, Shape on, Vector2[] outline, string colour, float glow = 0) =>
        model.Add(Make.Sticker(on, outline, glow, 0.008f, colour));

    public static Vector2[] Moved(this Vector2[] outline, float x, float y) => [.. outline.Select(p => p + new Vector2(x, y))];

    /// <summary>A leaf, petal or feather that stands on the origin and faces the front.</summary>
    public static Shape Leaf(float width, float length, string low, string high)
    {
        float half = width / 2;
        var outline = Make.Soft(2,
            -half * 0.3f, 0, half * 0.3f, 0, half * 1.15f, length * 0.45f, half * 0.1f, length * 1.04f,
            -half * 0.1f, length * 1.04f, -half * 1.15f, length * 0.45f);
        return Make.Slab(outline, 0.07f, 0.022f).Fade(low, high, 0, length * 0.7f);
    }

    public static Shape Star(int points, float size, string colour, float glow = 0) =>
        Make.Slab(Make.Star(points, size, size * 0.5f), size * 0.4f, size * 0.08f).Paint(colour, glow).Look(0.8f);

    public static void BowTie(this ModelBuilder model, float y, float z, string colour)
    {
        model.Add(Make.Ball(0.05f, 10, 6).Move(0, y, z + 0.03f).Paint(colour));
        foreach (int side in Sums.Sides)
            model.Add(Make.Slab(Make.Soft(1, 0, -0.03f, 0.21f, -0.11f, 0.21f, 0.11f, 0, 0.03f), 0.07f, 0.02f)
                .Scale(side, 1, 1).Move(0, y, z).Paint(colour));
    }

    /// <summary>Presses evenly spaced furrows into a round shape.</summary>
    public static Shape Fluted(this Shape shape, int furrows, float depth) => shape.Each(p =>
    {
        float share = 1 - depth * (1 - MathF.Abs(MathF.Cos(MathF.Atan2(p.X, p.Z) * furrows / 2)));
        return new Vector3(p.X * share, p.Y, p.Z * share);
    });
}
