using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>The position, axes and projection of a camera at one moment.</summary>
public readonly struct Lens
{
    public readonly Vector3 Eye, Right, Up, Forward;

    /// <summary>Half the width and half the height of what is visible at a distance of one unit.</summary>
    public readonly Vector2 Slope;

    public readonly Matrix4x4 ToClip;

    /// <summary>
    /// Inward normals of the planes at the left, right, lower and upper edge of the picture: the x of all four, their y, and their z.
    /// </summary>
    readonly Vector4 _inwardX, _inwardY, _inwardZ;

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

        var inward = Matrix4x4.Transpose(Matrix4x4.Create(
            new Vector4(Forward * slope.X + Right, 0), new Vector4(Forward * slope.X - Right, 0),
            new Vector4(Forward * slope.Y + Up, 0), new Vector4(Forward * slope.Y - Up, 0)));
        _inwardX = inward.X;
        _inwardY = inward.Y;
        _inwardZ = inward.Z;
    }

    /// <summary>Returns whether any part of an axis-aligned box may be visible. `half` is half its size.</summary>
    public bool Sees(Vector3 middle, Vector3 half)
    {
        var way = middle - Eye;
        var depth = _inwardX * way.X + _inwardY * way.Y + _inwardZ * way.Z;
        var reach = Vector4.Abs(_inwardX) * half.X + Vector4.Abs(_inwardY) * half.Y + Vector4.Abs(_inwardZ) * half.Z;
        return Vector4.GreaterThanAll(depth + reach, Vector4.Zero);
    }

    public bool Sees(Vector3 middle, float radius) => Sees(middle, new Vector3(radius));
}
