namespace Gorvash.Lockstep;

/// <summary>A wall or other obstacle of a map. It never moves, but a match can switch it off.</summary>
public sealed class StaticCollider
{
    public string Name = "";
    public FPVector2 Position;
    public FP Rotation;
    public Shape2D Shape;
    public PhysicsLayer Layer;
}

/// <summary>
/// A map's static colliders on a uniform grid. Each cell has one bit per collider, so the combined bits of several cells give
/// each collider once and in order.
/// </summary>
internal sealed class StaticGrid
{
    const int MaxCellsPerSide = 64;

    public readonly PlacedShape[] Shapes;
    public readonly int[] LayerMasks;

    /// <summary>The layers that have any static collider.</summary>
    public readonly int AllLayers;

    /// <summary>How many 64-bit words hold one bit per collider.</summary>
    public readonly int Words;

    readonly FPVector2 _corner;
    readonly int _cellBits = FP.FractionBits + 1, _columns, _rows;
    readonly ulong[] _cells;

    public StaticGrid(IReadOnlyList<StaticCollider> colliders, LayerTable layers)
    {
        Shapes = [.. colliders.Select(collider => new PlacedShape(collider.Shape, collider.Position, collider.Rotation))];
        LayerMasks = [.. colliders.Select(collider => layers.MaskOf(collider.Layer))];
        Words = (Shapes.Length + 63) / 64;

        FPVector2 far = default;
        for (var index = 0; index < Shapes.Length; index++)
        {
            if (layers.Problem(colliders[index].Layer) is { } problem)
                Log.Error($"Nothing will meet the static collider '{colliders[index].Name}'. {problem}");
            AllLayers |= LayerMasks[index];
            FPVector2 low = Shapes[index].Centre - Shapes[index].Bounds, high = Shapes[index].Centre + Shapes[index].Bounds;
            _corner = new(FPMath.Min(_corner.X, low.X), FPMath.Min(_corner.Y, low.Y));
            far = new(FPMath.Max(far.X, high.X), FPMath.Max(far.Y, high.Y));
        }

        var size = far - _corner;
        while (FPMath.Max(size.X, size.Y).Raw >> _cellBits >= MaxCellsPerSide) _cellBits++;
        _columns = (int)(size.X.Raw >> _cellBits) + 1;
        _rows = (int)(size.Y.Raw >> _cellBits) + 1;
        _cells = new ulong[_columns * _rows * Words];

        for (var index = 0; index < Shapes.Length; index++)
        {
            var (left, right, bottom, top) = CellsUnder(Shapes[index].Centre, Shapes[index].Bounds);
            for (var row = bottom; row <= top; row++)
                for (var column = left; column <= right; column++)
                    _cells[(row * _columns + column) * Words + index / 64] |= 1UL << index;
        }
    }

    /// <summary>
    /// Returns the static colliders that may overlap an axis-aligned box, one bit for each. `word` says
    /// which 64 colliders are tested.
    /// </summary>
    public ulong Near(FPVector2 centre, FPVector2 bounds, int word)
    {
        var (left, right, bottom, top) = CellsUnder(centre, bounds);
        ulong near = 0;
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++)
                near |= _cells[(row * _columns + column) * Words + word];
        return near;
    }

    (int Left, int Right, int Bottom, int Top) CellsUnder(FPVector2 centre, FPVector2 bounds)
    {
        FPVector2 low = centre - bounds - _corner, high = centre + bounds - _corner;
        return (Cell(low.X, _columns), Cell(high.X, _columns), Cell(low.Y, _rows), Cell(high.Y, _rows));
    }

    int Cell(FP offset, int count) => (int)Math.Clamp(offset.Raw >> _cellBits, 0, count - 1);
}
