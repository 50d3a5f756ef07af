using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>A collider that a query met.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct Hit
{
    /// <summary>On the collider's outline.</summary>
    public FPVector2 Point;

    /// <summary>The direction out of the collider, with length 1.</summary>
    public FPVector2 Normal;

    /// <summary>How far the query's shape has to move along the normal to be free; zero for a line.</summary>
    public FP Depth;

    /// <summary>The entity, or `EntityRef.None` for a static collider.</summary>
    public EntityRef Entity;

    /// <summary>The index in `Map.StaticColliders`, or -1 for an entity.</summary>
    public int StaticIndex;

    public bool IsTrigger;

    internal Hit(in Contact contact, EntityRef entity, int staticIndex, bool isTrigger)
    {
        Point = contact.Point;
        Normal = contact.Normal;
        Depth = contact.Depth;
        Entity = entity;
        StaticIndex = staticIndex;
        IsTrigger = isTrigger;
    }

    public readonly bool IsStatic => StaticIndex >= 0;
}

public static class HitSorting
{
    /// <summary>Nearest first; hits at the same distance keep their order.</summary>
    public static void SortByDistance(this Span<Hit> hits, FPVector2 from)
    {
        for (var next = 1; next < hits.Length; next++)
        {
            var hit = hits[next];
            var distance = FPVector2.DistanceSquared(hit.Point, from);
            var place = next;
            for (; place > 0 && FPVector2.DistanceSquared(hits[place - 1].Point, from) > distance; place--) hits[place] = hits[place - 1];
            hits[place] = hit;
        }
    }
}

/// <summary>Which colliders a query reports.</summary>
[Flags]
public enum QueryOptions
{
    Statics = 1,
    Entities = 2,

    /// <summary>Together with `Entities`: also reports entities that are triggers.</summary>
    Triggers = 4,

    Solids = Statics | Entities,
}
