namespace Gorvash.Engine.UI;

public static class Layouts
{
    /// Lays a branch out now. The end of each step does so anyway; this is for code that needs the sizes before that.
    public static void Rebuild(Node node)
    {
        for (var axis = Axis.Horizontal; axis <= Axis.Vertical; axis++)
        {
            Measure(node, axis);
            Arrange(node, axis);
        }
    }

    /// The same, after the layouts above it that may have a say in its size.
    public static void RebuildAround(Node node)
    {
        if (node.Parent?.GetInParents<LayoutGroup>() is { } outer) RebuildAround(outer.Node);
        Rebuild(node);
    }

    static void Measure(Node node, Axis axis)
    {
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i].Active) Measure(node.Children[i], axis);
        if (node.Rect.Hugs(axis) && node.Get<IContentSize>() is { } content and Component { Enabled: true })
            node.Rect.Resize(axis, content.Measure(axis));
    }

    static void Arrange(Node node, Axis axis)
    {
        if (node.Children.Count == 0) return;
        if (node.Get<LayoutGroup>() is { Enabled: true } group) group.Arrange(axis);
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i].Active) Arrange(node.Children[i], axis);
    }
}
