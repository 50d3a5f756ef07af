/*
 * Builds the yard's ground in layers: a coloured base, slabs, the mosaic, ponds, fittings, and
 * then the plants on top. Green is the shared measure that keeps these layers in step: it tints
 * the base, decides where slabs are left out and widens their gaps, and tells Plants where grass
 * may grow. Slabs, Mosaic, Pond and Plants draw from one generator in the order in which Build
 * calls them, so a changed draw or a changed order alters everything after it. Meadow uses the
 * dice that come with each spot instead.
 */
using System.Numerics;
using Gorvash.Engine.World;
using static Gorvash.MatchView.Paving;

namespace Gorvash.MatchView;

/// <summary>Warm slabs in moss, with grass and small flowers where the slabs end.</summary>
sealed class CourtyardFloor(StageLayout layout, Garden garden, Vector2 low, Vector2 high)
{
    /// <summary>The radius of the round mosaic in the middle.</summary>
    const float Medallion = 2.55f;

    static readonly string[] Stones = ["#8E7B61", "#88755D", "#958166", "#837058", "#8F7A5C", "#8C7B64"];

    /// <summary>
    /// Its state carries on from one call to the next, so a second Build on the same object would
    /// give a different floor.
    /// </summary>
    readonly Random _random = new(11);

    public void Build(ModelBuilder model)
    {
        Earth(model, low, high, 0.42f, MossAt);
        Slabs(model);
        using (model.At(layout.Middle.X, 0, layout.Middle.Y)) Mosaic(model);
        foreach (var (at, radius) in garden.Ponds)
            using (model.At(at.X, 0, at.Y)) Pond(model, radius);
        Fittings(model, layout, "#9A8468");
        Plants(model);
        Meadow(model);
    }

    /// <summary>Returns how overgrown a place is. Slabs only lie up to 0.6. Moss spreads from the walls, but not into the middle.</summary>
    float Green(Vector2 at) => Sums.Clouds(at.X * 0.31f + 3.1f, at.Y * 0.31f + 8.7f, 9)
        + 0.07f * Sums.Smooth(-3, 0, layout.Outside(at)) + 0.3f * Sums.Smooth(0, 1, layout.Outside(at))
        - 0.3f * Sums.Smooth(6, 2.5f, Vector2.Distance(at, layout.Middle)) - 0.04f;

    /// <summary>
    /// Blends in order of precedence: bare earth turns to moss as Green goes from 0.5 to 0.62, lawn
    /// covers both outside the walls, and the walk covers all of them. The walk's limits run from
    /// 0.2 down to -0.2 because FromWalk is negative on the walk.
    /// </summary>
    Vector4 MossAt(Vector2 at)
    {
        float cloud = Sums.Clouds(at.X * 0.9f, at.Y * 0.9f, 3);
        var earth = Vector3.Lerp(Sums.Rgb("#4F4C34"), Sums.Rgb("#5C5A38"), cloud);
        var moss = Vector3.Lerp(Sums.Rgb("#505937"), Sums.Rgb("#667142"), cloud);
        var lawn = Vector3.Lerp(Sums.Rgb("#52703F"), Sums.Rgb("#70884A"), cloud);
        var yard = Vector3.Lerp(earth, moss, Sums.Smooth(0.5f, 0.62f, Green(at)));
        var ground = Vector3.Lerp(yard, lawn, Sums.Smooth(0, 1.2f, layout.Outside(at)));
        return new Vector4(Vector3.Lerp(ground, Sums.Rgb("#988660"), Sums.Smooth(0.2f, -0.2f, garden.FromWalk(at))), 0);
    }

    /// <summary>Lays slabs of different sizes on a grid. Each covers one to four cells.</summary>
    void Slabs(ModelBuilder model)
    {
        // The grid reaches 4.5 past the layout on each side, hence the 9 extra cells: a yard 20
        // wide gets 29 columns. Green then thins out the slabs beyond the walls.
        var first = layout.Low - new Vector2(4.5f);
        int columns = (int)(layout.High.X - layout.Low.X) + 9, rows = (int)(layout.High.Y - layout.Low.Y) + 9;
        var taken = new HashSet<(int, int)>();

        for (int j = 0; j < rows; j++)
            for (int i = 0; i < columns; i++)
            {
                if (taken.Contains((i, j))) continue;
                var (w, h) = _random.NextDouble() switch { < 0.30 => (2, 1), < 0.55 => (1, 2), < 0.72 => (2, 2), _ => (1, 1) };
                // A deep slab from the row above may hold the cell to the right, so the slab
                // shrinks to one column. The cells below need no check: a slab that reaches them
                // from this row also covers the cell above, which is known to be free.
                if (taken.Contains((i + w - 1, j))) w = 1;
                // The slab's own cell may be missing here, as with 2 by 2, but the scan never
                // returns to it. Cells count as taken even if no slab is laid below, which leaves
                // a gap of moss.
                taken.UnionWith([(i + w - 1, j), (i, j + h - 1), (i + w - 1, j + h - 1)]);

                var at = first + new Vector2(i + w / 2f, j + h / 2f);
                if (Green(at) <= 0.60f) Slab(model, at, w, h);
            }
    }

    void Slab(ModelBuilder model, Vector2 at, int w, int h)
    {
        // Joints widen with the moss: 0.035 up to a green of 0.48, and 0.089 at 0.6, the highest
        // value at which Slabs calls this.
        float green = Green(at), gap = 0.035f + MathF.Max(0, green - 0.48f) * 0.45f;
        float halfWidth = w / 2f - gap, halfDepth = h / 2f - gap, top = _random.Between(0.05f, 0.075f);
        var stone = Vector3.Lerp(Sums.Rgb(Stones[_random.Next(Stones.Length)]), Sums.Rgb("#7C7A50"),
            Sums.Smooth(0.47f, 0.62f, green) * 0.55f);
        stone *= _random.Between(0.97f, 1.03f);

        // Paint comes before the turns because it reads p.X and p.Y as positions on the flat tile.
        // The stone's brightness falls from 1.03 in the middle to 0.94 at the rim.
        model.Add(Make.Slab(Make.Tile(halfWidth, halfDepth, 0.13f, _random, 0.035f), 0.16f, 0.035f)
            .Paint(p =>
                new Vector4(stone * (1.03f - 0.09f * MathF.Pow(MathF.Max(MathF.Abs(p.X) / halfWidth, MathF.Abs(p.Y) / halfDepth), 3)), 0))
            .Turn(-90).Turn(_random.Wobble(1.2f), 0, _random.Wobble(1.2f)).Move(at.X, top - 0.08f, at.Y).Look(0, 0, 30));
        if (_random.NextDouble() < 0.16) model.Add(Crack(at.X, top + 0.012f, at.Y, halfWidth, halfDepth, stone * 0.72f));
    }

    Shape Crack(float x, float y, float z, float halfWidth, float halfDepth, Vector3 colour)
    {
        // Five steps need six pairs of points, and each quad joins pair k to pair k + 1. A step
        // covers 0.26 of the half width, so the crack starts at the left edge and thins to nothing
        // at 0.3 of the half width past the middle.
        const int steps = 5;
        var shape = Patch();
        var at = new Vector2(x - halfWidth, z + _random.Wobble(halfDepth));
        for (int k = 0; k <= steps; k++)
        {
            float thin = 0.022f * (1 - k / (float)steps);
            shape.Add(new Vector3(at.X, y, at.Y - thin), new Vector4(colour, 0));
            shape.Add(new Vector3(at.X, y, at.Y + thin), new Vector4(colour, 0));
            at += new Vector2(halfWidth * 0.26f, _random.Wobble(0.24f));
        }
        for (int k = 0; k < steps; k++) shape.Quad(k * 2, k * 2 + 1, k * 2 + 3, k * 2 + 2);
        return shape;
    }

    /// <summary>
    /// Builds the mosaic: rings of wedges around the game's emblem, two eyes in the dark.
    /// Its colours are faded, so that nobody takes it for an attack.
    /// </summary>
    void Mosaic(ModelBuilder model)
    {
        // This dark disc shows through as joints: the rings and the inner disc leave 0.06 free
        // between them and at the rim. Later pieces lie higher, up to 0.14 for the eyes, so that
        // they are not hidden.
        model.Add(Inlay(Make.Oval(Medallion, Medallion, 0, 64), 0.09f, "#54523A"));
        Ring(model, 1.88f, Medallion - 0.06f, 16, _ => Stones[_random.Next(Stones.Length)]);
        Ring(model, 1.52f, 1.82f, 32, k => k % 2 == 0 ? "#A08850" : "#6F6478");
        Ring(model, 0.98f, 1.46f, 10, _ => _random.Next(2) == 0 ? "#978468" : "#9C896C");
        model.Add(Inlay(Make.Oval(0.92f, 0.92f, 0, 40), 0.12f, "#6F6478"));
        foreach (int side in Sums.Sides) model.Add(Inlay(Make.Oval(0.2f, 0.32f, side * 8, 24, side * 0.34f), 0.14f, "#A89058"));
    }

    void Pond(ModelBuilder model, float radius)
    {
        (float Share, string Colour)[] waters =
            [(1.06f, "#5A5038"), (0.98f, "#7CA8A0"), (0.94f, "#3E7E88"), (0.72f, "#367280"), (0.45f, "#306678")];
        foreach (var (i, (share, colour)) in waters.Index())
        {
            // Dividing by the share gives each layer the same noise at the same angle, so the
            // outlines are scaled copies of one shore and do not cross. Each layer is smaller and
            // 0.004 higher than the one before.
            var shore = Make.Oval(radius * share, radius * share, 0, 64)
                .Select(p => p * (0.86f + 0.24f * Sums.Noise(p.X / share * 0.6f, p.Y / share * 0.6f)));
            model.Add(Inlay([.. shore], 0.09f + i * 0.004f, colour));
        }
        for (int k = 0; k < 7; k++)
        {
            float far = radius * _random.Between(0.25f, 0.72f);
            LilyPad(model, _random, new Vector2(MathF.Cos(k * 0.9f), MathF.Sin(k * 0.9f)) * far, "#6E9448", blooms: k % 3 == 0);
        }
    }

    void Plants(ModelBuilder model)
    {
        for (int clump = 0; clump < (high.X - low.X) * (high.Y - low.Y) * 1.1f; clump++)
        {
            var at = _random.Within(low, high);
            if (garden.FromWalk(at) < 0.3f) continue;
            // Keeps plants half a unit clear of the mosaic, that is 3.05 from the middle.
            if (garden.FromWater(at) < 0.4f || Vector2.Distance(at, layout.Middle) < Medallion + 0.5f) continue;

            using var place = model.At(at.X, 0, at.Y);
            if (Green(at) < 0.61f)
            {
                // The chance rises from 0 deep in the yard to 16% near the walls.
                if (_random.NextDouble() < 0.16 * Sums.Smooth(-9, -1, layout.Outside(at))) FallenLeaves(model);
            }
            else if (_random.NextDouble() < 0.16) Flowers(model, _random, clump % 3 == 0 ? "#F0A8BE" : "#F8EBCB");
            else model.Add(Grass(_random).Fade("#56622F", "#93A04C", 0, 0.26f));
        }
    }

    /// <summary>Outside the walls: pebbles on the walk, and drifts of flowers beside it.</summary>
    void Meadow(ModelBuilder model)
    {
        foreach (var (at, dice) in Scenery.Spots(low, high, spacing: 0.8f, wobble: 0.7f))
        {
            if (layout.Outside(at) < 0.9f || garden.FromWater(at) < 0.5f) continue;

            // Pebbles need less than -0.25 and flowers more than 0.35, so the edge of the walk
            // between them stays bare.
            float fromWalk = garden.FromWalk(at), r = dice.Between(0.16f, 0.3f);
            using var place = model.At(at.X, 0, at.Y, turnY: dice.Next(360), size: 1.25f);
            if (fromWalk < -0.25f) model.Add(Inlay(Make.Oval(r, r * 0.75f, 0, 8), 0.07f, "#B09C7C"));
            else if (fromWalk > 0.35f && Sums.Noise(at.X * 0.45f, at.Y * 0.45f, 6) > 0.56f) Flowers(model, dice, Garden.BloomAt(at));
        }
    }

    void FallenLeaves(ModelBuilder model)
    {
        // Counts down to 0 inclusive, so a draw of 0 to 2 gives one to three leaves.
        for (int k = _random.Next(3); k >= 0; k--)
            model.Add(Inlay(Make.Soft(1, -0.16f, 0, 0, 0.09f, 0.16f, 0, 0, -0.09f), 0.1f, _random.Next(2) == 0 ? "#A8783C" : "#7C8444")
                .Turn(0, _random.Next(360)).Move(_random.Wobble(0.7f), 0, _random.Wobble(0.7f)));
    }
}
