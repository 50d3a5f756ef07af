using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>
/// Finds paths on a match's nav mesh.
///
/// Many walkers go to few places. So it searches from the goal outwards, and keeps the result for every area. The result depends
/// only on the goal and the active regions, so a path is the same whether it had to be searched or was known already.
/// </summary>
internal sealed class PathSearch(NavMesh mesh)
{
    const short NoWay = -1;

    readonly NavArea[] _areas = mesh.Areas;

    /// <summary>For each goal area, the index of the portal through which a path to the goal leaves each area.</summary>
    readonly short[] _exits = new short[mesh.Areas.Length * mesh.Areas.Length];
    readonly ulong?[] _searchedWith = new ulong?[mesh.Areas.Length];

    readonly PriorityQueue<int, long> _frontier = new(mesh.Areas.Sum(area => area.Portals.Count) + 1);
    readonly FP[] _distances = new FP[mesh.Areas.Length];
    readonly NavPortal[] _portals = new NavPortal[mesh.Areas.Length];
    readonly FPVector2[] _points = new FPVector2[mesh.Areas.Length + 1];

    /// <summary>Null on a map without a nav mesh.</summary>
    public static PathSearch? Of(Frame frame) =>
        frame.NavMesh is null ? null : frame.Context.Cache(static context => new PathSearch(context.Map.Baked!));

    /// <summary>
    /// Returns the corners of the path to a goal. If the goal can't be reached, the path leads to the nearest place that can. Empty
    /// if no ground is active. The result is valid until the next search.
    /// </summary>
    public ReadOnlySpan<FPVector2> Find(FPVector2 from, FPVector2 to, ulong regions)
    {
        var start = mesh.AreaNear(from, regions);
        if (start < 0) return [];

        var goal = mesh.AreaNear(to, regions);
        from = _areas[start].Clamp(from);
        if (mesh.IsClear(from, _points[0] = _areas[goal].Clamp(to), regions)) return _points.AsSpan(0, 1);

        if (goal != start && ExitsTowards(goal, regions)[start] == NoWay) goal = NearestReachable(start, to, regions);

        var exits = ExitsTowards(goal, regions);
        var count = 0;
        for (var area = start; area != goal; area = _portals[count++].To) _portals[count] = _areas[area].Portals[exits[area]];

        _points[count] = _areas[goal].Clamp(to);
        Tighten(from, count);
        return KeepCorners(from, _points.AsSpan(0, count + 1), regions);
    }

    ReadOnlySpan<short> ExitsTowards(int goal, ulong regions)
    {
        var exits = _exits.AsSpan(goal * _areas.Length, _areas.Length);
        if (_searchedWith[goal] == regions) return exits;

        _searchedWith[goal] = regions;
        exits.Fill(NoWay);
        Array.Fill(_distances, FP.MaxValue);
        _distances[goal] = 0;
        _frontier.Enqueue(goal, Rank(goal));
        while (_frontier.TryDequeue(out var area, out var rank))
        {
            if (rank != Rank(area)) continue;

            foreach (ref readonly var portal in CollectionsMarshal.AsSpan(_areas[area].Portals))
            {
                var distance = _distances[area] + portal.Length;
                if (distance >= _distances[portal.To] || !_areas[portal.To].IsActive(regions)) continue;

                _distances[portal.To] = distance;
                exits[portal.To] = portal.Back;
                _frontier.Enqueue(portal.To, Rank(portal.To));
            }
        }

        return exits;
    }

    /// <summary>
    /// Returns an area's priority in the queue. No two areas have the same one, so results never depend on the
    /// queue's order of equal elements.
    /// </summary>
    long Rank(int area) => _distances[area].Raw * _areas.Length + area;

    int NearestReachable(int start, FPVector2 point, ulong regions)
    {
        var exits = ExitsTowards(start, regions);
        var (nearest, least) = (start, FP.MaxValue);
        for (var area = 0; area < _areas.Length; area++)
        {
            var distance = FPVector2.DistanceSquared(_areas[area].Clamp(point), point);
            if (distance < least && (area == start || exits[area] != NoWay)) (nearest, least) = (area, distance);
        }

        return nearest;
    }

    /// <summary>
    /// Shortens the path: moves the points where it crosses portals, first from the goal back to the start, and
    /// then from the start to the goal.
    /// </summary>
    void Tighten(FPVector2 from, int count)
    {
        for (var i = count - 1; i >= 0; i--) _points[i] = _portals[i].Crossing(from, _points[i + 1]);
        for (var i = 0; i < count; i++) _points[i] = _portals[i].Crossing(i == 0 ? from : _points[i - 1], _points[i + 1]);
    }

    Span<FPVector2> KeepCorners(FPVector2 from, Span<FPVector2> points, ulong regions)
    {
        var kept = 0;
        for (var i = 0; i < points.Length; i++)
        {
            if (i == points.Length - 1 || !mesh.IsClear(from, points[i + 1], regions)) points[kept++] = from = points[i];
        }

        return points[..kept];
    }
}
