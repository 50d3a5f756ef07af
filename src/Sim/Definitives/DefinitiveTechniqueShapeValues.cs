namespace Gorvash.Sim;

/// The ground that an ultimate is about to cover, for whoever aims it.
/// <param name="Reach">A circle's or sector's radius, a rectangle's length, or the farthest that an offset circle goes.</param>
/// <param name="Breadth">A sector's opening in radians, a rectangle's width, or an offset circle's diameter.</param>
/// <param name="Nearest">The nearest that an offset circle comes.</param>
public readonly record struct DefinitiveTechniqueShapeValues(
    eDefinitiveTechniqueShape Shape, FP Reach, FP Breadth = default, FP Nearest = default)
{
    /// A weak aim makes it shorter.
    public bool ReachFollowsAim { get; init; }

    /// A weak aim makes it narrower.
    public bool BreadthFollowsAim { get; init; }
}

public enum eDefinitiveTechniqueShape
{
    Circle = 0,
    Sector = 1,
    Rectangle = 2,
    OffsetCircle = 3,
}
