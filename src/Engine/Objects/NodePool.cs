namespace Gorvash.Engine;

/// <summary>Keeps copies of a template, and shows and hides them instead of building and destroying them. It grows by one whenever all are in use.</summary>
public sealed class NodePool(Func<Node> template, Node shelf)
{
    readonly List<PoolElement> _elements = [];

    /// <summary>Free copies stay in the layout that they were put into, as they are. Otherwise they wait under the shelf.</summary>
    public bool KeepsPlaces { get; init; }

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<PoolElement> Elements => _elements;

    /// <summary>Makes copies ahead, until there are so many.</summary>
    public void Stock(int count)
    {
        while (_elements.Count < count) Add(shelf.Add(template()));
    }

    /// <summary>Takes in a node from below the shelf, as a free copy.</summary>
    public void Add(Node node)
    {
        node.Active = false;
        _elements.Add(new PoolElement(node));
    }

    /// <summary>The earliest free copy, active and with the pose that the template gave it. Without a parent, it stays where it waited.</summary>
    public Node Spawn(Node? parent = null)
    {
        var element = _elements.Find(static element => !element.IsUsed && !element.SceneObject.IsGone) ?? Grow();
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

    /// <summary>Giving back a copy twice does no harm. False for one that was destroyed, and for a node that is not from this pool.</summary>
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

    PoolElement Grow()
    {
        _elements.RemoveAll(static element => element.SceneObject.IsGone);
        Stock(_elements.Count + 1);
        return _elements[^1];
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
