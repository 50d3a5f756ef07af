namespace Gorvash.Lockstep;

/// <summary>
/// The ground of a map where walkers have room, as triangles. The mesh never changes, so every query is given a mask
/// of the regions that are active.
/// </summary>
public sealed class NavMesh
{
    const int RandomTries = 16;

    readonly NavCell[] _cells;
    readonly FPVector2 _corner;
    readonly int _columns, _rows;
    readonly FP _cellsPerUnit;

    internal NavMesh(NavArea[] areas, NavCell[] cells, FPVector2 corner, int columns, FP cellSize)
    {
        Areas = areas;
        _cells = cells;
        _corner = corner;
        _columns = columns;
        _rows = cells.Length / columns;
        _cellsPerUnit = 1 / cellSize;
    }

    /// <summary>The number of triangles. Those with neighbouring indices are mostly near each other.</summary>
    public int TriangleCount => Areas.Length * 2;

    internal NavArea[] Areas { get; }

    public bool Contains(FPVector2 point, ulong regions) => IsOpen(ToGrid(point), regions);

    /// <summary>Returns the index of the triangle at a point, or -1 if there is no active ground.</summary>
    public int FindTriangle(FPVector2 point, ulong regions) => Contains(point, regions) ? FindClosestTriangle(point, regions, out _) : -1;

    /// <summary>The active triangle nearest to a point, and the nearest point on it; -1 if no ground is active.</summary>
    public int FindClosestTriangle(FPVector2 point, ulong regions, out FPVector2 closest)
    {
        var area = AreaNear(point, regions);
        closest = area < 0 ? point : Areas[area].Clamp(point);
        return area < 0 ? -1 : area * 2 + Areas[area].HalfAt(closest);
    }

    /// <summary>
    /// Returns the nearest point on active ground. That is the given point if it is on active ground, or if no ground is active.
    /// </summary>
    public FPVector2 ClosestPoint(FPVector2 point, ulong regions) =>
        Contains(point, regions) || FindClosestTriangle(point, regions, out var closest) < 0 ? point : closest;

    public bool TryFindRandomPoint(FPVector2 centre, FP radius, ulong regions, ref RNGSession dice, out FPVector2 point)
    {
        for (var attempt = 0; attempt < RandomTries; attempt++)
        {
            point = centre + FPVector2.FromHeading(dice.Next(0, FP.TwoPi)) * (radius * FPMath.Sqrt(dice.Next()));
            if (Contains(point, regions)) return true;
        }

        point = centre;
        return false;
    }

    /// <summary>Returns a random point on a triangle, or false if no triangle has this index.</summary>
    public bool TryFindRandomPointOnTriangle(int triangle, ref RNGSession dice, out FPVector2 point)
    {
        var exists = (uint)triangle < TriangleCount;
        point = exists ? Areas[triangle / 2].RandomPoint(triangle % 2, ref dice) : default;
        return exists;
    }

    /// <summary>Whether one can walk straight from one point to the other. The start itself may lie just off the mesh.</summary>
    public bool IsClear(FPVector2 from, FPVector2 to, ulong regions)
    {
        // One test per cell length is enough, because the blocked ground around every collider is wider than a cell.
        FPVector2 at = ToGrid(to), way = ToGrid(from) - at;
        var steps = FPMath.Max(FPMath.Abs(way.X), FPMath.Abs(way.Y)).AsInt + 1;
        var step = way / steps;
        for (; steps > 0; steps--, at += step)
        {
            if (!IsOpen(at, regions)) return false;
        }

        return true;
    }

    /// <summary>Returns the index of the active area nearest to a point, or -1 if no ground is active.</summary>
    internal int AreaNear(FPVector2 point, ulong regions)
    {
        var at = ToGrid(point);
        var area = _cells[Math.Clamp(at.Y.AsInt, 0, _rows - 1) * _columns + Math.Clamp(at.X.AsInt, 0, _columns - 1)].NearestArea;
        return Areas[area].IsActive(regions) ? area : Nearest(Areas, point, regions);
    }

    internal static int Nearest(NavArea[] areas, FPVector2 point, ulong regions)
    {
        var (nearest, least) = (-1, FP.MaxValue);
        for (var index = 0; index < areas.Length && least > 0; index++)
        {
            var distance = FPVector2.DistanceSquared(areas[index].Clamp(point), point);
            if (distance < least && areas[index].IsActive(regions)) (nearest, least) = (index, distance);
        }

        return nearest;
    }

    FPVector2 ToGrid(FPVector2 point) => (point - _corner) * _cellsPerUnit;

    bool IsOpen(FPVector2 onGrid, ulong regions)
    {
        int column = onGrid.X.AsInt, row = onGrid.Y.AsInt;
        if ((uint)column >= _columns || (uint)row >= _rows) return false;

        ref readonly var cell = ref _cells[row * _columns + column];
        return cell.IsGround && (cell.Regions & ~regions) == 0;
    }
}

/// <summary>One cell of the grid from which a nav mesh was made. With it, the area nearest to a point is found without a search.</summary>
internal readonly record struct NavCell(int NearestArea, bool IsGround, ulong Regions);
