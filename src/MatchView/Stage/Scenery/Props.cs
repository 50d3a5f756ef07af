/*
 * Builds jars, crystals, a bird bath, rocks and a fire bowl, and adds them to the caller's
 * ModelBuilder. Rock returns its shape instead, and Stones and Crystals move it into place. The
 * order of calls on a shape matters throughout: bending, tilting and turning work around the
 * shape's own origin, so they come before the Move that carries it to its place.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Builds small objects that lie or stand around. Each stands on the origin.</summary>
static class Props
{
    /// <summary>Three old jars, empty like the small foes; the last one lies on its side.</summary>
    public static void Jars(ModelBuilder model, Random random)
    {
        int seed = random.Next(9);
        for (int k = 0; k < 3; k++)
        {
            string clay = k == 1 ? "#B98A62" : "#B2704E", band = "#E6CDA6";
            // The sizes come out as 1, 0.6 and 0.48. `turn` only shifts the two smaller jars along
            // z, by at most 0.58 * 0.4, or about 0.23.
            float size = k == 0 ? 1 : 0.72f - 0.12f * k, turn = seed * 1.3f + k * 2.3f, far = k == 0 ? 0 : 0.58f;
            var jar = Make.Lathe(12,
                new(0, 0, clay), new(0.16f, 0, clay), new(0.30f, 0.16f, clay), new(0.345f, 0.34f, clay), new(0.335f, 0.42f, band),
                new(0.30f, 0.50f, band), new(0.21f, 0.58f, clay), new(0.20f, 0.64f, clay), new(0.27f, 0.70f, clay), new(0.26f, 0.74f, clay),
                new(0.19f, 0.72f, clay), new(0.16f, 0.60f, "#3A2433"), new(0, 0.42f, "#1B1233")).Scale(size).Look(1, 0.3f, 40);
            // The result is dropped, so this relies on Turn and Move changing the shape itself. It
            // has to come before the last Move, or the jar would swing around the origin instead
            // of tipping over where it lies.
            if (k == 2) jar.Turn(96, seed * 50 + 30).Move(0, 0.2f, 0);
            model.Add(jar.Move((k == 1 ? 1 : -1) * far, 0.02f, MathF.Sin(turn) * far * 0.4f));
        }
    }

    public static void Crystals(ModelBuilder model, Random random, float size)
    {
        using var scaled = model.At(0, 0, 0, size: size);
        for (int k = 0; k < 6; k++)
        {
            bool middle = k == 0;
            float turn = k * 63 + random.Next(25);
            float far = middle ? 0 : 0.34f;
            float height = middle ? 1.5f : random.Between(0.55f, 1.05f);
            float r = middle ? 0.30f : 0.18f;
            // Tilt, turn and offset share one direction, so the outer crystals lean away from the
            // middle. Turn takes degrees but MathF takes radians, hence Sums.Degree: at 75
            // degrees, an outer crystal stands at x = 0.33, z = 0.09.
            model.Add(Make.Turned("#FFFFFF", 6, 0, 0, r * 0.75f, 0, r, height * 0.62f, 0, height)
                .Fade("#6D55B8", "#BFA6FF", 0, height, 0.05f, 0.55f)
                .Turn(middle ? 5 : 24).Turn(0, turn)
                .Move(MathF.Sin(turn * Sums.Degree) * far, -0.05f, MathF.Cos(turn * Sums.Degree) * far)
                .Look(1, 0.6f, 10));
        }
        for (int k = 0; k < 5; k++)
        {
            float turn = k * 1.3f;
            model.Add(Rock(random, 0.2f).Move(MathF.Cos(turn) * 0.52f, 0.05f, MathF.Sin(turn) * 0.52f));
        }
        model.AddHalo(0, 0.6f, 0, 1.2f, "#8A6BFF", 0.22f);
    }

    /// <summary>A stone bowl of water, with a small blue bird on its rim.</summary>
    public static void BirdBath(ModelBuilder model)
    {
        const string stone = "#C0A482", shade = "#93795F", feathers = "#6C9CE8";
        // The water lies at 0.78, below the rim at 0.84. The bird's body reaches down to 0.83, so
        // it touches the rim, and its beak points to -x, over the bowl.
        model.Add(
            Make.Lathe(12, new(0.4f, 0, shade), new(0.18f, 0.2f, stone), new(0.18f, 0.5f, shade), new(0.7f, 0.74f, stone),
                new(0.7f, 0.84f, stone), new(0.58f, 0.84f, stone), new(0.55f, 0.78f, "#4E9CA8", 0.3f), new(0, 0.78f, "#88D0D8", 0.5f))
                .Look(1, 0.3f, 30),
            Make.Ball(0.2f, 0.15f, 0.14f, 8, 5).Move(0.62f, 0.98f, 0).Paint(feathers),
            Make.Ball(0.11f, 7, 5).Move(0.48f, 1.12f, 0).Paint(feathers),
            Make.Turned("#F4C850", 4, 0.045f, 0, 0, 0.13f).Turn(0, 0, 90).Move(0.39f, 1.11f, 0).Look(0.6f, 0));
    }

    public static void Stones(ModelBuilder model, Random random)
    {
        model.Add(
            Rock(random, 0.42f).Move(0, 0.16f, 0),
            Rock(random, 0.26f).Move(0.5f, 0.1f, 0.2f),
            Rock(random, 0.17f).Move(0.15f, 0.07f, 0.5f));
    }

    public static Shape Rock(Random random, float r)
    {
        float seed = random.Next(99);
        // Scales each point from the centre, by 1.025 where the noise is 0.5. `seed` shifts the
        // noise, so that rocks of one size differ. Points in the same place get the same factor,
        // which keeps the surface closed.
        return Make.Ball(r, r * 0.7f, r, 7, 5)
            .Each(p => p * (0.8f + 0.45f * Sums.Noise(p.X * 7 + seed, p.Z * 7 + p.Y * 5, 9)))
            .Turn(0, random.Next(360))
            .Fade("#8C745E", "#AF9170", -r * 0.4f, r * 0.6f)
            .Look(1, 0, 12);
    }

    /// <summary>A bowl of fire. The flames lean away from the camera, or one would see only their tips.</summary>
    public static void Brazier(ModelBuilder model)
    {
        const string iron = "#3B3454", brass = "#B0803A";
        // Shifts a point towards -z by half its height, and the foot not at all. It runs before
        // Move, so height counts from the flame's own foot: the tip of the tallest flame, at 1,
        // shifts by 0.5.
        static Vector3 Lean(Vector3 p) => p + new Vector3(0, 0, -0.5f * p.Y);

        model.Add(Make.Lathe(12, new(0, 0, iron), new(0.30f, 0, iron), new(0.45f, 0.2f, iron), new(0.46f, 0.28f, brass),
            new(0.38f, 0.29f, brass),
            new(0.3f, 0.18f, "#FF7A1E", 1), new(0, 0.15f, "#FFD23C", 1)).Look(1, 0.2f, 30));
        foreach (var (x, z, height) in new[] { (0f, 0f, 1f), (-0.16f, 0.08f, 0.62f), (0.17f, 0.04f, 0.55f) })
            model.Add(Make.Flame(height * 0.24f, height, "#FFC23C", "#F2452F", 1, 0.9f, 10).Each(Lean).Move(x, 0.14f, z).Look(0.7f, 0));
        model.Add(Make.Flame(0.13f, 0.5f, "#FFF3A8", "#FFD23C").Each(Lean).Move(0, 0.16f, 0.2f).Look(0, 0));
        model.AddHalo(0, 0.65f, 0, 1, "#FF7A1E", 0.28f);
    }
}
