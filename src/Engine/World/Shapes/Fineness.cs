namespace Gorvash.Engine.World;

/// How finely the shapes of a model are cut.
public enum Fineness
{
    /// For the distance of a match.
    Normal,

    /// A quarter of the triangles, for slow graphics.
    Coarse,

    /// For what is looked at from close by.
    Fine,
}
