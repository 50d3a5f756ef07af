using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>Small calculations for shapes and effects.</summary>
public static class Sums
{
    public const float Degree = MathF.PI / 180;

    /// <summary>-1 for left and 1 for right, to build both sides in one loop.</summary>
    public static readonly int[] Sides = [-1, 1];

    /// <summary>Returns 0 below `a`, 1 above `b`, and a smooth transition in between.</summary>
    public static float Smooth(float a, float b, float x)
    {
        float t = Math.Clamp((x - a) / (b - a), 0, 1);
        return t * t * (3 - 2 * t);
    }

    public static Vector3 Rgb(string hex) => Colour.Hex(hex).ToVector4().AsVector3();

    public static byte Byte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);

    /// <summary>Returns a rotation, given in degrees: about x first, then z, then y.</summary>
    public static Matrix4x4 Turn(Vector3 degrees) =>
        Matrix4x4.CreateRotationX(degrees.X * Degree)
        * Matrix4x4.CreateRotationZ(degrees.Z * Degree)
        * Matrix4x4.CreateRotationY(degrees.Y * Degree);

    /// <summary>Turns +y towards a direction.</summary>
    public static Matrix4x4 Towards(Vector3 up)
    {
        up = Vector3.Normalize(up);
        var side = MathF.Abs(up.Y) > 0.98f ? Vector3.UnitX : Vector3.Normalize(Vector3.Cross(up, Vector3.UnitY));
        side = Vector3.Normalize(side - up * Vector3.Dot(side, up));
        var front = Vector3.Cross(side, up);

        return new Matrix4x4(
            side.X, side.Y, side.Z, 0,
            up.X, up.Y, up.Z, 0,
            front.X, front.Y, front.Z, 0,
            0, 0, 0, 1);
    }

    public static float Between(this Random random, float low, float high) => low + (high - low) * (float)random.NextDouble();

    public static Vector2 Within(this Random random, Vector2 low, Vector2 high) =>
        new(random.Between(low.X, high.X), random.Between(low.Y, high.Y));

    /// <summary>Returns a random number around 0, at most half of `width` away from it.</summary>
    public static float Wobble(this Random random, float width) => (float)(random.NextDouble() - 0.5) * width;

    /// <summary>Returns smooth noise from 0 to 1. The same place and seed give the same value on every machine.</summary>
    public static float Noise(float x, float y, int seed = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * (3 - 2 * fx);
        fy = fy * fy * (3 - 2 * fy);

        return float.Lerp(
            float.Lerp(Grain(ix, iy, seed), Grain(ix + 1, iy, seed), fx),
            float.Lerp(Grain(ix, iy + 1, seed), Grain(ix + 1, iy + 1, seed), fx), fy);
    }

    /// <summary>Returns smooth noise from 0 to 1 with finer noise on top.</summary>
    public static float Clouds(float x, float y, int seed = 0) =>
        Noise(x, y, seed) * 0.6f + Noise(x * 2.1f, y * 2.1f, seed + 7) * 0.28f + Noise(x * 4.3f, y * 4.3f, seed + 13) * 0.12f;

    static float Grain(int x, int y, int seed)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 362437);
        h = (h ^ (h >> 13)) * 1274126177;
        h ^= h >> 16;
        return (h & 0xffffff) / 16777216f;
    }
}
