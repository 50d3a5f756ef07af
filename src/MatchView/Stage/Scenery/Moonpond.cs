/*
 * Builds a night garden: walls, lanterns and pond banks in the arena, a lake with islands around
 * it, the painted ground with its paving, and the lights, ripples and sounds. FromPonds and
 * FromLake measure signed distances to water, and FromWater joins them. GroundAt colours the floor
 * by that number, and the build methods place plants and boats by the same functions, so that
 * objects match the painted shore. IsPaved likewise decides both where LayFlags puts stones and
 * where grass may grow. No build method stores anything that another one needs.
 */
using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.MatchView.Paving;

namespace Gorvash.MatchView;

/// <summary>A garden on a terrace in a lake, by night: cold light from above, and warm light from its lanterns.</summary>
sealed class Moonpond(StageLayout layout) : Scenery(layout)
{
    public static string[] Sounds => ["Moonpond.Water", "Moonpond.Cricket", "Moonpond.Frog", "Moonpond.Fish", "Moonpond.Owl"];

    const float Dial = 3.2f;

    static readonly string[] Flags = ["#6C7880", "#67737C", "#717C83", "#647378"];

    public override Lighting Lighting { get; } = new(new(0.70f, 0.74f, 0.84f), new(0.28f, 0.30f, 0.54f), new(0.24f, 0.24f, 0.34f));

    public override void BuildArena(ModelBuilder model)
    {
        // One fixed seed serves the walls, pebbles and lotuses in turn, so an extra draw in an
        // early wall changes everything that is drawn after it.
        var random = new Random(9);
        foreach (var wall in Layout.Walls)
        {
            using var place = model.At(wall.At.X, 0, wall.At.Y, turnY: wall.Yaw);
            float length = LengthOf(wall), height = wall.Outer && !IsNear(wall) ? 0.8f : LowWall;
            Masonry.Wall(model, random, length, wall.Thickness, height, Stonework.Moonstone);
            // The first lantern stands 3.5 from the wall's end and the others 7 apart: a wall of
            // 21 gets them at -7, 0 and 7, and one of 3.5 or less gets none.
            for (float x = 3.5f - length / 2; wall.Outer && !IsNear(wall) && x < length / 2; x += 7)
                using (model.At(x, height + 0.1f, 0)) Waterside.Lantern(model, 0.5f);
        }
        foreach (var post in Layout.Posts)
            using (model.At(post.At.X, 0, post.At.Y)) Waterside.Lantern(model, post.Radius);

        // Pebbles line the ponds, to show that nobody can walk across the bank.
        foreach (var pool in Layout.Pools)
            for (float turn = 0; turn < MathF.Tau; turn += 0.42f / pool.Radius)
            {
                var at = pool.At + new Vector2(MathF.Cos(turn), MathF.Sin(turn)) * (pool.Radius - 0.12f);
                // A pebble lies 0.12 inside its own pool, which passes. One that is 0.16 or deeper
                // in an overlapping pool is dropped, so joined ponds share one bank.
                if (FromPonds(at) > -0.16f) model.Add(Waterside.Boulder(random, random.Between(0.2f, 0.29f)).Move(at.X, 0.06f, at.Y));
            }
        foreach (var pool in Layout.Pools.Where((_, i) => i % 2 == 0))
            using (model.At(pool.At.X + random.Wobble(1.2f), 0, pool.At.Y + random.Wobble(1.2f), size: 0.8f))
                Waterside.Lotus(model, random);
    }

    public override void BuildSurroundings(ModelBuilder model)
    {
        foreach (var (at, dice) in Spots(Low, High, spacing: 2.2f, wobble: 1.4f))
        {
            float far = Layout.Outside(at), land = FromLake(at);
            if (far < 1.3f) continue;

            using var place = model.At(at.X, 0, at.Y);
            // One roll picks the object, against cumulative thresholds that depend on the ground.
            // Where a tree would stand too close to the arena, its share falls through to foliage:
            // a roll of 0.3 on dry land, 2 outside, gives foliage.
            double roll = dice.NextDouble();
            if (land < -0.5f)
            {
                if (roll < 0.2) Waterside.Lotus(model, dice);
                else if (roll < 0.4) Waterside.FloatingLamp(model, dice);
                else if (roll < 0.46 && land < -1.2f) Waterside.Boat(model, dice);
            }
            else if (land < 0.3f && roll < 0.5) Greenery.Reeds(model, dice);
            else if (land < 0.3f) model.Add(Waterside.Boulder(dice, dice.Between(0.4f, 0.75f)).Move(0, 0.1f, 0));
            else if (roll < 0.4 && far > (at.Y < Layout.Low.Y ? 4.6f : 3)) Waterside.Tree(model, dice);
            else if (roll < 0.62) Greenery.Foliage(model, dice, dice.Between(0.9f, 1.3f), "#27484A", "#5A9478", "#E4EEFF");
            else if (roll < 0.8) Props.Crystals(model, dice, 0.9f);
            else Greenery.Fern(model, dice);
        }
    }

    public override void BuildFloor(ModelBuilder model)
    {
        Earth(model, Low, High, 0.2f, GroundAt);
        LayFlags(model);
        using (model.At(Layout.Middle.X, 0, Layout.Middle.Y)) MoonDial(model);
        Fittings(model, Layout, "#4A6E68");

        foreach (var (at, dice) in Spots(Low, High, spacing: 0.9f, wobble: 0.9f))
        {
            float land = FromWater(at);
            double roll = dice.NextDouble();
            // The chance of a pad follows the noise from 0 up to 0.5, which gathers the pads in
            // patches. At the full chance, one pad in ten blooms. LilyPad moves its shapes to `at`
            // itself, so it has to stay outside the scope of `place`, which would move them twice.
            if (land < -0.55f && roll < 0.5 * Sums.Smooth(0.35f, 0.65f, Sums.Noise(at.X * 0.5f, at.Y * 0.5f, 8)))
                LilyPad(model, dice, at, "#5A9478", blooms: roll < 0.05);
            else if (land < -0.9f && roll > 0.95) Waterside.Carp(model, dice, at);
            if (land < 0.5f || IsPaved(at)) continue;

            using var place = model.At(at.X, 0, at.Y);
            if (roll < 0.1) Flowers(model, dice, roll < 0.04 ? "#B8A8F0" : "#DCE8FF");
            else if (roll < 0.55) model.Add(Grass(dice).Fade("#3C605A", "#6CA088", 0, 0.26f));
        }
    }

    public override IEnumerable<Node> Life()
    {
        foreach (var post in Layout.Posts)
            yield return Placed(new Node("Lantern") { new Lamp(Colour.Rgb(0xFFA040, 0.8f), 3.6f) { Flicker = 0.12f } }, post.At, 2);
        foreach (var pool in Layout.Pools)
        {
            // Replaces the wave's burst with a slow, steady rate, and keeps the ripples' starting
            // points 0.9 away from the bank.
            var ripples = Emitters.Wave(Colour.Rgb(0xA8D8FF, 0.3f), 0.7f, 2.4f) with
            {
                Burst = 0,
                Rate = 0.25f,
                Radius = (0, pool.Radius - 0.9f),
            };
            yield return Placed(new Node("Ripples") { new Particles(ripples) { PlaysAtOnce = true } }, pool.At, 0);
        }
        yield return Motes(Colour.Rgb(0xD8FF8A), rise: (-0.1f, 0.15f), size: (0.06f, 0.12f));
        yield return Ambience(Sounds);
    }

    /// <summary>How far a place is from the nearest water; negative in it.</summary>
    float FromWater(Vector2 at) => MathF.Min(FromPonds(at), FromLake(at));

    /// <summary>
    /// Signed distance to the nearest bank: 1.5 from the centre of a pond of radius 2 gives -0.5.
    /// Without pools it returns float.MaxValue, so that FromWater follows the lake alone.
    /// </summary>
    float FromPonds(Vector2 at)
    {
        float least = float.MaxValue;
        foreach (var pool in Layout.Pools) least = MathF.Min(least, Vector2.Distance(at, pool.At) - pool.Radius);
        return least;
    }

    /// <summary>Returns how far a place is from the lake; negative in it. The lake begins at the outer walls, and has islands.</summary>
    float FromLake(Vector2 at)
    {
        float far = Layout.Outside(at);
        // At 3.5 outside the walls, noise above 0.55 makes an island. The second term makes
        // islands rarer close to the walls (at 1 outside, noise has to pass about 0.72) and more
        // common further out, where it stops growing at 0.9.
        float islets = (Sums.Noise(at.X * 0.2f + 4, at.Y * 0.2f + 9, 5) - 0.55f) * 9 + MathF.Min(far - 3.5f, 1.5f) * 0.6f;
        // The larger value wins, which keeps the arena free of the lake: `far` isn't positive
        // there, so the result is at least 0.6.
        return MathF.Max(0.6f - far, islets);
    }

    Vector4 GroundAt(Vector2 at)
    {
        float land = FromWater(at), cloud = Sums.Clouds(at.X * 0.6f, at.Y * 0.6f, 3);
        var lawn = Vector3.Lerp(Sums.Rgb("#3A5A58"), Sums.Rgb("#50786A"), cloud);
        var water = Vector3.Lerp(Sums.Rgb("#3C7CA8"), Sums.Rgb("#24407C"), Sums.Smooth(0, -1.7f, land));
        float glint = Sums.Smooth(0.74f, 0.84f, Sums.Noise(at.X * 0.9f, at.Y * 3, 6));
        water = Vector3.Lerp(water, Sums.Rgb("#8CBCE4"), MathF.Max(0.25f * glint, 0.6f * Sums.Smooth(-0.45f, -0.1f, land)));
        // The fourth number is the glow, which fades from 0.6 in water to 0 on the lawn, across a
        // soft shore from -0.15 to 0.1.
        return Vector4.Lerp(new Vector4(water, 0.6f), new Vector4(lawn, 0), Sums.Smooth(-0.15f, 0.1f, land));
    }

    /// <summary>Whether a place is paved. Paths cross the causeways and surround the ponds; elsewhere, grass covers most stones.</summary>
    bool IsPaved(Vector2 at)
    {
        var way = Vector2.Abs(at - Layout.Middle);
        // Takes the nearer of a cross through the middle and an oval around it. The scaling turns
        // the circle of 10.2 into half-axes of about 12.4 in x and 9.8 in y.
        float fromPath = MathF.Min(MathF.Min(way.X, way.Y), MathF.Abs((way * new Vector2(0.82f, 1.04f)).Length() - 10.2f));
        return Layout.Outside(at) < -0.9f && (way.Length() < 5 || fromPath < 1.5f || Sums.Noise(at.X * 0.3f, at.Y * 0.3f, 12) > 0.66f);
    }

    /// <summary>Lays hexagonal stones in staggered rows.</summary>
    void LayFlags(ModelBuilder model)
    {
        const float Width = 1.3f, Depth = Width * 0.866f;
        var random = new Random(17);
        var reach = (Layout.High - Layout.Middle) / new Vector2(Width, Depth);
        for (int j = -(int)reach.Y; j <= reach.Y; j++)
            for (int i = -(int)reach.X; i <= reach.X; i++)
            {
                // Odd rows shift by half a stone, and `j & 1` is 1 for negative odd rows as well.
                // Since Depth is Width times cos 30°, all six neighbours of a stone are 1.3 away.
                var at = Layout.Middle + new Vector2((i + (j & 1) / 2f) * Width, j * Depth);
                if (!IsPaved(at) || FromPonds(at) < 0.45f) continue;

                // ToArray fixes the random sizes. Each corner is read three times below, and a new
                // draw each time would give it three different places.
                var corners = Make.Oval(0.71f, 0.71f, 30, 6).Select(corner => corner * random.Between(0.93f, 1.02f)).ToArray();
                Vector2[] rounded = [.. corners.SelectMany((corner, k) =>
                    new[] { Vector2.Lerp(corner, corners[(k + 5) % 6], 0.14f), Vector2.Lerp(corner, corners[(k + 1) % 6], 0.14f) })];
                model.Add(Inlay(rounded, 0.06f, Flags[random.Next(Flags.Length)])
                    .Turn(random.Wobble(3), 0, random.Wobble(3)).Move(at.X, 0, at.Y));
            }
    }

    /// <summary>A crescent in a ring of stars.</summary>
    static void MoonDial(ModelBuilder model)
    {
        model.Add(Disc(default, Dial, 0.09f, "#3E4C5C"));
        Ring(model, 2.5f, Dial - 0.06f, 20, k => Flags[k * 7 % Flags.Length]);
        model.Add(Disc(default, 2.42f, 0.11f, "#565E80"));
        // The crescent is what a second disc leaves of the pale one. That disc lies 0.005 higher
        // and has the colour of the ground around the crescent; the two colours have to stay
        // equal, or its edge would show.
        model.Add(Disc(default, 1.3f, 0.13f, "#9A9C9C"), Disc(new(0.5f, 0.25f), 1.08f, 0.135f, "#565E80"));
        for (int k = 0; k < 12; k++) model.Add(Inlay(Make.Star(4, 0.2f, 0.07f), 0.14f, "#9498A4").Move(1.95f, 0, 0).Turn(0, k * 30));
    }
}
