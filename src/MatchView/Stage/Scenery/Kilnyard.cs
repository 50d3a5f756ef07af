/*
 * Assembles the pottery stage: brick walls with pots and banners, kilns on the posts, embers in
 * the troughs, a market outside, and the floor. Life adds the fires, at the same posts and troughs
 * that BuildArena fills. BuildSurroundings and BuildFloor both walk through Pitches and must draw
 * from its dice in the same order, because that is how the rugs find the objects that stand on
 * them. The floor is stacked by small differences in height, from the earth up to the emblem on
 * the wheel.
 */
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.MatchView.Paving;

namespace Gorvash.MatchView;

/// <summary>A pottery after sundown, lit by its own fires. Floor and walls are cool and pale, so that only fire is orange.</summary>
sealed class Kilnyard(StageLayout layout) : Scenery(layout)
{
    public static string[] Sounds => ["Kilnyard.Fires", "Kilnyard.Crackle", "Kilnyard.Pot", "Kilnyard.Log"];

    const float Wheel = 3.1f;

    static readonly string[] Bricks = ["#6E686C", "#6A6469", "#736C6E", "#676269", "#706869"];

    public override Lighting Lighting { get; } = new(new(0.94f, 0.76f, 0.54f), new(0.32f, 0.31f, 0.50f), new(0.50f, 0.24f, 0.15f));

    public override void BuildArena(ModelBuilder model)
    {
        var random = new Random(7);
        foreach (var wall in Layout.Walls)
        {
            using var place = model.At(wall.At.X, 0, wall.At.Y, turnY: wall.Yaw);
            bool isTall = wall.Outer && !IsNear(wall);
            float length = LengthOf(wall), height = isTall ? 1.1f : LowWall;
            Pottery.BrickWall(model, random, length, wall.Thickness, height);
            // The test of isTall in the condition leaves low walls without pots. On a wall 10 long
            // they start at -3.5 and stay below 4, clear of both ends.
            for (float x = 1.5f - length / 2; isTall && x < length / 2 - 1; x += random.Between(1.2f, 3.2f))
            {
                using var top = model.At(x, height + 0.08f, 0);
                Pottery.Pot(model, random, random.Between(0.7f, 1));
            }
            for (float x = 3 - length / 2; IsFar(wall) && x < length / 2; x += 4)
            {
                using var face = model.At(x, height - 0.05f, -wall.Thickness / 2, turnY: 180);
                // The cast applies to the sum before the division. On a wall 12 long the banners
                // hang at -3, 1 and 5, which gives 9, 13 and 17, then 2, 3 and 4: gold, plain,
                // gold.
                Masonry.Banner(model, gold: (int)(x + length) / 4 % 2 == 0);
            }
        }
        foreach (var post in Layout.Posts)
            using (model.At(post.At.X, 0, post.At.Y)) Pottery.Kiln(model, post.Radius, height: post.Radius * 0.85f);
        foreach (var trough in Layout.Troughs)
            using (model.At(trough.At.X, 0, trough.At.Y, turnY: trough.Yaw)) Pottery.Embers(model, random, trough.Length, trough.Thickness);
    }

    public override void BuildSurroundings(ModelBuilder model)
    {
        foreach (var (at, dice) in Pitches())
        {
            float far = Layout.Outside(at);

            // Anything tall before the near wall would stand between the camera and the fight.
            bool hasHeadroom = far > (at.Y < Layout.Low.Y ? 3.6f : 2);
            // This draw and the next must stay the first two from the dice, as BuildFloor repeats
            // them for the rugs.
            using var place = model.At(at.X, 0, at.Y, turnY: dice.Wobble(30));
            switch (dice.NextDouble())
            {
                // Without headroom the two tall cases are passed over and their rolls land on the
                // table: 0.1 gives a kiln in the open but a table close to the wall.
                case < 0.15 when hasHeadroom: Pottery.Kiln(model, 1.35f, height: dice.Between(2.2f, 3)); break;
                case < 0.30 when hasHeadroom: Pottery.Stall(model, dice); break;
                case < 0.50: Pottery.Table(model, dice); break;
                case < 0.58: Pottery.Logs(model); break;
                case < 0.74: Pottery.Vats(model, dice); break;
                case < 0.92: Pottery.Pots(model, dice); break;
                default: Props.Brazier(model); break;
            }
        }

        foreach (var wall in Layout.Walls.Where(wall => wall.Outer && !IsNear(wall)))
        {
            var outward = Vector2.Normalize(wall.At - Layout.Middle) * 1.3f;
            using var place = model.At(wall.At.X + outward.X, 0, wall.At.Y + outward.Y, turnY: wall.Yaw);
            // A wall 14 long gets 3 garlands of 4.67, starting at -7, -2.33 and 2.33. One shorter
            // than 4.6 gets none, and then the loop does not reach the divisions by spans.
            int spans = (int)(wall.Length / 4.6f);
            for (int i = 0; i < spans; i++)
                using (model.At((i / (float)spans - 0.5f) * wall.Length, 0, 0)) Pottery.Garland(model, wall.Length / spans);
        }
    }

    public override void BuildFloor(ModelBuilder model)
    {
        var random = new Random(13);
        Earth(model, Low, High, 0.42f, EarthAt);
        foreach (var (at, dice) in Pitches())
        {
            using var place = model.At(at.X, 0, at.Y, turnY: dice.Wobble(30));
            // Repeats the roll of BuildSurroundings: 0.15 to 0.5 covers stalls and tables, 0.74 to
            // 0.92 the pots. Change these limits together with the cases there. The turn drawn
            // above lines the rug up with its object.
            if (dice.NextDouble() is > 0.15 and < 0.5 or > 0.74 and < 0.92) Pottery.Rug(model, dice);
        }

        LayBricks(model, random);
        using (model.At(Layout.Middle.X, 0, Layout.Middle.Y)) PottersWheel(model, random);
        foreach (var post in Layout.Posts)
        {
            using var place = model.At(post.At.X, 0, post.At.Y);
            // The dark disc is 0.05 wider than the ring of stones on it, which leaves a thin
            // border around the post.
            model.Add(Disc(default, post.Radius + 0.6f, 0.09f, "#4A3A3A"));
            Ring(model, post.Radius, post.Radius + 0.55f, 18, k => k % 2 == 0 ? "#6A5A5C" : "#70605E");
        }
        Fittings(model, Layout, "#7E7478");

        foreach (var (at, dice) in Spots(Low, High, spacing: 1.7f, wobble: 1.7f))
        {
            // The chance of litter is 6% deep in the yard and rises to 56% at the walls and
            // beyond, so the middle stays clear.
            if (dice.NextDouble() > 0.06 + 0.5 * Sums.Smooth(-5, 0, Layout.Outside(at))) continue;

            for (int k = 0; k < 3; k++)
                model.Add(Inlay(Make.Soft(0, -0.12f, -0.07f, 0.14f, -0.05f, 0.02f, 0.12f), 0.11f, dice.Next(4) == 0 ? "#5E8C88" : "#A87C5C")
                    .Turn(0, dice.Next(360)).Move(at.X + dice.Wobble(0.8f), 0, at.Y + dice.Wobble(0.8f)));
        }
    }

    public override IEnumerable<Node> Life()
    {
        // The lamp reaches 3.2 beyond the post's radius, and the fire sits at a height equal to
        // that radius, a little above the kiln's 0.85 of it.
        foreach (var post in Layout.Posts) yield return Placed(Fire(post.Radius + 3.2f, 0.3f), post.At, post.Radius);
        foreach (var trough in Layout.Troughs) yield return Placed(Fire(trough.Length, trough.Thickness), trough.At, 0.3f);
        yield return Motes(Colour.Rgb(0xFFA050, 0.9f), rise: (0.2f, 0.7f), size: (0.04f, 0.08f));
        yield return Ambience(Sounds);
    }

    /// <summary>Returns the places outside the walls where the market's objects stand.</summary>
    IEnumerable<(Vector2 At, Random Dice)> Pitches() =>
        Spots(Low, High, spacing: 2.9f, wobble: 0.8f).Where(spot => Layout.Outside(spot.At) > 1.9f);

    /// <summary>Mortar within the walls, and outside them sand in the light of the lanterns.</summary>
    Vector4 EarthAt(Vector2 at)
    {
        float cloud = Sums.Clouds(at.X * 0.6f, at.Y * 0.6f, 3);
        var mortar = Vector3.Lerp(Sums.Rgb("#4C464E"), Sums.Rgb("#605860"), cloud);
        var sand = Vector3.Lerp(Sums.Rgb("#7C6860"), Sums.Rgb("#98806C"), cloud);
        return new Vector4(Vector3.Lerp(mortar, sand, Sums.Smooth(0, 1.5f, Layout.Outside(at))), 0);
    }

    /// <summary>
    /// Serves both kilns and troughs: reach goes to the lamp, while radius limits how far from the
    /// centre the sparks start.
    /// </summary>
    static Node Fire(float reach, float radius) => new("Fire")
    {
        new Lamp(Colour.Rgb(0xFF8A38, 0.9f), reach) { Flicker = 0.3f },
        new Particles(Emitters.Rising(Motif.Disc, Palette.Gold, 6, 0.055f)
            with { Radius = (0, radius), Height = 0.2f }) { PlaysAtOnce = true },
    };

    /// <summary>Lays bricks in pairs, alternately along x and z. Some areas are paler from clay dust, others darker from soot.</summary>
    void LayBricks(ModelBuilder model, Random random)
    {
        const float Pair = 1.5f;
        var first = Layout.Low - new Vector2(3);
        // The 3 units added on each side carry the bricks past the walls. A yard 20 wide gives
        // 17.33 squares, and since the loop runs while i is below that, the last one is laid whole
        // as the 18th.
        var count = (Layout.High + new Vector2(3) - first) / Pair;
        for (int j = 0; j < count.Y; j++)
            for (int i = 0; i < count.X; i++)
                foreach (int side in Sums.Sides)
                {
                    bool isAlong = (i + j) % 2 == 0;
                    // A square of 1.5 holds two bricks of 1.5 by 0.75, so each is shifted by 0.375
                    // across its length. Neighbouring squares swap direction, which makes the
                    // weave.
                    var at = first + new Vector2(i + 0.5f, j + 0.5f) * Pair + (isAlong ? Vector2.UnitY : Vector2.UnitX) * (side * Pair / 4);
                    float dust = Sums.Clouds(at.X * 0.22f + 5, at.Y * 0.22f, 4);
                    float far = Layout.Outside(at);
                    // Leaves a brick out where the dust is thick, so the ground shows. The limit
                    // for dust is 0.76 deep in the yard, 0.64 at the walls and 0.44 from 2 units
                    // outside, so the paving frays out into the sand.
                    if (dust + 0.12f * Sums.Smooth(-4, 0, far) + 0.2f * Sums.Smooth(0, 2, far) > 0.76f) continue;

                    // Uses the same dust value for the shade, from 0.82 of the brick's colour
                    // upward; a dust of 0.5 gives 1.03.
                    var colour = Sums.Rgb(Bricks[random.Next(Bricks.Length)]) * (0.82f + 0.42f * dust);
                    // The half sizes are 0.025 short on each side, which leaves joints 0.05 wide.
                    model.Add(Inlay(Make.Tile(Pair / 2 - 0.025f, Pair / 4 - 0.025f, 0.09f, random, 0.03f), 0.06f, Bricks[0]).Paint(colour)
                        .Turn(random.Wobble(2), isAlong ? 0 : 90, random.Wobble(2)).Move(at.X, 0, at.Y));
                }
    }

    static void PottersWheel(ModelBuilder model, Random random)
    {
        model.Add(Disc(default, Wheel, 0.09f, "#51403E"));
        Ring(model, 2.5f, Wheel - 0.06f, 22, _ => Bricks[random.Next(Bricks.Length)]);
        Ring(model, 2.08f, 2.44f, 36, k => k % 2 == 0 ? "#5E807C" : "#A08C74");
        // Each disc is smaller and 0.012 higher than the last, from 0.11 to 0.146, so all four
        // show as rings. The eyes at 0.17 lie above them.
        foreach (var (i, radius) in new[] { 2, 1.65f, 1.3f, 0.95f }.Index())
            model.Add(Disc(default, radius, 0.11f + i * 0.012f, i % 2 == 0 ? "#8C7260" : "#826858"));
        foreach (int side in Sums.Sides) model.Add(Inlay(Make.Oval(0.2f, 0.32f, side * 8, 24, side * 0.34f), 0.17f, "#5E807C"));
    }
}
