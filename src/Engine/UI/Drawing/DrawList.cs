using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.UI;

/// <summary>
/// The UI of one picture as triangles, in window pixels, y up.
/// They are already clipped, so only a change of texture costs a draw call.
/// </summary>
sealed class DrawList : IDisposable
{
    readonly List<Vertex> _vertices = new(8192);
    readonly List<Batch> _batches = [];
    uint _material;

    public Atlas Atlas { get; } = new();
    public ReadOnlySpan<Vertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    public ReadOnlySpan<Batch> Batches => CollectionsMarshal.AsSpan(_batches);

    /// <summary>Window pixels per unit of the layout.</summary>
    public float Scale { get; private set; }

    /// <summary>Whether new letters and sprites of a screen that is still fading in may be spread over a few pictures.</summary>
    public bool SpreadsPainting { get; set; }

    /// <summary>Whether letters and sprites of the current graphic may be painted in a later picture.</summary>
    public bool CanWait => SpreadsPainting && _alpha < 1;

    /// <summary>Transforms from the current graphic's pixels, as if it were neither scaled nor rotated, to window pixels.</summary>
    Matrix3x2 _transform;
    Box _clip;
    float _alpha;
    bool _onGrid;

    public void Begin(float scale)
    {
        Scale = scale;
        Atlas.Prepare(scale);
        _vertices.Clear();
        _batches.Clear();
    }

    public void BeginGraphic(in Matrix3x2 toWindow, Box clip, float alpha, UIMaterial material)
    {
        _transform = Matrix3x2.CreateScale(1 / Scale) * toWindow;
        _clip = clip;
        _alpha = alpha;
        _onGrid = MathF.Abs(_transform.M11 - 1) + MathF.Abs(_transform.M22 - 1) + MathF.Abs(_transform.M12) < 1e-4f;
        UseMaterial(material);
    }

    public void UseMaterial(UIMaterial material) => _material = new Colour(material.Grey, material.Flash, material.Glow, 0).ToBytes();

    /// <summary>
    /// Converts a point of the current graphic from units to pixels.
    /// If the graphic is neither scaled nor rotated, the point is moved to the nearest corner of a window pixel.
    /// </summary>
    public Vector2 ToPixels(Vector2 units) =>
        _onGrid ? Vector2.Round(units * Scale + _transform.Translation) - _transform.Translation : units * Scale;

    public void UsePage(int page) => Use(new Batch(page, null, _vertices.Count));
    public void UseLive(ILivePicture live) => Use(new Batch(-1, live, _vertices.Count));

    public void Quad(Box pixels, Box uv, Colour colour) => Quad(pixels, uv, colour, colour);

    public void Quad(Box pixels, Box uv, Colour bottom, Colour top)
    {
        if (pixels.IsEmpty) return;
        var (low, high) = (ToVector(bottom), ToVector(top));
        Fan([
            new(pixels.Min, uv.Min, low), new(new(pixels.Max.X, pixels.Min.Y), new(uv.Max.X, uv.Min.Y), low),
            new(pixels.Max, uv.Max, high), new(new(pixels.Min.X, pixels.Max.Y), new(uv.Min.X, uv.Max.Y), high),
        ]);
    }

    public void TurnedQuad(Vector2 centre, Vector2 size, float degrees, Box uv, Colour colour)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var right = new Vector2(cos, sin) * size.X / 2;
        var up = new Vector2(-sin, cos) * size.Y / 2;
        var tint = ToVector(colour);
        Fan([
            new(centre - right - up, uv.Min, tint), new(centre + right - up, new(uv.Max.X, uv.Min.Y), tint),
            new(centre + right + up, uv.Max, tint), new(centre - right + up, new(uv.Min.X, uv.Max.Y), tint),
        ]);
    }

    /// <summary>Draws a convex part of a picture. The corners are shares of the picture's width and height.</summary>
    public void Cutout(Box pixels, Box uv, Colour colour, ReadOnlySpan<Vector2> shares)
    {
        Span<Corner> corners = stackalloc Corner[shares.Length];
        for (var i = 0; i < shares.Length; i++) corners[i] = new Corner(pixels.At(shares[i]), uv.At(shares[i]), ToVector(colour));
        Fan(corners);
    }

    public void Dispose() => Atlas.Dispose();

    void Use(Batch batch)
    {
        if (_batches.Count > 0 && _batches[^1].First == batch.First) _batches.RemoveAt(_batches.Count - 1);
        if (_batches.Count == 0 || _batches[^1] with { First = batch.First } != batch) _batches.Add(batch);
    }

    void Fan(ReadOnlySpan<Corner> shape)
    {
        Span<Corner> corners = stackalloc Corner[shape.Length + 4];
        var (count, inside) = (shape.Length, true);
        for (var i = 0; i < count; i++)
        {
            corners[i] = shape[i] with { At = Vector2.Transform(shape[i].At, _transform) };
            inside &= _clip.Contains(corners[i].At);
        }

        if (!inside)
        {
            Span<Corner> spare = stackalloc Corner[corners.Length];
            for (var axis = 0; axis < 2; axis++)
            {
                count = Cut(corners[..count], spare, axis, _clip.Min[axis], 1);
                count = Cut(spare[..count], corners, axis, _clip.Max[axis], -1);
            }
        }

        if (count < 3) return;
        var (first, previous) = (ToVertex(corners[0]), ToVertex(corners[1]));
        for (var i = 2; i < count; i++)
        {
            _vertices.Add(first);
            _vertices.Add(previous);
            _vertices.Add(previous = ToVertex(corners[i]));
        }
    }

    /// <summary>Clips a shape at a vertical or horizontal line. Returns the number of corners in `kept`.</summary>
    static int Cut(ReadOnlySpan<Corner> shape, Span<Corner> kept, int axis, float line, float side)
    {
        var count = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            var (from, to) = (shape[i], shape[(i + 1) % shape.Length]);
            var (a, b) = ((from.At[axis] - line) * side, (to.At[axis] - line) * side);
            if (a >= 0) kept[count++] = from;
            if (a * b >= 0) continue;
            var t = a / (a - b);
            kept[count++] = new(Vector2.Lerp(from.At, to.At, t), Vector2.Lerp(from.Uv, to.Uv, t), Vector4.Lerp(from.Colour, to.Colour, t));
        }

        return count;
    }

    Vector4 ToVector(Colour colour) => new Vector4(colour.R, colour.G, colour.B, 1) * (colour.A * _alpha);
    Vertex ToVertex(in Corner corner) => new(corner.At, corner.Uv, Colour.From(corner.Colour).ToBytes(), _material);

    /// <summary>The colour is premultiplied.</summary>
    public readonly record struct Vertex(Vector2 At, Vector2 Uv, uint Colour, uint Material);

    /// <summary>The vertices from `First` to the next batch. Their texture is a page of the atlas or a live picture.</summary>
    public readonly record struct Batch(int Page, ILivePicture? Live, int First);

    readonly record struct Corner(Vector2 At, Vector2 Uv, Vector4 Colour);
}
