namespace Gorvash.Engine.UI;

/// <summary>Children side by side, from the left.</summary>
public sealed class HorizontalLayout(float gap = 0) : LineLayout(Axis.Horizontal, gap);

/// <summary>Children one below the other.</summary>
public sealed class VerticalLayout(float gap = 0) : LineLayout(Axis.Vertical, gap);

/// <summary>Children in a line. Each keeps its size; flexible ones share the length that is left.</summary>
public abstract class LineLayout(Axis direction, float gap) : LayoutGroup
{
    public float Gap { get; set; } = gap;

    /// <summary>Whether all children are as broad as the line. A child whose place spans its parent, like `Place.Top`, always is.</summary>
    public bool StretchesItems { get; set; }

    private protected override float Needed(List<Rect> items, Axis axis)
    {
        var needed = axis == direction ? Gap * Math.Max(0, items.Count - 1) : 0;
        foreach (var item in items)
        {
            if (axis != direction) needed = MathF.Max(needed, item.Spans(axis) ? 0 : item.SizeDelta.Along(axis));
            else if (item.Flex == 0) needed += item.SizeDelta.Along(axis);
        }

        return needed;
    }

    private protected override void Arrange(List<Rect> items, Axis axis, float start, float room)
    {
        if (axis != direction)
        {
            foreach (var item in items)
            {
                var breadth = StretchesItems || item.Spans(axis) ? room : item.Size.Along(axis);
                item.Put(axis, start + (room - breadth) * Align.Before(axis), breadth);
            }

            return;
        }

        var (spare, shares) = (room - Needed(items, axis), 0f);
        foreach (var item in items) shares += item.Flex;
        if (shares == 0) start += spare * Align.Before(axis);
        foreach (var item in items)
        {
            var length = item.Flex > 0 ? MathF.Max(0, spare) * item.Flex / shares : item.SizeDelta.Along(axis);
            item.Put(axis, start, length);
            start += length + Gap;
        }
    }
}
