namespace Gorvash.Lockstep;

/// <summary>How a map's nav mesh is made from its static colliders, all of which stop walkers.</summary>
public sealed class NavMeshSettings
{
    /// <summary>
    /// The side length of the grid cells from which the mesh is made. A gap between colliders is certain to be found if it is wider
    /// than twice `Clearance` plus this.
    /// </summary>
    public FP CellSize = FP.Half;

    /// <summary>The distance that paths keep from colliders.</summary>
    public FP Clearance = FP.Ratio(6, 10);

    /// <summary>
    /// A point on or near walkable ground. Ground that can't be reached from there, even with every region
    /// active, is left out of the mesh.
    /// </summary>
    public FPVector2 Inside;

    /// <summary>At most 64. A region's place in this list is its bit in a region mask.</summary>
    public NavMeshRegion[] Regions = [];

    /// <summary>The regions that a match starts with: all but those behind gates.</summary>
    internal ulong StartingRegions =>
        ~Regions.Index().Where(region => region.Item.Gates.Length > 0).Aggregate(0ul, (mask, region) => mask | 1ul << region.Index);
}

/// <summary>Ground that a match can open and close to walkers. Where regions overlap, all of them must be active.</summary>
public sealed class NavMeshRegion
{
    public string Name = "";

    /// <summary>
    /// The names of the static colliders that the match switches off when it opens this region. The ground that
    /// they block belongs to the region.
    /// </summary>
    public string[] Gates = [];

    /// <summary>Further ground that belongs to the region, such as the room behind the gates. Optional.</summary>
    public Shape2D Shape;
    public FPVector2 Position;
    public FP Rotation;
}
