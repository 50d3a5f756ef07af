namespace Gorvash.Lockstep;

/// <summary>Where a match takes place.</summary>
public sealed class Map : Asset
{
    /// <summary>
    /// Entities that are created before the first tick, in this order. They refer to one another by their
    /// position in it, counted from 1.
    /// </summary>
    public EntityPrototype[] Entities = [];

    public StaticCollider[] StaticColliders = [];

    public NavMeshSettings NavMesh = new();

    readonly Lazy<NavMesh?> _baked;

    public Map() => _baked = new(() => NavMeshBaker.Bake(StaticColliders, NavMesh));

    /// <summary>The nav mesh, or null if the map has none. It is created on first use, and shared by all matches on this map.</summary>
    internal NavMesh? Baked => _baked.Value;

    /// <summary>The region's bit in a region mask; zero if the map has none of this name.</summary>
    public ulong RegionMask(ReadOnlySpan<byte> utf8Name)
    {
        var wanted = AssetId.Of(utf8Name, dynamic: false);
        for (var bit = 0; bit < NavMesh.Regions.Length; bit++)
        {
            if (AssetId.Of(NavMesh.Regions[bit].Name, dynamic: false) == wanted) return 1ul << bit;
        }

        return 0;
    }

    /// <summary>Whether a walker has room there, with these regions active. Ground that is walled in for good doesn't count.</summary>
    public bool HasGroundAt(FPVector2 point, ulong regions) => Baked?.Contains(point, regions) ?? true;
}
