namespace Gorvash.Engine;

/// Keeps copies of a template that are not in use, inactive, under the shelf.
public sealed class NodePool(Func<Node> template, Node shelf)
{
    readonly Stack<Node> _idle = new();
    readonly Dictionary<Node, Copy> _copies = [];

    /// The copy's root is active and has the pose that the template gave it.
    public Node Spawn(Node parent)
    {
        Node? node;
        while (_idle.TryPop(out node) && node.IsGone) _copies.Remove(node);
        node ??= Build();

        var copy = _copies[node];
        copy.InUse = true;
        node.SetParent(parent);
        copy.Pose.ApplyTo(node);
        node.Active = true;
        return node;
    }

    /// Giving back a copy twice, or one that was destroyed, does no harm.
    public void Despawn(Node node)
    {
        if (!_copies.TryGetValue(node, out var copy))
        {
            if (node.IsGone) return;
            throw new ArgumentException($"'{node.Path}' is not from this pool. Give it back to the one that spawned it.");
        }
        if (!copy.InUse) return;

        copy.InUse = false;
        if (node.IsGone || shelf.IsGone)
        {
            _copies.Remove(node);
            node.Destroy();
            return;
        }

        node.Active = false;
        node.SetParent(shelf);
        _idle.Push(node);
    }

    Node Build()
    {
        var node = template();
        node.Active = false;
        _copies.Add(node, new Copy(Pose.Of(node)));
        return shelf.Add(node);
    }

    sealed record Copy(Pose Pose)
    {
        public bool InUse { get; set; }
    }
}
