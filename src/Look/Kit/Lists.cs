using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

public static class Lists
{
    /// <summary>Room for the outlines and shadows of the first and last item.</summary>
    const float Padding = 16;

    /// <summary>A row or column that scrolls. Add its items to the node `items`, or give that node a pool.</summary>
    public static Node Scrolling(string name, Axis axis, Place place, float gap, out Node items)
    {
        LineLayout line = axis == Axis.Horizontal ? new HorizontalLayout(gap) : new VerticalLayout(gap);
        line.Padding = Padding;
        line.StretchesItems = true;

        items = new Node("Items", axis == Axis.Horizontal ? Place.Between(0, 0, 0, 1) : Place.Top(0)) { line };
        items.Rect.HugsWidth = axis == Axis.Horizontal;
        items.Rect.HugsHeight = axis == Axis.Vertical;
        return new Node(name, place) { new ScrollView(axis, items), new Clipping(), items };
    }
}
