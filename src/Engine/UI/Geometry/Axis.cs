using System.Numerics;

namespace Gorvash.Engine.UI;

public enum Axis { Horizontal, Vertical }

static class Axes
{
    public static Axis Across(this Axis axis) => axis == Axis.Horizontal ? Axis.Vertical : Axis.Horizontal;
    public static float Along(this Vector2 vector, Axis axis) => axis == Axis.Horizontal ? vector.X : vector.Y;

    public static Vector2 With(this Vector2 vector, Axis axis, float value) =>
        axis == Axis.Horizontal ? vector with { X = value } : vector with { Y = value };
}

public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

static class Alignment
{
    /// <summary>Returns the share of the spare room that stays free to the left of the content, or above it.</summary>
    public static float Before(this Align align, Axis axis) => (axis == Axis.Horizontal ? (int)align % 3 : (int)align / 3) / 2f;
}
