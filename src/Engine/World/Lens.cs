using System.Numerics;

namespace Gorvash.Engine.World;

/// A camera at one moment, in numbers.
public readonly struct Lens
{
    public readonly Vector3 Eye, Right, Up, Forward;

    /// How far the edges of the picture lie to the right and above, one unit ahead.
    public readonly Vector2 Slope;

    public readonly Matrix4x4 ToClip;

    public Lens(Vector3 eye, Quaternion rotation, Vector2 slope, float near, float far)
    {
        var axes = Matrix4x4.CreateFromQuaternion(rotation);
        Eye = eye;
        Slope = slope;
        Right = axes.X.AsVector3();
        Up = axes.Y.AsVector3();
        Forward = axes.Z.AsVector3();
        ToClip = Matrix4x4.CreateTranslation(-eye) * Matrix4x4.Transpose(axes) * new Matrix4x4(
            1 / slope.X, 0, 0, 0,
            0, 1 / slope.Y, 0, 0,
            0, 0, (far + near) / (far - near), 1,
            0, 0, -2 * far * near / (far - near), 0);
    }

    /// Whether any of an upright box can be in the picture.
    public bool Sees(Vector3 middle, Vector3 half)
    {
        var way = middle - Eye;
        return Inside(Forward * Slope.X - Right) && Inside(Forward * Slope.X + Right)
            && Inside(Forward * Slope.Y - Up) && Inside(Forward * Slope.Y + Up);

        bool Inside(Vector3 inward) => Vector3.Dot(way, inward) + Vector3.Dot(half, Vector3.Abs(inward)) > 0;
    }

    public bool Sees(Vector3 middle, float radius) => Sees(middle, new Vector3(radius));
}
