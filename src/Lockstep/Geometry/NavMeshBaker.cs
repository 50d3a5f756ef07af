using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>Lays a grid over a map, finds the cells where a walker has room, and joins them into rectangles.</summary>
internal sealed class NavMeshBaker
{
    /// <summary>
    /// The maximum width and height of an area, in cells. Larger areas would make the path search faster, but the paths worse.
    /// </summary>
    const int LongestSide = 6;

    const int MostCells = 1 << 18;

    readonly NavMeshSettings _settings;
    readonly FPVector2 _corner;
    readonly int _columns, _rows;

    /// <summary>
    /// For each cell, a mask of the regions that must be active for walkers to enter it. Null where nobody can ever walk.
    /// </summary>
    readonly ulong?[] _cells;

    NavMeshBaker(StaticCollider[] colliders, NavMeshSettings settings)
    {
        _settings = settings;
        var shapes = Array.ConvertAll(colliders, collider => new PlacedShape(collider.Shape, collider.Position, collider.Rotation));
        _corner = new(shapes.Min(shape => shape.Centre.X - shape.Bounds.X), shapes.Min(shape => shape.Centre.Y - shape.Bounds.Y));
        _columns = FPMath.CeilToInt((shapes.Max(shape => shape.Centre.X + shape.Bounds.X) - _corner.X) / settings.CellSize);
        _rows = FPMath.CeilToInt((shapes.Max(shape => shape.Centre.Y + shape.Bounds.Y) - _corner.Y) / settings.CellSize);
        if ((long)_columns * _rows > MostCells)
            throw new InvalidDataException($"A nav mesh of {_columns} by {_rows} cells is too large. Raise its CellSize.");

        _cells = new ulong?[_columns * _rows];
        Array.Fill(_cells, 0ul);
        foreach (var (bit, region) in settings.Regions.Index())
        {
            if (region.Shape.Reach > 0) Cover(new PlacedShape(region.Shape, region.Position, region.Rotation), FP.Epsilon, 1ul << bit);
        }

        foreach (var (index, collider) in colliders.Index())
        {
            var bit = Array.FindIndex(settings.Regions, region => region.Gates.Contains(collider.Name));
            Cover(shapes[index], settings.Clearance, bit < 0 ? null : 1ul << bit);
        }
    }

    /// <summary>Null for a map without colliders or without room between them.</summary>
    public static NavMesh? Bake(StaticCollider[] colliders, NavMeshSettings settings)
    {
        if (settings.CellSize <= 0 || settings.Regions.Length > 64)
            throw new InvalidDataException("A nav mesh needs a CellSize above 0, and can have at most 64 regions.");

        return colliders.Length == 0 ? null : new NavMeshBaker(colliders, settings).Bake();
    }

    NavMesh? Bake()
    {
        if (Array.TrueForAll(_cells, regions => regions is null)) return null;

        DropUnreachable();
        var ground = (ulong?[])_cells.Clone();
        var areas = CutAreas().OrderBy(area => PlaceOnCurve(area.Centre)).ToArray();
        foreach (var area in areas)
            for (var other = 0; other < areas.Length; other++)
                if (areas[other] != area) area.Connect(areas[other], other);
        for (var area = 0; area < areas.Length; area++)
            foreach (ref var portal in CollectionsMarshal.AsSpan(areas[area].Portals))
                portal = portal with { Back = (short)areas[portal.To].Portals.FindIndex(back => back.To == area) };

        var cells = new NavCell[ground.Length];
        for (var cell = 0; cell < cells.Length; cell++)
            cells[cell] = new NavCell(NavMesh.Nearest(areas, CentreOf(cell), ulong.MaxValue), ground[cell] is not null, ground[cell] ?? 0);
        return new NavMesh(areas, cells, _corner, _columns, _settings.CellSize);
    }

    /// <summary>
    /// Adds regions to those that must be active for walking in the cells near a shape. With null, blocks these cells for good.
    /// </summary>
    void Cover(PlacedShape shape, FP reach, ulong? regions)
    {
        for (var cell = 0; cell < _cells.Length; cell++)
        {
            var apart = CentreOf(cell) - shape.Centre;
            if (FPMath.Abs(apart.X) > shape.Bounds.X + reach || FPMath.Abs(apart.Y) > shape.Bounds.Y + reach) continue;

            if (new PlacedShape(Shape2D.Circle(reach), CentreOf(cell), 0).Overlaps(shape, out _)) _cells[cell] |= regions;
        }
    }

    void DropUnreachable()
    {
        var walkable = Enumerable.Range(0, _cells.Length).Where(cell => _cells[cell] is not null);
        var waiting = new Stack<int>([walkable.MinBy(cell => FPVector2.DistanceSquared(CentreOf(cell), _settings.Inside))]);
        var reached = new bool[_cells.Length];
        while (waiting.TryPop(out var cell))
        {
            if (cell < 0 || cell >= _cells.Length || reached[cell] || _cells[cell] is null) continue;

            reached[cell] = true;
            waiting.Push(cell - _columns);
            waiting.Push(cell + _columns);
            if (cell % _columns > 0) waiting.Push(cell - 1);
            if (cell % _columns < _columns - 1) waiting.Push(cell + 1);
        }

        for (var cell = 0; cell < _cells.Length; cell++)
        {
            if (!reached[cell]) _cells[cell] = null;
        }
    }

    /// <summary>
    /// Divides the walkable cells into areas, and clears `_cells` in the process. Each area grows from its lower left corner, to
    /// the right and upwards in turns.
    /// </summary>
    IEnumerable<NavArea> CutAreas()
    {
        for (var cell = 0; cell < _cells.Length; cell++)
        {
            if (_cells[cell] is not { } regions) continue;

            int left = cell % _columns, bottom = cell / _columns, width = 1, height = 1;
            for (var turn = 1; turn < LongestSide; turn++)
            {
                if (AreAlike(left + width, bottom, 1, height, regions)) width++;
                if (AreAlike(left, bottom + height, width, 1, regions)) height++;
            }

            for (var row = 0; row < height; row++) Array.Clear(_cells, cell + row * _columns, width);
            yield return new NavArea(CornerAt(left, bottom), CornerAt(left + width, bottom + height), regions);
        }
    }

    bool AreAlike(int left, int bottom, int width, int height, ulong regions) =>
        left + width <= _columns && bottom + height <= _rows
        && Enumerable.Range(0, width * height).All(i => _cells[(bottom + i / width) * _columns + left + i % width] == regions);

    /// <summary>
    /// Returns the position of a point along a Hilbert curve. Areas are sorted by it, so that triangles with
    /// neighbouring indices are near each other.
    /// </summary>
    long PlaceOnCurve(FPVector2 point)
    {
        const int Side = 1 << 10;
        var scale = Side / (_settings.CellSize * Math.Max(_columns, _rows));
        int x = ((point.X - _corner.X) * scale).AsInt, y = ((point.Y - _corner.Y) * scale).AsInt;
        var place = 0L;
        for (var half = Side / 2; half > 0; half /= 2)
        {
            bool isRight = (x & half) != 0, isUpper = (y & half) != 0;
            place = place * 4 + (isRight ? (isUpper ? 2 : 3) : (isUpper ? 1 : 0));
            if (!isUpper) (x, y) = isRight ? (Side - 1 - y, Side - 1 - x) : (y, x);
        }

        return place;
    }

    FPVector2 CornerAt(int column, int row) => _corner + new FPVector2(column, row) * _settings.CellSize;

    FPVector2 CentreOf(int cell) => CornerAt(cell % _columns, cell / _columns) + FPVector2.One * (_settings.CellSize / 2);
}
