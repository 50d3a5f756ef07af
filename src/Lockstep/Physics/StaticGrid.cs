/*
 * Narrows a box query to the static colliders near it. The constructor lays square cells over the
 * area of all colliders and sets a collider's bit in each cell under its upright bounds; Near
 * joins the cells under a query's box. The result holds candidates only, so the caller still has
 * to test layer and shape. Bits, Shapes and LayerMasks share the collider's index in the map's
 * list.
 */
namespace Gorvash.Lockstep;

/// A map's static colliders on a uniform grid. A cell holds one bit per collider, so joining cells gives each once and in order.
internal sealed class StaticGrid
{
    const int MaxCellsPerSide = 64;

    public readonly PlacedShape[] Shapes;
    public readonly int[] LayerMasks;

    /// The layers that have any static collider.
    public readonly int AllLayers;

    /// How many 64-bit words hold one bit per collider.
    public readonly int Words;

    readonly FPVector2 corner;
    readonly int cellBits = FP.FractionBits + 1, columns, rows;
    readonly ulong[] cells;

    public StaticGrid(IReadOnlyList<StaticCollider> colliders, LayerTable layers)
    {
        Shapes = [.. colliders.Select(collider => new PlacedShape(collider.Shape, collider.Position, collider.Rotation))];
        LayerMasks = [.. colliders.Select(collider => layers.MaskOf(collider.Layer))];
        Words = (Shapes.Length + 63) / 64;

        FPVector2 far = default;
        for (var index = 0; index < Shapes.Length; index++)
        {
            // The collider keeps its place, since indices must match the map's list, but with a
            // mask of zero no query meets it.
            if (LayerMasks[index] == 0)
                Log.Error($"The static collider '{colliders[index].Name}' has the unknown layer '{colliders[index].Layer}'.");
            AllLayers |= LayerMasks[index];
            FPVector2 low = Shapes[index].Centre - Shapes[index].Bounds, high = Shapes[index].Centre + Shapes[index].Bounds;
            corner = new(FPMath.Min(corner.X, low.X), FPMath.Min(corner.Y, low.Y));
            far = new(FPMath.Max(far.X, high.X), FPMath.Max(far.Y, high.Y));
        }

        // Doubles the cell side, from 2 units, until a side has at most 64 cells: for 300 units, 2
        // and 4 give 150 and 75, and 8 gives 37, hence 38 columns.
        var size = far - corner;
        while (FPMath.Max(size.X, size.Y).Raw >> cellBits >= MaxCellsPerSide) cellBits++;
        columns = (int)(size.X.Raw >> cellBits) + 1;
        rows = (int)(size.Y.Raw >> cellBits) + 1;
        cells = new ulong[columns * rows * Words];

        for (var index = 0; index < Shapes.Length; index++)
        {
            var (left, right, bottom, top) = CellsUnder(Shapes[index].Centre, Shapes[index].Bounds);
            // A shift of a ulong uses the low six bits of its count, so index 70 sets bit 6 of
            // word 1.
            for (var row = bottom; row <= top; row++)
                for (var column = left; column <= right; column++)
                    cells[(row * columns + column) * Words + index / 64] |= 1UL << index;
        }
    }

    /// One word of the bits of the colliders that may reach into an upright box.
    public ulong Near(FPVector2 centre, FPVector2 bounds, int word)
    {
        var (left, right, bottom, top) = CellsUnder(centre, bounds);
        ulong near = 0;
        for (var row = bottom; row <= top; row++)
            for (var column = left; column <= right; column++)
                near |= cells[(row * columns + column) * Words + word];
        return near;
    }

    (int Left, int Right, int Bottom, int Top) CellsUnder(FPVector2 centre, FPVector2 bounds)
    {
        FPVector2 low = centre - bounds - corner, high = centre + bounds - corner;
        return (Cell(low.X, columns), Cell(high.X, columns), Cell(low.Y, rows), Cell(high.Y, rows));
    }

    /// <summary>
    /// An offset outside the grid falls to the border cell, so a query beyond the edge may get
    /// needless candidates but no index out of range.
    /// </summary>
    int Cell(FP offset, int count) => (int)Math.Clamp(offset.Raw >> cellBits, 0, count - 1);
}
