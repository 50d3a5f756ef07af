/*
 * Assembles walls, towers, plinths, broken pillars and banners from simple shapes and adds them to
 * the caller's ModelBuilder. The class keeps no changing state: variety comes from the caller's
 * Random, so a seed repeats a wall only while the number and order of the draws stay the same.
 * Block supplies the rounded stones for walls, towers and the foot of a ruin, and Pennant gives
 * Banner its outline.
 */
using System.Numerics;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The colours of a wall: at its foot, and three each for its sides and its caps.</summary>
sealed record Stonework(string Foot, string[] Sides, string[] Caps)
{
    /// <summary>
    /// Wall picks an index from 0 to 2 in both arrays, so fewer than three colours in one would
    /// throw.
    /// </summary>
    public static readonly Stonework Sandstone = new("#5F4C4C", ["#8E7160", "#856A5A", "#957866"], ["#BFA27F", "#B69876", "#C6AA86"]);
    public static readonly Stonework Moonstone = new("#444860", ["#747890", "#6C7088", "#7C8098"], ["#A4AABC", "#9AA0B4", "#ACB0C0"]);
}

/// <summary>Builds walls, pillars, and the banners on them.</summary>
static class Masonry
{
    /// <summary>A run of wall along x, around the origin: one chunky stone after the other, each with a paler cap.</summary>
    public static void Wall(ModelBuilder model, Random random, float length, float thickness, float height, Stonework stonework)
    {
        for (float at = 0; at < length - 0.01f;)
        {
            float stone = random.Between(0.85f, 1.35f);
            // A rest shorter than 0.6 is absorbed, so no sliver is left at the end. With 1.45 to
            // go, a stone of 0.9 would leave 0.55, and so becomes 1.45. This also trims a stone
            // that would overshoot, and brings `at` to the length, which ends the loop.
            if (length - at - stone < 0.6f) stone = length - at;
            float x = at + stone / 2 - length / 2;
            float high = height + random.Wobble(0.10f);
            float width = stone - 0.03f;

            // The foot sinks 0.05 into the floor. The cap is centred on `high` and reaches 0.12
            // down, which hides the joint.
            model.Add(
                Block(width, high, thickness - 0.1f).Move(x, high / 2 - 0.05f, 0)
                    .Fade(stonework.Foot, stonework.Sides[random.Next(3)], 0, high * 0.7f),
                Block(width + 0.005f, 0.24f, thickness).Turn(random.Wobble(2.2f)).Move(x, high, 0).Paint(stonework.Caps[random.Next(3)]));
            // Ivy is rolled only where moss wasn't: 36% of the stones get moss, and 0.64 * 0.4, or
            // about 26%, get ivy on their -z face.
            if (random.NextDouble() < 0.36)
            {
                float mossX = x + random.Wobble(width * 0.3f);
                float mossZ = random.Wobble(thickness * 0.4f);
                Greenery.Carpet(model, random, mossX, high + 0.11f, mossZ, random.Between(0.3f, 0.46f));
            }
            else if (random.NextDouble() < 0.4)
            {
                using (model.At(x, high + 0.1f, -thickness / 2)) Greenery.Ivy(model, random, high * 0.8f);
            }
            at += stone;
        }
    }

    /// <summary>
    /// The capstone juts out 0.11 on each side, and the ball sinks 0.08 into it, so that no gap
    /// shows.
    /// </summary>
    public static void Tower(ModelBuilder model, Random random, float width, float height)
    {
        model.Add(
            Block(width, height, width).Move(0, height / 2 - 0.05f, 0).Fade("#6E5850", "#A3866A", 0, height * 0.8f),
            Block(width + 0.22f, 0.28f, width + 0.22f).Turn(0, random.Wobble(8)).Move(0, height, 0).Paint("#CBAE8A"),
            Make.Ball(0.36f, 12, 8).Move(0, height + 0.42f, 0).Fade("#93795F", "#C0A27F", height, height + 0.7f).Look(1, 0.1f));
        Greenery.Carpet(model, random, random.Wobble(0.7f), height + 0.12f, -0.36f, 0.3f);
    }

    /// <summary>A round plinth, as wide as the obstacle that it represents.</summary>
    public static void Post(ModelBuilder model, float r, float top)
    {
        var foot = Make.Turned("#FFFFFF", 12, r, -0.05f, r, 0.2f, r * 0.9f, 0.3f, 0, 0.3f).Fade("#6E5850", "#AF9170", 0, 0.3f);
        var shaft = Make.Turned("#FFFFFF", 10, r * 0.8f, 0.28f, r * 0.72f, top - 0.2f, 0, top - 0.2f);
        // The cap starts 0.04 below the shaft's end to close the joint. The shaft runs from 0.28
        // to `top` - 0.2, so `top` has to exceed 0.48.
        float neck = top - 0.24f;
        var cap = Make.Turned("#B69876", 12, 0, neck, r * 0.85f, neck, r, top - 0.15f, r, top - 0.05f, r * 0.92f, top, 0, top);
        model.Add(foot.Look(1, 0.05f, 25), shaft.Fade("#7E6454", "#A3866A", 0.2f, 0.7f).Look(1, 0.05f, 25), cap.Look(1, 0.05f, 25));
    }

    /// <summary>The stump of a pillar.</summary>
    public static void Ruin(ModelBuilder model, Random random, float height)
    {
        // Slants the top 0.2 of the pillar by x, with a ripple along z: a point at x = 0.37, z = 0
        // rises by 0.10. The centre stays at `height`. It runs before Turn, so the slant faces a
        // random way.
        Vector3 Break(Vector3 p) => p.Y > height - 0.2f ? p + new Vector3(0, 0.28f * p.X + 0.12f * MathF.Sin(p.Z * 9), 0) : p;

        model.Add(
            Block(1.25f, 0.36f, 1.25f).Turn(0, random.Wobble(40)).Move(0, 0.14f, 0).Fade("#8C745E", "#AF9170", 0, 0.3f),
            Make.Turned("#C9AF90", 9, 0, 0.1f, 0.50f, 0.1f, 0.50f, 0.40f, 0.42f, 0.50f, 0.41f, height - 0.1f, 0.37f, height, 0, height)
                .Each(Break).Turn(0, random.Next(90)).Fade("#93795F", "#B39574", 0.2f, height * 0.8f).Look(1, 0.05f, 30));
        Greenery.Carpet(model, random, 0.1f, height + 0.04f, 0, 0.25f);
    }

    static Shape Block(float width, float height, float depth) => Make.Box(width, height, depth, 0.07f).Look(1, 0.05f, 40);

    /// <summary>Cloth in the house colours, hung from the origin on a wall that looks along +z.</summary>
    public static void Banner(ModelBuilder model, bool gold)
    {
        const float width = 0.46f, height = 1.05f;
        var (cloth, trim) = gold ? ("#E0A02E", "#5A48A8") : ("#5A48A8", "#FFC940");
        // The cloth hangs below y = 0, so its looseness grows from 0 at the rod to 0.045 one unit
        // down.
        static float Loose(Vector3 p) => -p.Y * 0.045f;

        var rod = Make.Tube(7, 1, (-width - 0.12f, 0, 0.06f, 0.045f), (0, 0, 0.06f, 0.045f), (width + 0.12f, 0, 0.06f, 0.045f));
        var border = Make.Slab(Pennant(width, height, 0.78f), 0.07f, 0.02f).Turn(-12).Move(0, 0, 0.07f);
        var field = Make.Slab(Pennant(width * 0.82f, height * 0.88f, 0.80f), 0.05f, 0.01f).Turn(-12).Move(0, 0, 0.12f);
        model.Add(rod.Paint("#6B4B3A").Look(0.8f), border.Paint(trim).Sway(Loose).Look(1, 0), field.Paint(cloth).Sway(Loose).Look(0, 0));
        foreach (int side in Sums.Sides)
        {
            var eye = Make.Slab(Make.Oval(0.085f, 0.12f, side * 8, 12, side * 0.15f, -0.40f), 0.04f, 0.005f);
            model.Add(eye.Turn(-12).Move(0, 0, 0.165f).Paint(trim, 0.3f).Sway(Loose).Look(0, 0));
        }
    }

    /// <summary>
    /// `width` is half the cloth's width. The sides run straight for a share of the height, then
    /// meet in a point: 1.05 with 0.78 puts the corners at -0.819 and the tip at -1.05.
    /// </summary>
    static Vector2[] Pennant(float width, float height, float straight) =>
        Make.Soft(0, -width, 0, width, 0, width, -height * straight, 0, -height, -width, -height * straight);
}
