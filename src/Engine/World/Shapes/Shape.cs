using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>An editable surface: move it, bend it, paint it, then add it to a model.</summary>
public sealed class Shape
{
    public List<Vector3> Points { get; private init; } = [];
    public readonly List<int> Corners = [];

    /// <summary>Red, green and blue as seen on screen, then how much it glows.</summary>
    public readonly List<Vector4> Paints = [];

    /// <summary>Edges sharper than this many degrees stay hard.</summary>
    public float Crease = 48;

    /// <summary>How strong its outline is; 0 for patches that lie on something else.</summary>
    public float Line = 1;

    public float Gloss = 0.25f;

    /// <summary>An open surface keeps the side it was given; a closed one always faces outward.</summary>
    public bool Open;

    internal readonly List<float> Sways = [], Bends = [];

    public int Add(Vector3 point, Vector4 paint = default)
    {
        Points.Add(point);
        Paints.Add(paint);
        Sways.Add(0);
        Bends.Add(1);
        return Points.Count - 1;
    }

    public void Triangle(int a, int b, int c) => Corners.AddRange([a, b, c]);

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>Adds the points and colours of another shape. Both are then one part, with no ink between them.</summary>
    public Shape Join(Shape other)
    {
        int first = Points.Count;
        Corners.AddRange(other.Corners.Select(corner => first + corner));
        Points.AddRange(other.Points);
        Paints.AddRange(other.Paints);
        Sways.AddRange(other.Sways);
        Bends.AddRange(other.Bends);
        return this;
    }

    // ---- form

    public Shape Each(Func<Vector3, Vector3> change)
    {
        for (int i = 0; i < Points.Count; i++) Points[i] = change(Points[i]);
        return this;
    }

    public Shape Move(float x, float y, float z) => Move(new Vector3(x, y, z));
    public Shape Move(Vector3 way) => Each(p => p + way);
    public Shape Scale(float x, float y, float z) => Each(p => p * new Vector3(x, y, z));
    public Shape Scale(float size) => Each(p => p * size);

    public Shape Turn(float x, float y = 0, float z = 0)
    {
        var turn = Sums.Turn(new Vector3(x, y, z));
        return Each(p => Vector3.Transform(p, turn));
    }

    /// <summary>Turns +y towards a direction.</summary>
    public Shape Aim(Vector3 direction)
    {
        var turn = Sums.Towards(direction);
        return Each(p => Vector3.Transform(p, turn));
    }

    // ---- looks

    public Shape Paint(string colour, float glow = 0) => Paint(Sums.Rgb(colour), glow);
    public Shape Paint(Vector3 colour, float glow = 0) => Paint(_ => new Vector4(colour, glow));

    public Shape Paint(Func<Vector3, Vector4> colour)
    {
        for (int i = 0; i < Paints.Count; i++) Paints[i] = colour(Points[i]);
        return this;
    }

    /// <summary>Paints a vertical gradient: `low` at the height `from`, and `high` at the height `to`.</summary>
    public Shape Fade(string low, string high, float from, float to, float lowGlow = 0, float highGlow = 0)
    {
        Vector4 a = new(Sums.Rgb(low), lowGlow), b = new(Sums.Rgb(high), highGlow);
        return Paint(p => Vector4.Lerp(a, b, Sums.Smooth(from, to, p.Y)));
    }

    public Shape Look(float line = 1, float gloss = 0.25f, float crease = 48)
    {
        Line = line;
        Gloss = gloss;
        Crease = crease;
        return this;
    }

    /// <summary>
    /// Makes the shape sway in the wind. `reach` returns for a point's current position how far it moves, in units.
    /// Glowing points flicker; others wave slowly.
    /// </summary>
    public Shape Sway(Func<Vector3, float> reach)
    {
        for (int i = 0; i < Sways.Count; i++) Sways[i] = reach(Points[i]);
        return this;
    }

    /// <summary>
    /// Makes the shape bend between two joints. `share` returns for a point's current position how much it follows the joint that the shape
    /// is added to. For the rest, it follows that joint's parent.
    /// </summary>
    public Shape Bend(Func<Vector3, float> share)
    {
        for (int i = 0; i < Bends.Count; i++) Bends[i] = share(Points[i]);
        return this;
    }

    // ---- questions

    internal void FaceOutward()
    {
        if (Open) return;

        var middle = Points.Aggregate(Vector3.Zero, (sum, p) => sum + p) / Points.Count;
        double volume = 0;
        for (int i = 0; i < Corners.Count; i += 3)
        {
            Vector3 a = Points[Corners[i]] - middle, b = Points[Corners[i + 1]] - middle, c = Points[Corners[i + 2]] - middle;
            volume += Vector3.Dot(a, Vector3.Cross(b, c));
        }
        if (volume >= 0) return;

        for (int i = 0; i < Corners.Count; i += 3) (Corners[i + 1], Corners[i + 2]) = (Corners[i + 2], Corners[i + 1]);
    }

    /// <summary>Returns the triangles that overlap a rectangle in the front view. The result shares this shape's list of points.</summary>
    internal Shape Within(Vector2 low, Vector2 high)
    {
        var part = new Shape { Points = Points };
        for (int i = 0; i < Corners.Count; i += 3)
        {
            Vector3 a = Points[Corners[i]], b = Points[Corners[i + 1]], c = Points[Corners[i + 2]];
            Vector3 least = Vector3.Min(a, Vector3.Min(b, c)), most = Vector3.Max(a, Vector3.Max(b, c));
            if (most.X >= low.X && least.X <= high.X && most.Y >= low.Y && least.Y <= high.Y)
                part.Triangle(Corners[i], Corners[i + 1], Corners[i + 2]);
        }
        return part;
    }

    /// <summary>
    /// Finds the foremost point of the surface at a spot of the front view, and its normal.
    /// Used to put faces on heads. Returns false if there is none.
    /// </summary>
    internal bool Hit(Vector2 spot, out Vector3 point, out Vector3 normal)
    {
        point = new Vector3(spot, float.MinValue);
        normal = default;

        for (int i = 0; i < Corners.Count; i += 3)
        {
            Vector3 a = Points[Corners[i]], ab = Points[Corners[i + 1]] - a, ac = Points[Corners[i + 2]] - a;
            float area = ab.X * ac.Y - ab.Y * ac.X, x = spot.X - a.X, y = spot.Y - a.Y;
            if (MathF.Abs(area) < 1e-9f) continue;

            float u = (x * ac.Y - y * ac.X) / area, v = (ab.X * y - ab.Y * x) / area, z = a.Z + ab.Z * u + ac.Z * v;
            if (u < -1e-4f || v < -1e-4f || u + v > 1.0001f || z <= point.Z) continue;

            point.Z = z;
            normal = Vector3.Normalize(Vector3.Cross(ab, ac)) * MathF.Sign(area);
        }
        return normal != default;
    }
}
