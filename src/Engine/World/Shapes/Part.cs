using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.World;

/// <summary>A shape placed in a model: its corners with their normals, and the volume with which it shades other parts.</summary>
sealed class Part
{
    /// <summary>One of the spheres that approximate a part's volume, for shading its neighbours.</summary>
    public readonly record struct Bulk(int Part, Vector3 At, float Radius);

    /// <summary>How far a bulk shades other parts, in multiples of its radius. Beyond that, the shade is too weak to matter.</summary>
    const float BulkReach = 5;

    readonly Vector3[] _places;
    readonly int _number;
    readonly bool _castsShade;

    public Part(Shape shape, Matrix4x4 frame, int number, int joint, int parent, Vector3? seenFrom)
    {
        shape.FaceOutward();
        _number = number;
        _places = new Vector3[shape.Points.Count];
        for (int i = 0; i < _places.Length; i++)
        {
            _places[i] = Vector3.Transform(shape.Points[i], frame);
            (Low, High) = (Vector3.Min(Low, _places[i]), Vector3.Max(High, _places[i]));
        }
        Outlined = shape.Line > 0;
        _castsShade = Outlined && shape.Paints.Average(paint => paint.W) < 0.5f;
        Smooth(shape, new Mesh.Corner
        {
            Line = Signed(shape.Line),
            Gloss = Sums.Byte(shape.Gloss),
            Part = (byte)(Outlined ? 1 + number % 250 : 0),
            Joint = (byte)joint,
            Parent = (byte)parent,
        }, seenFrom);
        if (Corners.Count > ushort.MaxValue)
            throw new ArgumentException($"A shape of {Corners.Count} corners is too large to draw. Cut it into several.", nameof(shape));
    }

    public List<Mesh.Corner> Corners { get; } = [];
    public List<int> Indices { get; } = [];
    public bool Outlined { get; }
    public Vector3 Low { get; } = new(float.MaxValue);
    public Vector3 High { get; } = new(float.MinValue);

    /// <summary>Makes the corners. Faces that meet gently share one, with their mean normal; at a crease each side has its own.</summary>
    void Smooth(Shape shape, Mesh.Corner common, Vector3? seenFrom)
    {
        var points = CollectionsMarshal.AsSpan(shape.Corners);
        int[] twin = Weld(), lastAt = new int[_places.Length], earlier = new int[points.Length];
        Vector3[] slant = new Vector3[points.Length / 3], facing = new Vector3[slant.Length];
        Array.Fill(lastAt, -1);
        for (int i = 0; i < points.Length; i++)
        {
            int face = i / 3;
            if (i % 3 == 0)
            {
                slant[face] = Vector3.Cross(_places[points[i + 1]] - _places[points[i]], _places[points[i + 2]] - _places[points[i]]);
                facing[face] = slant[face].LengthSquared() < 1e-16f ? default : Vector3.Normalize(slant[face]);
            }
            if (facing[face] != default) (earlier[i], lastAt[twin[points[i]]]) = (lastAt[twin[points[i]]], i);
        }

        float sharpest = MathF.Cos(shape.Crease * Sums.Degree);
        var made = new Dictionary<long, int>(_places.Length);

        // Goes backwards, which reverses the triangles:
        // z points away from the viewer, so the outside of a face is seen the other way round.
        for (int i = points.Length - 1; i >= 0; i--)
        {
            var own = facing[i / 3];
            if (own == default || (seenFrom is { } eye && Vector3.Dot(own, eye) < 0)) continue;

            int point = points[i];
            Vector3 normal = default, outward = default;
            for (int other = lastAt[twin[point]]; other >= 0; other = earlier[other])
            {
                outward += facing[other / 3];
                if (Vector3.Dot(own, facing[other / 3]) >= sharpest) normal += slant[other / 3];
            }
            var corner = common;
            (corner.NormalX, corner.NormalY, corner.NormalZ) = Signed(normal, own);
            long key = (long)point << 24 | (long)(byte)corner.NormalX << 16 | (long)(byte)corner.NormalY << 8 | (byte)corner.NormalZ;
            if (made.TryAdd(key, Corners.Count))
            {
                (corner.OutwardX, corner.OutwardY, corner.OutwardZ) = Signed(outward, own);
                Corners.Add(Painted(corner, shape, point));
            }
            Indices.Add(made[key]);
        }
    }

    Mesh.Corner Painted(Mesh.Corner corner, Shape shape, int point)
    {
        var paint = shape.Paints[point];
        return corner with
        {
            Place = _places[point],
            Red = Sums.Byte(paint.X),
            Green = Sums.Byte(paint.Y),
            Blue = Sums.Byte(paint.Z),
            Glow = Sums.Byte(paint.W),
            Sway = Signed(shape.Sways[point] / Mesh.Corner.FullSway),
            Slack = Sums.Byte(1 - shape.Bends[point]),
        };
    }

    /// <summary>Returns for each point the index of the first point at the same place.</summary>
    int[] Weld()
    {
        var seen = new Dictionary<long, int>(_places.Length);
        var twin = new int[_places.Length];
        for (int i = 0; i < _places.Length; i++)
        {
            var p = Vector3.Round((_places[i] - Low) * 4000);
            long key = ((long)p.X * 1_000_003 + (long)p.Y) * 1_000_003 + (long)p.Z;
            if (!seen.TryGetValue(key, out twin[i])) seen[key] = twin[i] = i;
        }
        return twin;
    }

    /// <summary>Cuts the part into pieces about as long as they are wide and puts a ball into each.</summary>
    public IEnumerable<Bulk> Bulks()
    {
        if (!_castsShade) yield break;

        var size = High - Low;
        int longest = size.X > size.Y && size.X > size.Z ? 0
            : size.Y > size.Z ? 1
            : 2;
        float width = (size.X + size.Y + size.Z - size[longest]) / 2;
        int pieces = Math.Clamp((int)MathF.Round(size[longest] / MathF.Max(width, 0.01f)), 1, 6);

        foreach (var piece in _places.GroupBy(p => Math.Min((int)((p[longest] - Low[longest]) / size[longest] * pieces), pieces - 1)))
        {
            Vector3 from = piece.Aggregate(Vector3.Min), half = (piece.Aggregate(Vector3.Max) - from) / 2;
            float radius = MathF.Cbrt(half.X * half.Y * half.Z);
            if (radius >= 0.01f) yield return new Bulk(_number, from + half, radius);
        }
    }

    /// <summary>Works out how much of the sky each corner sees past the other parts.</summary>
    public void Shade(Bulk[] bulks)
    {
        var near = Array.FindAll(bulks, bulk =>
            bulk.Part != _number && Vector3.Distance(bulk.At, Vector3.Clamp(bulk.At, Low, High)) < bulk.Radius * BulkReach);

        foreach (ref var corner in CollectionsMarshal.AsSpan(Corners))
        {
            var normal = new Vector3(corner.NormalX, corner.NormalY, corner.NormalZ) / 127;
            float open = 1;
            foreach (var bulk in near)
            {
                var way = (bulk.At - corner.Place) / bulk.Radius;
                float farSquared = way.LengthSquared();
                if (farSquared > BulkReach * BulkReach) continue;

                float above = Math.Clamp(0.5f * (Vector3.Dot(normal, way) + 1), 0, 1);
                open *= 1 - above * MathF.Sqrt(above) / MathF.Max(farSquared, 1);
            }
            corner.Openness = Sums.Byte(0.2f + 0.8f * open);
        }
    }

    static sbyte Signed(float share) => (sbyte)MathF.Round(Math.Clamp(share, -1, 1) * 127);

    static (sbyte, sbyte, sbyte) Signed(Vector3 direction, Vector3 otherwise)
    {
        var unit = direction.LengthSquared() < 1e-18f ? otherwise : Vector3.Normalize(direction);
        return (Signed(unit.X), Signed(unit.Y), Signed(unit.Z));
    }
}
