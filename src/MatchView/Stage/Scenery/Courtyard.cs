/*
 * Assembles the courtyard stage from its layout: garden, floor, walls and posts, lights and
 * sounds, and patches of shade. The Build methods write into the ModelBuilder they are given,
 * while Life and Dapples yield their results as the caller enumerates them. CrownOf ties the two
 * sides together, because both BuildArena and Life ask it what a post carries. The generators made
 * here have fixed seeds, so an added or removed draw shifts whatever is drawn after it.
 */
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>An old yard of warm stone in a garden that has run wild.</summary>
sealed class Courtyard(StageLayout layout) : Scenery(layout)
{
    public static string[] Sounds => ["Courtyard.Air", "Courtyard.Cricket", "Courtyard.Bird", "Courtyard.Bee"];

    enum Crown { Fire, Crystals, Moss }

    const float OuterHeight = 1.2f, PostHeight = 0.8f;

    /// <summary>
    /// Each access makes a new Garden. That works because its ponds and walk follow from the
    /// layout, so the surroundings and the floor agree on where they are.
    /// </summary>
    Garden Garden => new(Layout, Low, High);

    public override void BuildSurroundings(ModelBuilder model) => Garden.Build(model);

    public override void BuildFloor(ModelBuilder model) => new CourtyardFloor(Layout, Garden, Low, High).Build(model);

    public override IEnumerable<Node> Life()
    {
        foreach (var post in Layout.Posts)
            if (Light(CrownOf(post)) is { } light) yield return Placed(light, post.At, PostHeight + 0.6f);

        // Pollen in the sun.
        yield return Motes(Colour.Rgb(0xFFF0B0, 0.8f), rise: (0, 0.25f), size: (0.05f, 0.09f));
        yield return Ambience(Sounds);
    }

    /// <summary>
    /// Returns what stands on a post: fire in the middle, and farther out crystals or moss.
    /// Neighbouring corners differ, to help players to find their way.
    /// </summary>
    Crown CrownOf(StageLayout.Post post)
    {
        // From 6 units outward the quadrant decides: an offset of (7, 5) has the product 35 and
        // gets crystals, (7, -5) gets moss, and so does a post on an axis, where the product is 0.
        var way = post.At - Layout.Middle;
        return way.Length() < 6 ? Crown.Fire : way.X * way.Y > 0 ? Crown.Crystals : Crown.Moss;
    }

    static Node? Light(Crown crown) => crown switch
    {
        Crown.Fire => new Node("Fire")
        {
            new Lamp(Colour.Rgb(0xFF9A40, 0.9f), 3.6f) { Flicker = 0.3f },
            new Particles(Emitters.Rising(Motif.Disc, Palette.Gold, 5, 0.055f)
                with { Radius = (0, 0.3f), Height = 0.3f }) { PlaysAtOnce = true },
        },
        Crown.Crystals => new Node("Crystals")
        {
            new Lamp(Colour.Rgb(0x8A6BFF, 0.9f), 3),
            new Particles(Emitters.Rising(Motif.Spark, Palette.Violet, 2, 0.2f)
                with { Height = (-0.3f, 0.6f), Rise = 0.3f }) { PlaysAtOnce = true },
        },
        _ => null,
    };

    public override void BuildArena(ModelBuilder model)
    {
        var random = new Random(3);
        foreach (var wall in Layout.Walls)
        {
            using var place = model.At(wall.At.X, 0, wall.At.Y, turnY: wall.Yaw);
            float length = LengthOf(wall), height = wall.Outer && !IsNear(wall) ? OuterHeight : LowWall;
            Masonry.Wall(model, random, length, wall.Thickness, height, Stonework.Sandstone);
            if (wall.Outer && !IsNear(wall)) Adorn(model, random, length, wall.Thickness, height, banners: IsFar(wall));
        }
        foreach (var post in Layout.Posts)
        {
            using var place = model.At(post.At.X, 0, post.At.Y, turnY: 180);
            Masonry.Post(model, post.Radius, PostHeight);
            using var top = model.At(0, PostHeight, 0);
            switch (CrownOf(post))
            {
                case Crown.Fire: Props.Brazier(model); break;
                case Crown.Crystals: Props.Crystals(model, random, 0.65f); break;
                default: Greenery.Bush(model, random, 0.62f, blossom: "#F0A8BE"); break;
            }
        }
    }

    /// <summary>Along an outer wall: a tower every few steps, and banners or jars between them.</summary>
    static void Adorn(ModelBuilder model, Random random, float length, float thickness, float height, bool banners)
    {
        // Max keeps one bay on a wall shorter than 5.2. A wall 12 long and 0.8 thick gets 2 bays
        // of 5.6 and tower places at -5.6, 0 and 5.6, so the outermost sit half a thickness inside
        // the ends.
        int bays = Math.Max(1, (int)(length / 5.2f));
        float bay = (length - thickness) / bays, first = (thickness - length) / 2;
        for (int i = 0; i <= bays; i++)
        {
            if (banners || (i > 0 && i < bays))
                using (model.At(first + i * bay, 0, 0)) Masonry.Tower(model, random, thickness + 0.16f, height + 0.6f);
            // There is one more tower place than there are bays, so the last pass must end before
            // it decorates a bay beyond the wall.
            if (i == bays) break;

            float middle = first + (i + 0.5f) * bay;
            if (banners)
                foreach (int side in Sums.Sides)
                    using (model.At(middle + side * 0.95f, height - 0.1f, -thickness / 2, turnY: 180))
                        Masonry.Banner(model, gold: side == (i % 2 == 0 ? 1 : -1));
            if (i % 2 == 1)
                using (model.At(middle + random.Wobble(1.5f), height + 0.1f, 0, size: 0.8f)) Props.Jars(model, random);
        }
    }

    /// <summary>Patches of shade along the walls and in the garden, sun in the middle.</summary>
    public override IEnumerable<FloorPlan.Dapple> Dapples()
    {
        var random = new Random(21);
        for (int leaf = 0; leaf < (High.X - Low.X) * (High.Y - Low.Y) * 3.4f; leaf++)
        {
            var at = random.Within(Low, High);
            // The cap at -2 treats the garden like the strip along the walls. With noise at 0.5
            // the depth there is -2, which beats about one in six of the limits drawn below; at 6
            // inside the walls it is -6, which beats none, so the sun stays in the middle.
            float depth = MathF.Min(Layout.Outside(at), -2) + 9 * (Sums.Noise(at.X * 0.3f, at.Y * 0.3f, 31) - 0.5f);
            if (depth > random.Between(-2.6f, 1)) yield return new(at, random.Between(0.16f, 0.42f), random.Between(0, 180));
        }
    }
}
