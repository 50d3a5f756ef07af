using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class GridLayout(float cellWidth, float cellHeight, float gap = 0) : LayoutGroup
{
    public Vector2 Cell { get; set; } = new(cellWidth, cellHeight);
    public Vector2 Gap { get; set; } = new(gap);

    /// <summary>Number of cells in a row. If null, as many as fit.</summary>
    public int? Columns { get; set; }

    /// <summary>If set, the grid is filled column by column, with this many cells in each. For grids that scroll sideways.</summary>
    public int? Rows { get; set; }

    private protected override float Needed(List<Rect> items, Axis axis)
    {
        var perLine = PerLine();
        var cells = axis == Line ? Math.Min(perLine, items.Count) : (items.Count + perLine - 1) / perLine;
        return MathF.Max(0, cells * (Cell + Gap).Along(axis) - Gap.Along(axis));
    }

    private protected override void Arrange(List<Rect> items, Axis axis, float start, float room)
    {
        start += (room - Needed(items, axis)) * Align.Before(axis);
        var perLine = PerLine();
        for (var i = 0; i < items.Count; i++)
            items[i].Put(axis, start + (axis == Line ? i % perLine : i / perLine) * (Cell + Gap).Along(axis), Cell.Along(axis));
    }

    Axis Line => Rows is null ? Axis.Horizontal : Axis.Vertical;

    int PerLine() => Math.Max(1, Rows ?? Columns ?? (int)((Room(Axis.Horizontal) + Gap.X + .01f) / (Cell.X + Gap.X)));
}
