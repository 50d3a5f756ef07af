using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>Creates the basic shapes that every model is built from. Round ones are in this file, flat ones in Make.Flat.cs.</summary>
public static partial class Make
{
    /// <summary>How finely to cut. Each thread has its own, since models are built side by side.</summary>
    [ThreadStatic] internal static Fineness Fineness;

    static int Detail => Fineness == Fineness.Fine ? 2 : 1;

    /// <summary>
    /// Adapts a number of steps to the current fineness. `steps` is the number for a match.
    /// Coarse shapes keep at least `least`, since a low number is part of the look.
    /// </summary>
    static int Cut(int steps, int least) =>
        Fineness == Fineness.Coarse ? Math.Min(steps, Math.Max(least, steps / 2)) : steps * Detail;

    /// <summary>One step of a turned profile: how far from the axis, how high, in which colour.</summary>
    public readonly record struct Ring(float Radius, float Y, string Colour, float Glow = 0);

    /// <summary>An ellipsoid; a power above 2 makes it boxier, like a soft toy block.</summary>
    public static Shape Ball(float rx, float ry, float rz, int sides = 20, int rings = 12, float power = 2)
    {
        sides = Cut(sides, 6);
        rings = Cut(rings, 4);
        var shape = new Shape();

        float Raised(float x) => MathF.Pow(MathF.Abs(x), power);

        Vector3 At(float longitude, float latitude)
        {
            var (up, outward) = MathF.SinCos(latitude);
            var d = new Vector3(MathF.Sin(longitude) * outward, up, MathF.Cos(longitude) * outward);
            if (power != 2) d /= MathF.Pow(Raised(d.X) + Raised(d.Y) + Raised(d.Z), 1 / power);
            return d * new Vector3(rx, ry, rz);
        }

        int bottom = shape.Add(At(0, -MathF.PI / 2));
        for (int j = 1; j < rings; j++)
            for (int i = 0; i < sides; i++) shape.Add(At(i * MathF.Tau / sides, -MathF.PI / 2 + j * MathF.PI / rings));
        int top = shape.Add(At(0, MathF.PI / 2));

        int Point(int ring, int side) => 1 + (ring - 1) * sides + side % sides;
        for (int i = 0; i < sides; i++)
        {
            shape.Triangle(bottom, Point(1, i + 1), Point(1, i));
            shape.Triangle(top, Point(rings - 1, i), Point(rings - 1, i + 1));
            for (int j = 1; j < rings - 1; j++) shape.Quad(Point(j, i), Point(j, i + 1), Point(j + 1, i + 1), Point(j + 1, i));
        }
        return shape;
    }

    public static Shape Ball(float radius, int sides = 14, int rings = 9) => Ball(radius, radius, radius, sides, rings);

    /// <summary>A profile turned around the y axis; it may go over a rim and down inside again.</summary>
    public static Shape Lathe(int sides, params Ring[] profile)
    {
        sides = Cut(sides, 7);
        var shape = new Shape();
        var steps = Rounded(profile);
        var starts = new List<int>();

        foreach (var (radius, y, paint) in steps)
        {
            starts.Add(shape.Points.Count);
            if (radius < 1e-4f) shape.Add(new Vector3(0, y, 0), paint);
            else for (int i = 0; i < sides; i++) shape.Add(new Vector3(MathF.Sin(i * MathF.Tau / sides) * radius, y,
                MathF.Cos(i * MathF.Tau / sides) * radius), paint);
        }
        for (int j = 0; j + 1 < steps.Count; j++)
        {
            bool lowTip = steps[j].Radius < 1e-4f, highTip = steps[j + 1].Radius < 1e-4f;
            for (int i = 0; i < sides; i++)
            {
                int next = (i + 1) % sides;
                int a = starts[j] + (lowTip ? 0 : i), b = starts[j] + (lowTip ? 0 : next);
                int c = starts[j + 1] + (highTip ? 0 : next), d = starts[j + 1] + (highTip ? 0 : i);
                if (!lowTip) shape.Triangle(a, b, c);
                if (!highTip) shape.Triangle(a, c, d);
            }
        }
        return shape;
    }

    /// <summary>Turns a profile around the y axis. It is given as pairs of radius and height, and has one colour.</summary>
    public static Shape Turned(string colour, int sides, params float[] radiusAndHeight) =>
        Lathe(sides, radiusAndHeight.Chunk(2).Select(p => new Ring(p[0], p[1], colour)).ToArray());

    /// <summary>A thick ring around the y axis, for cuffs, collars and belts.</summary>
    public static Shape Hoop(float radius, float thick, float high, string colour, int sides = 16)
    {
        float r = radius, t = thick, h = high / 2;
        if (Fineness == Fineness.Coarse)
            return Turned(colour, sides, r - t, 0, r + t * 0.6f, -h, r + t * 0.6f, h, r - t, 0).Look(crease: 100);
        return Turned(colour, sides,
            r - t, -h * 0.5f, r, -h, r + t * 0.8f, -h * 0.7f, r + t, 0, r + t * 0.8f, h * 0.7f, r, h, r - t, h * 0.5f, r - t, -h * 0.5f);
    }

    /// <summary>Returns the steps of a profile. At `Fineness.Fine`, gentle bends become curves, and sharp corners stay.</summary>
    static List<(float Radius, float Y, Vector4 Paint)> Rounded(Ring[] profile)
    {
        var at = profile.Select(r => new Vector2(r.Radius, r.Y)).ToArray();
        var paint = profile.Select(r => new Vector4(Sums.Rgb(r.Colour), r.Glow)).ToArray();
        int last = profile.Length - 1;

        Vector2 Slope(int i, int segment)
        {
            Vector2 own = at[segment + 1] - at[segment];
            if (i == 0 || i == last) return profile[i].Radius < 1e-4f && MathF.Abs(own.X) > MathF.Abs(own.Y) ? new Vector2(own.X, 0) : own;
            Vector2 before = at[i] - at[i - 1], after = at[i + 1] - at[i];
            bool corner = Vector2.Dot(Vector2.Normalize(before), Vector2.Normalize(after)) < 0.68f;
            return corner ? own : Vector2.Normalize(before + after) * own.Length();
        }

        var steps = new List<(float, float, Vector4)>();
        for (int i = 0; i < last; i++)
            for (int k = 0; k < Detail; k++)
            {
                float t = k / (float)Detail, u = 1 - t;
                var p = at[i] * (u * u * (1 + 2 * t)) + at[i + 1] * (t * t * (3 - 2 * t)) + Slope(i, i) * (t * u * u) - Slope(i + 1, i)
                    * (t * t * u);
                steps.Add((MathF.Max(0, p.X), p.Y, Vector4.Lerp(paint[i], paint[i + 1], t)));
            }
        steps.Add((at[last].X, at[last].Y, paint[last]));
        return steps;
    }

    /// <summary>A smooth pipe through points, round at both ends.</summary>
    public static Shape Tube(int sides, int steps, params (float X, float Y, float Z, float Radius)[] keys)
    {
        sides = Cut(sides, 4);
        steps = Cut(steps, 1);
        bool round = Fineness != Fineness.Coarse;
        var path = Through(steps, keys.Select(k => new Vector4(k.X, k.Y, k.Z, k.Radius)).ToArray());
        var shape = new Shape();
        var rows = new List<int>();
        Vector3 side = default;

        void Row(Vector3 centre, Vector3 along, float radius)
        {
            rows.Add(shape.Points.Count);
            var other = Vector3.Normalize(Vector3.Cross(along, side));
            for (int i = 0; i < sides; i++)
            {
                float a = i * MathF.Tau / sides;
                shape.Add(centre + (side * MathF.Cos(a) + other * MathF.Sin(a)) * radius);
            }
        }

        int last = path.Count - 1, start = -1, end = -1;
        for (int i = 0; i <= last; i++)
        {
            var along = Vector3.Normalize(Place(path[Math.Min(i + 1, last)]) - Place(path[Math.Max(i - 1, 0)]));
            if (i == 0) side = MathF.Abs(along.Y) > 0.9f ? Vector3.UnitX : Vector3.Cross(along, Vector3.UnitY);
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));

            var centre = Place(path[i]);
            float r = MathF.Max(path[i].W, 0.002f);
            if (i == 0)
            {
                start = shape.Add(centre - along * r);
                if (round) Row(centre - along * r * 0.85f, along, r * 0.53f);
                if (round) Row(centre - along * r * 0.5f, along, r * 0.87f);
            }
            Row(centre, along, r);
            if (i == last)
            {
                if (round) Row(centre + along * r * 0.5f, along, r * 0.87f);
                if (round) Row(centre + along * r * 0.85f, along, r * 0.53f);
                end = shape.Add(centre + along * r);
            }
        }
        for (int i = 0; i < sides; i++)
        {
            int next = (i + 1) % sides;
            for (int j = 0; j + 1 < rows.Count; j++) shape.Quad(rows[j] + i, rows[j] + next, rows[j + 1] + next, rows[j + 1] + i);
            shape.Triangle(start, rows[0] + next, rows[0] + i);
            shape.Triangle(end, rows[^1] + i, rows[^1] + next);
        }
        return shape;
    }

    /// <summary>A soft curve that passes through every key.</summary>
    static List<Vector4> Through(int steps, Vector4[] keys)
    {
        Vector4 Key(int i) => i < 0 ? keys[0] * 2 - keys[1] : i >= keys.Length ? keys[^1] * 2 - keys[^2] : keys[i];

        var path = new List<Vector4>();
        for (int i = 0; i + 1 < keys.Length; i++)
            for (int k = 0; k < steps; k++)
            {
                Vector4 a = Key(i - 1), b = Key(i), c = Key(i + 1), d = Key(i + 2);
                float t = k / (float)steps;
                path.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        path.Add(keys[^1]);
        return path;
    }

    static Vector3 Place(Vector4 v) => new(v.X, v.Y, v.Z);

    /// <summary>A box with round edges, centred.</summary>
    public static Shape Box(float width, float height, float depth, float radius = 0.05f, int steps = 2)
    {
        steps = Cut(steps, 1);
        radius = MathF.Min(radius, MathF.Min(width, MathF.Min(height, depth)) / 2);
        var inner = new Vector3(width / 2 - radius, height / 2 - radius, depth / 2 - radius);
        int corner = steps + 1, around = 4 * corner, rows = 2 * corner;
        var shape = new Shape();

        for (int j = 0; j < rows; j++)
        {
            bool upper = j >= corner;
            float latitude = ((upper ? 0 : -90) + j % corner * 90f / steps) * Sums.Degree;
            for (int i = 0; i < around; i++)
            {
                int quarter = i / corner;
                float longitude = (quarter * 90 + i % corner * 90f / steps) * Sums.Degree;
                var middle = inner * new Vector3(quarter is 0 or 3 ? 1 : -1, upper ? 1 : -1, quarter is 0 or 1 ? 1 : -1);
                var round = new Vector3(MathF.Cos(longitude) * MathF.Cos(latitude), MathF.Sin(latitude),
                    MathF.Sin(longitude) * MathF.Cos(latitude));
                shape.Add(middle + round * radius);
            }
        }
        for (int j = 0; j + 1 < rows; j++)
            for (int i = 0; i < around; i++)
            {
                int next = (i + 1) % around;
                shape.Quad(j * around + i, j * around + next, (j + 1) * around + next, (j + 1) * around + i);
            }
        int top = (rows - 1) * around;
        shape.Quad(3 * corner, 2 * corner, corner, 0);
        shape.Quad(top, top + corner, top + 2 * corner, top + 3 * corner);
        return shape;
    }

    /// <summary>A pointed flame or leaf that stands on the origin.</summary>
    public static Shape Flame(float radius, float height, string low, string high, float lowGlow = 1, float highGlow = 1, int sides = 8) =>
        Turned(low, sides, 0, 0, 0.62f, 0.06f, 0.95f, 0.2f, 1f, 0.32f, 0.82f, 0.5f, 0.5f, 0.7f, 0.2f, 0.88f, 0, 1)
            .Scale(radius, height, radius)
            .Fade(low, high, 0, height, lowGlow, highGlow)
            .Sway(p => p.Y * p.Y / height * 0.1f);
}
