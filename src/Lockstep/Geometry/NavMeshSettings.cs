namespace Gorvash.Lockstep;

/// <summary>How a map's nav mesh is made from its static colliders, all of which stop walkers.</summary>
public sealed class NavMeshSettings
{
    /// <summary>The grain of the mesh. A gap is found for certain when it is this much wider than twice the clearance.</summary>
    public FP CellSize = FP.Half;

    /// <summary>How far from the colliders paths keep.</summary>
    public FP Clearance = FP.Ratio(6, 10);

    /// <summary>Ground that can't be reached from near here, even with every region active, is left out.</summary>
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

    /// <summary>The names of static colliders that the match switches off when it opens this region. The ground they block belongs to it.</summary>
    public string[] Gates = [];

    /// <summary>More ground that belongs to it, such as the room behind the gates; none if the shape is left out.</summary>
    public Shape2D Shape;
    public FPVector2 Position;
    public FP Rotation;
}
