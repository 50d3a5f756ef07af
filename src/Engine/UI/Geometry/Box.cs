using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>An upright rectangle, from its lower left to its upper right corner.</summary>
public readonly record struct Box(Vector2 Min, Vector2 Max)
{
    public static readonly Box Everywhere = new(new Vector2(float.MinValue), new Vector2(float.MaxValue));

    public Box(float left, float bottom, float right, float top) : this(new Vector2(left, bottom), new Vector2(right, top)) { }

    public Vector2 Size => Max - Min;
    public Vector2 Centre => (Min + Max) / 2;
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    public static Box Around(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    /// <summary>Returns the point at a share of the box's width and height: (0, 0) is `Min` and (1, 1) is `Max`.</summary>
    public Vector2 At(Vector2 share) => Min + Size * share;

    public bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;
    public bool Contains(Box other) => Contains(other.Min) && Contains(other.Max);
    public Box Intersect(Box other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));
    public Box Grown(Vector2 by) => new(Min - by, Max + by);
    public Box Moved(Vector2 by) => new(Min + by, Max + by);

    /// <summary>The smallest upright box that holds this one after the transform.</summary>
    public Box Transformed(in Matrix3x2 transform)
    {
        var size = Size;
        var across = Vector2.Abs(new Vector2(transform.M11, transform.M12) * size.X);
        var up = Vector2.Abs(new Vector2(transform.M21, transform.M22) * size.Y);
        return Around(Vector2.Transform(Centre, transform), across + up);
    }
}
