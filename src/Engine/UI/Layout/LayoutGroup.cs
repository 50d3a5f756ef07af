namespace Gorvash.Engine.UI;

/// <summary>Places its node's active children. While it is disabled, they stay where they are and can be moved.</summary>
public abstract class LayoutGroup : Component, IContentSize
{
    readonly List<Rect> _items = [];

    public Edges Padding { get; set; }
    public Align Align { get; set; } = Align.Centre;

    float IContentSize.Measure(Axis axis) => Needed(Items(), axis) + Padding.Total.Along(axis);

    internal void Arrange(Axis axis) =>
        Arrange(Items(), axis, axis == Axis.Horizontal ? Padding.Left : Padding.Top, Room(axis));

    private protected float Room(Axis axis) => (Node.Rect.Size - Padding.Total).Along(axis);

    private protected abstract float Needed(List<Rect> items, Axis axis);

    private protected abstract void Arrange(List<Rect> items, Axis axis, float start, float room);

    List<Rect> Items()
    {
        _items.Clear();
        for (var i = 0; i < Node.Children.Count; i++)
            if (Node.Children[i] is { Active: true, Rect: { IgnoresLayout: false } item }) _items.Add(item);
        return _items;
    }
}

/// <summary>Measures the content of a rectangle that hugs it. All widths are set before any height is measured.</summary>
interface IContentSize
{
    float Measure(Axis axis);
}
