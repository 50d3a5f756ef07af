namespace Gorvash.Sim;

/// The shape in which a definitive technique is aimed.
public enum eDefinitiveTechniqueShape
{
    Circle = 0,
    Sector = 1,
    Rectangle = 2,
    OffsetCircle = 3,
}
