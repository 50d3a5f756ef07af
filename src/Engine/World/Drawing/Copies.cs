using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>How copies are drawn. `Ghost` draws a model again, in front of everything, so that it shows through what hides it.</summary>
enum Finish { Solid, SeeThrough, Ghost }

/// <summary>All instances of one mesh piece in a picture. One call draws them, and one more their outlines.</summary>
sealed class Copies(Mesh.Piece piece, int joints, Finish finish)
{
    Vector4[] _rows = [];

    public Mesh.Piece Piece => piece;
    public Finish Finish => finish;

    /// <summary>Number of vectors for each copy: one for its tint, one for its material, and three for each joint.</summary>
    public int Stride { get; } = 2 + 3 * joints;

    public int Count { get; private set; }
    public bool Outlined { get; private set; }

    public ReadOnlySpan<Vector4> Rows => _rows.AsSpan(0, Count * Stride);

    public void Add(Material material, float outline, ReadOnlySpan<Matrix4x4> placed)
    {
        int at = Count++ * Stride;
        if (at + Stride > _rows.Length) Array.Resize(ref _rows, Count * Stride * 2);

        Outlined |= outline > 0;
        _rows[at++] = material.TintColor.WithAlpha(material.TintColor.A * material.TintAmount).ToVector4();
        _rows[at++] = new Vector4(
            outline, material.Rim, material.Lit ? 1 : 0, finish == Finish.Ghost ? material.Through : material.Opacity);
        foreach (ref readonly var joint in placed)
        {
            var turned = Matrix4x4.Transpose(joint);
            _rows[at++] = turned.X;
            _rows[at++] = turned.Y;
            _rows[at++] = turned.Z;
        }
    }

    public void Clear() => (Count, Outlined) = (0, false);
}
