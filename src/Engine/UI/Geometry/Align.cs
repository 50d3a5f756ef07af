namespace Gorvash.Engine.UI;

public enum Align { TopLeft, Top, TopRight, Left, Centre, Right, BottomLeft, Bottom, BottomRight }

static class Alignment
{
    /// The share of the spare room that goes to the left, or above.
    public static float Before(this Align align, Axis axis) => (axis == Axis.Horizontal ? (int)align % 3 : (int)align / 3) / 2f;
}
