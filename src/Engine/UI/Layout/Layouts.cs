namespace Gorvash.Engine.UI;

public static class Layouts
{
    /// <summary>Lays a branch out now. The end of each step does so anyway; this is for code that needs the sizes before that.</summary>
    public static void Rebuild(Node node) => Rebuild(node, []);

    /// <summary>The same, after the layouts above it that may have a say in its size.</summary>
    public static void RebuildAround(Node node)
    {
        if (node.Parent?.GetInParents<LayoutGroup>() is { } outer) RebuildAround(outer.Node);
        Rebuild(node);
    }

    /// <summary>`room` is working space. Few of a screen's nodes have a say in its layout, so they are sought once and then asked four times.</summary>
    internal static void Rebuild(Node node, List<Node> room)
    {
        room.Clear();
        Gather(node, room);
        for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
        {
            // Those below come after those above them.
            for (var i = room.Count - 1; i >= 0; i--) Measure(room[i], axis);
            foreach (var arranged in room)
                if (arranged.Get<LayoutGroup>() is { Enabled: true } group) group.Arrange(axis);
        }
    }

    static void Gather(Node node, List<Node> found)
    {
        if (node.Get<IContentSize>() is not null) found.Add(node);
        foreach (var child in node.ChildrenToWalk)
            if (child.Active) Gather(child, found);
    }

    static void Measure(Node node, Axis axis)
    {
        if (node.Rect.Hugs(axis) && node.Get<IContentSize>() is { } content and Component { Enabled: true })
            node.Rect.Resize(axis, content.Measure(axis));
    }
}
