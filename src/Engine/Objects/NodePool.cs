namespace Gorvash.Engine;

/// <summary>
/// Keeps copies of a template, and shows and hides them instead of building and destroying them. Adds a copy whenever all are in use.
/// </summary>
public sealed class NodePool(Func<Node> template, Node shelf)
{
    readonly List<PoolElement> _elements = [];

    /// <summary>
    /// If true, free copies stay under the parent that they were put into, and keep their pose.
    /// If false, they return to the shelf, and get their template's pose when they are used again.
    /// </summary>
    public bool KeepsPlaces { get; init; }

    /// <summary>All copies, in the order in which they were added.</summary>
    public IReadOnlyList<PoolElement> Elements => _elements;

    /// <summary>Builds copies in advance, until the pool has `count` of them.</summary>
    public void Stock(int count)
    {
        while (_elements.Count < count) Add(shelf.Add(template()));
    }

    /// <summary>Adds an existing node, which must be below the shelf, as a free copy.</summary>
    public void Add(Node node)
    {
        node.Active = false;
        _elements.Add(new PoolElement(node));
    }

    /// <summary>
    /// Returns the first free copy, activated and in the pose that its template gave it.
    /// If `parent` is null, it stays under its current parent.
    /// </summary>
    public Node Spawn(Node? parent = null)
    {
        var element = _elements.Find(static element => !element.IsUsed && !element.SceneObject.IsGone) ?? Grow(parent ?? shelf);
        var node = element.SceneObject;
        element.IsUsed = true;
        if (parent is not null) node.SetParent(parent);
        if (!KeepsPlaces) element.Pose.ApplyTo(node);
        node.Active = true;
        return node;
    }

    public void Despawn(Node node)
    {
        if (!TryDespawn(node) && !node.IsGone)
            throw new ArgumentException($"'{node.Path}' is not from this pool. Give it back to the one that spawned it.");
    }

    /// <summary>Makes a copy free again, if it isn't already. Returns false if it was destroyed, or isn't from this pool.</summary>
    public bool TryDespawn(Node node)
    {
        if (node.IsGone || Find(node) is not { } element) return false;

        element.IsUsed = false;
        node.Active = false;
        if (shelf.IsGone) node.Destroy();
        else if (!KeepsPlaces) node.SetParent(shelf);
        return true;
    }

    /// <summary>Destroys the copy. False for a node that is not from this pool.</summary>
    public bool Remove(Node node)
    {
        if (Find(node) is not { } element) return false;

        _elements.Remove(element);
        node.Destroy();
        return true;
    }

    /// <summary>Destroys all copies. The pool can still be used.</summary>
    public void Clear()
    {
        while (_elements.Count > 0) Remove(_elements[^1].SceneObject);
    }

    /// <summary>Builds a copy where it is wanted. It stays active: with hundreds of parts, switching it off and on again takes a while.</summary>
    PoolElement Grow(Node parent)
    {
        _elements.RemoveAll(static element => element.SceneObject.IsGone);
        var element = new PoolElement(parent.Add(template()));
        _elements.Add(element);
        return element;
    }

    PoolElement? Find(Node node)
    {
        foreach (var element in _elements)
            if (element.SceneObject == node) return element;
        return null;
    }
}

/// <summary>One copy of a pool's template.</summary>
public sealed class PoolElement(Node sceneObject)
{
    public Node SceneObject => sceneObject;
    public bool IsUsed { get; internal set; }

    internal Pose Pose { get; } = Pose.Of(sceneObject);
}
