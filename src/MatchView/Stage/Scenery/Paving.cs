using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The parts that all floors are built from.</summary>
static class Paving
{
    public static Shape Patch() => new() { Open = true, Line = 0, Gloss = 0 };

    /// <summary>Creates a thin piece of floor. The y axis of the outline points in the direction of -z.</summary>
    public static Shape Inlay(Vector2[] outline, float top, string colour) =>
        Make.Slab(outline, 0.06f, 0.018f).Turn(-90).Move(0, top - 0.03f, 0).Paint(colour).Look(0, 0, 30);

    public static Shape Disc(Vector2 at, float radius, float top, string colour) =>
        Inlay(Make.Oval(radius, radius, 0, 12 + (int)(radius * 20)), top, colour).Move(at.X, 0, at.Y);

    /// <summary>Builds the ground under everything. `paint` returns a point's colour, and as the fourth number how much it glows.</summary>
    public static void Earth(ModelBuilder model, Vector2 low, Vector2 high, float step, Func<Vector2, Vector4> paint)
    {
        // In strips, since one shape can't hold all the points.
        const int Rows = 40;
        int columns = (int)((high.X - low.X) / step) + 1;
        for (float z = low.Y - step; z < high.Y; z += Rows * step)
        {
            var strip = Patch();
            for (int j = 0; j <= Rows; j++)
                for (int i = 0; i <= columns; i++)
                {
                    var at = new Vector2(low.X + i * step, z + j * step);
                    int corner = strip.Add(new Vector3(at.X, -0.02f, at.Y), paint(at));
                    if (j < Rows && i < columns) strip.Quad(corner, corner + columns + 1, corner + columns + 2, corner + 1);
                }
            model.Add(strip);
        }
    }

    /// <summary>Wedges round the origin.</summary>
    public static void Ring(ModelBuilder model, float inner, float outer, int wedges, Func<int, string> colour)
    {
        for (int k = 0; k < wedges; k++)
        {
            IEnumerable<Vector2> Arc(float r) =>
                from i in Enumerable.Range(0, 5)
                let turn = (k + 0.5f) * MathF.Tau / wedges + (i / 2f - 1) * (MathF.PI / wedges - 0.03f / r)
                select new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * r;
            model.Add(Inlay([.. Arc(outer), .. Arc(inner).Reverse()], 0.12f, colour(k)));
        }
    }

    public static void LilyPad(ModelBuilder model, Random random, Vector2 at, string leaf, bool blooms)
    {
        float r = random.Between(0.2f, 0.36f);
        model.Add(Inlay([.. Make.Oval(r, r, random.Next(360), 14).Skip(1), Vector2.Zero], 0.14f, leaf).Move(at.X, 0, at.Y));
        if (blooms) model.Add(Inlay(Make.Star(6, 0.2f, 0.1f), 0.18f, "#F0A8BE").Move(at.X, 0, at.Y));
    }

    public static void Flowers(ModelBuilder model, Random random, string colour)
    {
        for (int k = 0; k < 3; k++)
        {
            float x = random.Wobble(0.65f), z = random.Wobble(0.5f);
            model.Add(
                Inlay(Make.Star(5, 0.125f, 0.06f), 0.12f, colour).Turn(0, random.Next(72)).Move(x, 0, z),
                Inlay(Make.Oval(0.035f, 0.035f, 0, 6), 0.13f, "#FFC940").Move(x, 0, z));
        }
    }

    /// <summary>Blades that fan out, leaning back so that they catch the sun.</summary>
    public static Shape Grass(Random random)
    {
        var shape = Patch();
        for (int tuft = random.Next(3); tuft >= 0; tuft--)
        {
            var root = new Vector3(random.Wobble(0.7f), 0.02f, random.Wobble(0.5f));
            for (int blade = -1; blade <= 1; blade++)
            {
                float height = random.Between(0.14f, 0.24f) * (blade == 0 ? 1.3f : 1);
                var foot = root + new Vector3(blade * 0.045f, 0, 0);
                shape.Triangle(shape.Add(foot - Vector3.UnitX * 0.036f),
                    shape.Add(foot + new Vector3(blade * 0.09f, height, height * 0.5f)),
                    shape.Add(foot + Vector3.UnitX * 0.036f));
            }
        }
        return shape;
    }

    /// <summary>
    /// Builds the tops of sinking walls, which lie level with the floor once
    /// the walls have sunk, and the studs from each switch to its door.
    /// </summary>
    public static void Fittings(ModelBuilder model, StageLayout layout, string cap)
    {
        var random = new Random(2);
        foreach (var gate in layout.Gates)
        {
            using var place = model.At(gate.At.X, 0, gate.At.Y, turnY: gate.Yaw);
            int pieces = Math.Max(1, (int)MathF.Round(gate.Length));
            float width = gate.Length / pieces;
            for (int i = 0; i < pieces; i++)
                model.Add(Inlay(Make.Tile(width / 2 - 0.03f, gate.Thickness / 2 - 0.04f, 0.08f, random, 0.01f), 0.1f, cap)
                    .Move((i + 0.5f) * width - gate.Length / 2, 0, 0));
        }

        foreach (var wire in layout.Wires)
            foreach (var stud in wire.Studs) model.Add(Disc(stud, 0.085f, 0.15f, "#776A5C"));
    }
}
