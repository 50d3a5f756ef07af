using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>A camera at one moment, in numbers.</summary>
public readonly struct Lens
{
    public readonly Vector3 Eye, Right, Up, Forward;

    /// <summary>How far the edges of the picture lie to the right and above, one unit ahead.</summary>
    public readonly Vector2 Slope;

    public readonly Matrix4x4 ToClip;

    /// <summary>Into the picture from its left, right, lower and upper edge: the x of all four, their y, and their z.</summary>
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
        (_inwardX, _inwardY, _inwardZ) = (inward.X, inward.Y, inward.Z);
    }

    /// <summary>Whether any of an upright box can be in the picture.</summary>
    public bool Sees(Vector3 middle, Vector3 half)
    {
        var way = middle - Eye;
        var depth = _inwardX * way.X + _inwardY * way.Y + _inwardZ * way.Z;
        var reach = Vector4.Abs(_inwardX) * half.X + Vector4.Abs(_inwardY) * half.Y + Vector4.Abs(_inwardZ) * half.Z;
        return Vector4.GreaterThanAll(depth + reach, Vector4.Zero);
    }

    public bool Sees(Vector3 middle, float radius) => Sees(middle, new Vector3(radius));
}
