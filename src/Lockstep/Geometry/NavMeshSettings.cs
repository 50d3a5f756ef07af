namespace Gorvash.Lockstep;

/// How a map's nav mesh is made from its static colliders, all of which stop walkers.
public sealed class NavMeshSettings
{
    /// The grain of the mesh. A gap is found for certain when it is this much wider than twice the clearance.
    public FP CellSize = FP.Half;

    /// How far from the colliders paths keep.
    public FP Clearance = FP.Ratio(6, 10);

    /// Ground that can't be reached from near here, even with every region active, is left out.
    public FPVector2 Inside;

    /// At most 64. A region's place in this list is its bit in a region mask.
    public NavMeshRegion[] Regions = [];

    /// The regions that a match starts with: all but those behind gates.
    internal ulong StartingRegions =>
        ~Regions.Index().Where(region => region.Item.Gates.Length > 0).Aggregate(0ul, (mask, region) => mask | 1ul << region.Index);
}

/// Ground that a match can open and close to walkers. Where regions overlap, all of them must be active.
public sealed class NavMeshRegion
{
    public string Name = "";

    /// The names of static colliders that the match switches off when it opens this region. The ground they block belongs to it.
    public string[] Gates = [];

    /// More ground that belongs to it, such as the room behind the gates; none if the shape is left out.
    public Shape2D Shape;
    public FPVector2 Position;
    public FP Rotation;
}
