namespace Gorvash.Engine.UI;

public static class Layouts
{
    /// <summary>Lays out a node and everything below it now. Each step ends with that; call this if you need sizes earlier.</summary>
    public static void Rebuild(Node node) => Rebuild(node, []);

    /// <summary>Lays out a node now, but first the layouts above it, which can change its size.</summary>
    public static void RebuildAround(Node node)
    {
        if (node.Parent?.GetInParents<LayoutGroup>() is { } outer) RebuildAround(outer.Node);
        Rebuild(node);
    }

    /// <summary>
    /// Lays out a node and everything below it. `nodes` is a list to reuse for the few nodes that matter for the layout:
    /// they are searched for once and then visited four times.
    /// </summary>
    internal static void Rebuild(Node node, List<Node> nodes)
    {
        nodes.Clear();
        Gather(node, nodes);
        for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
        {
            // Goes backwards, since nodes must be measured before those above them.
            for (var i = nodes.Count - 1; i >= 0; i--) Measure(nodes[i], axis);
            foreach (var arranged in nodes)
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
