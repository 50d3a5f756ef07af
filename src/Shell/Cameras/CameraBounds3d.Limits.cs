using System.Numerics;

namespace Gorvash.Shell;

/// <summary>The edges past which the camera has gone.</summary>
[Flags]
enum eSide { None = 0, Left = 1, Right = 2, Up = 4, Down = 8 }

partial class CameraBounds3d
{
    const eSide Across = eSide.Left | eSide.Right, Along = eSide.Up | eSide.Down;
    const int WalkSteps = 150, Bisections = 20;

    /// <summary>
    /// The lower left corner of the area that may be seen; `UpperBound` is the upper right one. Unless both are set, there is no limit.
    /// </summary>
    public Node? LowerBound { get; set; }

    public Node? UpperBound { get; set; }

    public bool IsValidPosition(bool testHorizontal, bool testVertical) =>
        IsClear((testHorizontal ? Across : eSide.None) | (testVertical ? Along : eSide.None));

    public void RepositionCamera()
    {
        var sides = RefreshBounds();
        CorrectAcross(sides);
        if (Axis == enumAxis.HORIZONTAL || (sides & Along) == eSide.None) return;

        if (sides.HasFlag(eSide.Down)) IteratePosition(_verticalAxis, Along);
        if (sides.HasFlag(eSide.Up)) IteratePosition(-_verticalAxis, Along);

        // The view widens with the distance, so what fitted at the sides before this move may not fit now.
        CorrectAcross(RefreshBounds());
    }

    public virtual eSide RefreshBounds()
    {
        if (LowerBound is null || UpperBound is null) return eSide.None;

        var lens = CurrentCamera.WindowLens;
        var (toLower, toUpper) = (LowerBound.Position - lens.Eye, UpperBound.Position - lens.Eye);
        return If(eSide.Left, Vector3.Dot(toLower, lens.Forward * lens.Slope.X + lens.Right))
            | If(eSide.Down, Vector3.Dot(toLower, lens.Forward * lens.Slope.Y + lens.Up))
            | If(eSide.Right, Vector3.Dot(toUpper, lens.Forward * lens.Slope.X - lens.Right))
            | If(eSide.Up, Vector3.Dot(toUpper, lens.Forward * lens.Slope.Y - lens.Up));
    }

    protected static eSide If(eSide side, float beyond) => beyond > 0 ? side : eSide.None;

    bool IsClear(eSide tested) => (RefreshBounds() & tested) == eSide.None;

    void CorrectAcross(eSide sides)
    {
        if (Axis == enumAxis.VERTICAL) return;
        if (sides.HasFlag(eSide.Left)) IteratePosition(_horizontalAxis, Across);
        if (sides.HasFlag(eSide.Right)) IteratePosition(-_horizontalAxis, Across);
    }

    /// <summary>Moves the camera inwards in steps of one unit until the view fits, and then back to the edge by bisection.</summary>
    void IteratePosition(Vector3 direction, eSide tested)
    {
        var outside = Node.Position;
        var inside = outside;
        for (var step = 0; step < WalkSteps; step++)
        {
            inside = SetCameraPosition(outside + direction * step);
            if (IsClear(tested)) break;
        }
        if (!IsClear(tested))
        {
            Node.Position = outside;
            return;
        }

        for (var round = 0; round < Bisections; round++)
        {
            var between = SetCameraPosition((inside + outside) / 2);
            if (IsClear(tested)) inside = between;
            else outside = between;
        }
        Node.Position = inside;
    }
}
