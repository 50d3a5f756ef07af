/*
 * Shapes the plants that the garden and the courtyard's posts use, and adds them to the model at
 * its current origin, which the caller sets with ModelBuilder.At. Bush and Tree only choose sizes
 * and colours, and leave the leaves to Foliage. The methods draw from the caller's generator, so a
 * change in the number of draws also changes what the caller places next. Most shapes are bent or
 * coloured in their own coordinates first and moved afterwards, and the order of those chained
 * calls matters.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Builds plants. Each stands on the origin.</summary>
static class Greenery
{
    public static void Bush(ModelBuilder model, Random random, float size, string? blossom = null) =>
        Foliage(model, random, size, "#4E6238", "#8FA24E", blossom);

    /// <summary>
    /// Picks the crown's colours: 30% of trees are rose, 22% ochre and the rest green.
    /// </summary>
    public static void Tree(ModelBuilder model, Random random, float size)
    {
        var (low, high) = random.NextDouble() switch
        {
            < 0.3 => ("#A8566E", "#E8A0B4"),
            < 0.52 => ("#8E6430", "#D8A846"),
            _ => ("#3E6244", "#86AC58"),
        };
        Tree(model, random, size, low, high);
    }

    public static void Tree(ModelBuilder model, Random random, float size, string low, string high)
    {
        // The numbers after the side count are pairs of radius and height, and the last pair
        // closes the top at 1.5. The crown starts at 1.15, so it hides the trunk's end. The trunk
        // does not grow with size.
        model.Add(Make.Turned("#6B4B3A", 7, 0.42f, 0, 0.26f, 0.3f, 0.22f, 1.5f, 0, 1.5f).Look(1, 0));
        using var crown = model.At(0, 1.15f, 0);
        Foliage(model, random, size, low, high, null);
    }

    public static void Foliage(ModelBuilder model, Random random, float size, string low, string high, string? blossom)
    {
        float first = random.Between(0, 6);
        for (int k = 0; k < 6; k++)
        {
            bool middle = k == 0;
            // The first ball fills the middle and the other five stand round it: five steps of
            // 1.25 make 6.25, almost a full turn. The random start keeps bushes from facing the
            // same way.
            float turn = k * 1.25f + first, far = middle ? 0 : 0.42f * size;
            float r = (middle ? 0.56f : random.Between(0.34f, 0.44f)) * size, seedling = random.Next(50);
            // The centre is lower than the ball's half height of 0.88 r, so each ball dips a
            // little below the origin and no gap shows.
            var at = new Vector3(MathF.Cos(turn) * far, r * (middle ? 0.85f : 0.7f), MathF.Sin(turn) * far);
            // Each dents the ball about its own centre and so must precede Move. Fade and Sway
            // follow it because they need the height within the whole bush: the top is lighter and
            // moves more than the foot.
            model.Add(Make.Ball(r, r * 0.88f, r, 9, 6)
                .Each(p => p * (0.88f + 0.26f * Sums.Noise(p.X * 8 / size + seedling, p.Z * 8 / size + p.Y * 6, 8)))
                .Move(at).Fade(low, high, 0.05f, size).Sway(p => p.Y * 0.025f).Look(1, 0, 25));
            if (blossom is null) continue;

            // The upward part is fixed at 0.6 of the size, so no blossom faces the ground. At 0.97
            // of the radius it sits slightly sunk into the leaves.
            var outward = Vector3.Normalize(new Vector3(at.X + random.Wobble(0.6f), size * 0.6f, at.Z + random.Wobble(0.6f)));
            model.Add(Make.Ball(0.11f, 0.05f, 0.11f, 5, 2).Aim(outward).Move(at + outward * r * 0.97f).Paint(blossom, 0.4f)
                .Look(0.6f, 0, 90));
        }
    }

    public static void Fern(ModelBuilder model, Random random)
    {
        for (int k = 0; k < 7; k++)
        {
            float length = random.Between(0.7f, 1.05f);
            // Fade and Sway run while p.Y still means the way along the leaf, from 0 to 1. Each
            // then lays the leaf outward in an arch: its height peaks at about 0.44 of the length
            // two thirds of the way out, and the tip hangs at 0.35.
            model.Add(Make.Turned("#FFFFFF", 4, 0, 0, 0.13f, 0.35f, 0.15f, 0.65f, 0, 1).Fade("#44603A", "#8FAE56", 0, 0.9f)
                .Sway(p => p.Y * 0.06f)
                .Each(p => new Vector3(p.X * 1.3f, (p.Y * 1.3f - p.Y * p.Y * 0.95f) * length + p.Z * 0.2f, p.Y * length))
                .Turn(0, k * 51 + random.Wobble(24)).Look(0.8f, 0, 60));
        }
    }

    public static void Tulips(ModelBuilder model, Random random, string bloom)
    {
        for (int k = 0; k < 6; k++)
        {
            float turn = k * 1.26f + random.Wobble(0.5f), far = k == 0 ? 0 : 0.48f, high = random.Between(0.45f, 0.8f);
            using var place = model.At(MathF.Cos(turn) * far, 0, MathF.Sin(turn) * far, random.Wobble(24), random.Next(360));
            // The blossom sways after its Move, with the same factor as the stem, so both shift
            // alike where they meet. Swaying it first would use heights near 0 and pull the two
            // apart.
            model.Add(
                Make.Turned("#6E9448", 4, 0.03f, 0, 0.13f, high * 0.3f, 0.025f, high).Sway(p => p.Y * 0.06f).Look(0.6f, 0),
                Make.Lathe(6, new(0, 0, bloom), new(0.17f, 0.1f, bloom), new(0.16f, 0.32f, bloom, 0.3f), new(0, 0.2f, "#E0A02E"))
                    .Move(0, high - 0.04f, 0).Sway(p => p.Y * 0.06f).Look(0.8f, 0.1f, 60));
        }
    }

    public static void Reeds(ModelBuilder model, Random random)
    {
        for (int k = 0; k < 4; k++)
        {
            // The lean follows the side on which the reed stands, so the clump fans out: a foot at
            // 0.5 has its head at 0.9.
            float x = random.Wobble(0.6f), z = random.Wobble(0.5f), high = random.Between(0.8f, 1.3f), lean = x * 0.8f;
            model.Add(
                Make.Tube(4, 1, (x, 0, z, 0.035f), (x + lean, high, z, 0.02f)).Paint("#7E9A48").Sway(p => p.Y * 0.06f).Look(0.6f, 0),
                Make.Ball(0.07f, 0.19f, 0.07f, 6, 4).Move(x + lean, high, z).Paint("#8A5A3A").Sway(p => p.Y * 0.06f).Look(0.8f, 0));
        }
    }

    public static void Mushrooms(ModelBuilder model, Random random)
    {
        string cap = random.Next(2) == 0 ? "#C8583E" : "#D8963A";
        for (int k = 0; k < 3; k++)
        {
            float turn = k * 2.2f + random.Wobble(1), far = k == 0 ? 0 : 0.5f;
            // Sizes are 1, 0.74 and 0.48, the largest in the middle.
            float size = 1 - k * 0.26f;
            using var place = model.At(MathF.Cos(turn) * far, 0, MathF.Sin(turn) * far, random.Wobble(24), random.Next(360), size: size);
            model.Add(
                Make.Turned("#E6CDA6", 6, 0.13f, 0, 0.09f, 0.42f, 0, 0.42f).Look(1, 0),
                Make.Turned(cap, 10, 0, 0.36f, 0.38f, 0.36f, 0.34f, 0.5f, 0.18f, 0.62f, 0, 0.65f).Look(1, 0.3f, 60));
            // Each spot is moved off the axis first and turned afterwards, which carries it round
            // the cap in steps of 120 degrees.
            for (int spot = 0; spot < 3; spot++)
                model.Add(Make.Ball(0.065f, 0.025f, 0.065f, 6, 2).Turn(32).Move(0, 0.6f, 0.22f).Turn(0, spot * 120).Paint("#F8EBCB")
                    .Look(0, 0, 90));
        }
    }

    /// <summary>Cushions of moss on top of something.</summary>
    public static void Carpet(ModelBuilder model, Random random, float x, float y, float z, float radius)
    {
        var moss = new Shape { Open = true };
        for (int k = 0; k < 5; k++)
        {
            // Five overlapping cushions in a row, from -0.84 to 0.84 of the radius. They are
            // joined into one shape, so that the turn below swings the row about its own middle
            // before it is moved.
            float r = radius * random.Between(0.38f, 0.62f), along = (k - 2) * radius * 0.42f;
            moss.Join(Make.Turned("#FFFFFF", 9, r, -0.02f, r * 0.85f, r * 0.16f, 0, r * 0.3f)
                .Fade("#55662F", "#75873F", 0, r * 0.3f).Move(along, 0, random.Wobble(radius * 0.9f)));
        }
        model.Add(moss.Turn(0, random.Wobble(70)).Move(x, y, z).Look(0.6f, 0, 60));
    }

    /// <summary>Leaves that hang down from the origin, on a wall that looks along -z.</summary>
    public static void Ivy(ModelBuilder model, Random random, float length)
    {
        foreach (float strand in new[] { -0.14f, 0.14f })
        {
            // Each strand gets its own end, at 45% to 100% of the length. An end of 0.6 gives four
            // leaves, at 0, 0.17, 0.34 and 0.51.
            float end = length * random.Between(0.45f, 1);
            for (float down = 0; down < end; down += 0.17f)
                model.Add(Make.Ball(0.11f, 0.03f, 0.14f, 5, 2).Turn(-58, random.Wobble(70))
                    .Move(strand + random.Wobble(0.16f), -down, -0.03f)
                    .Paint(random.Next(2) == 0 ? "#6E8A3C" : "#86A04A").Sway(_ => 0.012f).Look(0.6f, 0, 80));
        }
    }
}
