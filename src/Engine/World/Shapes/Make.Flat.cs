using System.Numerics;

namespace Gorvash.Engine.World;

public static partial class Make
{
    // ---- outlines, drawn as seen from the front

    public static Vector2[] Oval(float rx, float ry, float turn = 0, int points = 18, float x = 0, float y = 0)
    {
        points = Cut(points, 8);
        float c = MathF.Cos(turn * Sums.Degree), s = MathF.Sin(turn * Sums.Degree);
        return Enumerable.Range(0, points).Select(i =>
        {
            float a = i * MathF.Tau / points, u = MathF.Cos(a) * rx, v = MathF.Sin(a) * ry;
            return new Vector2(x + u * c - v * s, y + u * s + v * c);
        }).ToArray();
    }

    /// <summary>Returns an outline from x and y pairs. Its corners are cut off `times` times, which makes them rounder each time.</summary>
    public static Vector2[] Soft(int times, params float[] xy)
    {
        var points = xy.Chunk(2).Select(p => new Vector2(p[0], p[1])).ToList();
        if (times > 0 && Fineness == Fineness.Fine) times++;
        if (times > 1 && Fineness == Fineness.Coarse) times--;

        for (; times > 0; times--)
        {
            var cut = new List<Vector2>();
            for (int i = 0; i < points.Count; i++)
            {
                Vector2 a = points[i], b = points[(i + 1) % points.Count];
                cut.Add(Vector2.Lerp(a, b, 0.25f));
                cut.Add(Vector2.Lerp(a, b, 0.75f));
            }
            points = cut;
        }
        if (Area(points) < 0) points.Reverse();
        return points.ToArray();
    }

    /// <summary>Returns the outline of a star. `y` is the height of its middle.</summary>
    public static Vector2[] Star(int points, float outer, float inner, float y = 0) =>
        Soft(1, Enumerable.Range(0, points * 2).SelectMany(i =>
        {
            float a = i * MathF.PI / points, r = i % 2 == 0 ? outer : inner;
            return new[] { MathF.Sin(a) * r, y + MathF.Cos(a) * r };
        }).ToArray());

    /// <summary>A rectangle whose small round corners differ a little.</summary>
    public static Vector2[] Tile(float halfWidth, float halfHeight, float radius, Random random, float wobble)
    {
        var points = new List<Vector2>();
        for (int quarter = 0; quarter < 4; quarter++)
        {
            float sx = quarter is 0 or 3 ? 1 : -1, sy = quarter is 0 or 1 ? 1 : -1, r = radius * random.Between(0.6f, 1.7f);
            var centre = new Vector2(sx * (halfWidth - r) + random.Wobble(wobble), sy * (halfHeight - r) + random.Wobble(wobble));
            for (int k = 0; k <= 3; k++)
            {
                float a = (quarter * 90 + k * 30) * Sums.Degree;
                points.Add(centre + new Vector2(MathF.Cos(a), MathF.Sin(a)) * r);
            }
        }
        return points.ToArray();
    }

    public static Vector2[] Mirror(Vector2[] outline) => outline.Select(p => new Vector2(-p.X, p.Y)).Reverse().ToArray();

    static float Area(IReadOnlyList<Vector2> outline)
    {
        float area = 0;
        for (int i = 0; i < outline.Count; i++)
        {
            Vector2 a = outline[i], b = outline[(i + 1) % outline.Count];
            area += a.X * b.Y - b.X * a.Y;
        }
        return area;
    }

    static Vector2 Middle(IReadOnlyCollection<Vector2> outline) => outline.Aggregate(Vector2.Zero, (sum, p) => sum + p) / outline.Count;

    // ---- shapes made of outlines

    /// <summary>
    /// Gives an outline thickness along z, with bevelled edges.
    /// A straight line from its middle must reach each of its points inside the outline.
    /// </summary>
    public static Shape Slab(Vector2[] outline, float depth, float bevel)
    {
        int n = outline.Length;
        var middle = Middle(outline);
        var shape = new Shape();

        Vector2 Inside(int i, float by)
        {
            Vector2 before = Vector2.Normalize(outline[i] - outline[(i + n - 1) % n]),
            after = Vector2.Normalize(outline[(i + 1) % n] - outline[i]);
            var inward = new Vector2(-(before.Y + after.Y), before.X + after.X);
            return inward.LengthSquared() < 1e-6f ? outline[i] : outline[i] + Vector2.Normalize(inward) * by;
        }
        void Row(float z, float inset, float toMiddle = 0)
        {
            for (int i = 0; i < n; i++) shape.Add(new Vector3(Vector2.Lerp(Inside(i, inset), middle, toMiddle), z));
        }

        // Rows inside the faces let a slab that is bent later bend everywhere, not only at its rim.
        float half = depth / 2;
        int back = shape.Add(new Vector3(middle, -half));
        for (int k = 1; k < Detail * 2 - 1; k++) Row(-half, bevel, 1 - k / (Detail * 2f - 1));
        Row(-half, bevel);
        if (Detail > 1) Row(-half + bevel * 0.3f, bevel * 0.3f);
        Row(-half + bevel, 0);
        Row(half - bevel, 0);
        if (Detail > 1) Row(half - bevel * 0.3f, bevel * 0.3f);
        Row(half, bevel);
        for (int k = Detail * 2 - 2; k > 0; k--) Row(half, bevel, 1 - k / (Detail * 2f - 1));
        int front = shape.Add(new Vector3(middle, half));

        int rows = (shape.Points.Count - 2) / n, lastRow = 1 + (rows - 1) * n;
        for (int i = 0; i < n; i++)
        {
            int next = (i + 1) % n;
            for (int j = 0; j + 1 < rows; j++) shape.Quad(1 + j * n + i, 1 + j * n + next, 1 + (j + 1) * n + next, 1 + (j + 1) * n + i);
            shape.Triangle(back, 1 + next, 1 + i);
            shape.Triangle(front, lastRow + i, lastRow + next);
        }
        return shape;
    }

    /// <summary>
    /// A patch that lies on another shape as seen from the front, for eyes, mouths and marks. Its colours run from its middle to its edge.
    /// </summary>
    public static Shape Sticker(Shape on, Vector2[] outline, float glow, float lift, params string[] colours)
    {
        int rings = Fineness switch { Fineness.Coarse => 2, Fineness.Normal => 3, _ => 6 };
        int n = outline.Length;
        var middle = Middle(outline);
        if (Fineness == Fineness.Coarse) lift *= 1.5f;      // or the edges of a coarse head would come through
        var front = on.Within(outline.Aggregate(Vector2.Min), outline.Aggregate(Vector2.Max));
        var tones = colours.Select(Sums.Rgb).ToArray();
        var shape = new Shape { Open = true, Line = 0, Gloss = 0 };

        void Add(Vector2 p, float out01)
        {
            float at = out01 * out01 * (tones.Length - 1);
            int tone = Math.Min((int)at, tones.Length - 1);
            var colour = Vector3.Lerp(tones[tone], tones[Math.Min(tone + 1, tones.Length - 1)], at - tone);
            var place = front.Hit(p, out var hit, out var normal) ? hit + normal * lift : new Vector3(p, 0);
            shape.Add(place, new Vector4(colour, glow));
        }

        Add(middle, 0);
        for (int j = 1; j <= rings; j++)
            foreach (var p in outline) Add(Vector2.Lerp(middle, p, j / (float)rings), j / (float)rings);

        for (int i = 0; i < n; i++)
        {
            int next = (i + 1) % n;
            shape.Triangle(0, 1 + i, 1 + next);
            for (int j = 0; j + 1 < rings; j++) shape.Quad(1 + j * n + i, 1 + (j + 1) * n + i, 1 + (j + 1) * n + next, 1 + j * n + next);
        }
        return shape;
    }

    /// <summary>Returns an outline that is wider than the given one on every side. For rims.</summary>
    public static Vector2[] Wider(Vector2[] outline, float by)
    {
        int n = outline.Length;
        return outline.Select((p, i) =>
        {
            Vector2 before = Vector2.Normalize(p - outline[(i + n - 1) % n]), after = Vector2.Normalize(outline[(i + 1) % n] - p);
            var outward = new Vector2(before.Y + after.Y, -(before.X + after.X));
            return outward.LengthSquared() < 1e-6f ? p : p + Vector2.Normalize(outward) * by;
        }).ToArray();
    }
}
