using System.Collections;
using System.Runtime.InteropServices;

namespace Gorvash.Engine;

/// <summary>
/// A named object of the tree, with components and children. It is inert until it hangs under a scene,
/// so a template is a plain function that builds one.
/// </summary>
public sealed partial class Node(string name) : IEnumerable
{
    readonly List<Node> _children = [];
    readonly List<Component> _components = [];
    bool _active = true;
    bool _destroying;

    public string Name { get; set; } = name;
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>The children as a span, for fast walks through the whole tree. The tree must not change during such a walk.</summary>
    internal ReadOnlySpan<Node> ChildrenToWalk => CollectionsMarshal.AsSpan(_children);
    internal ReadOnlySpan<Component> ComponentsToWalk => CollectionsMarshal.AsSpan(_components);

    public Scene? Scene { get; private set; }
    public NodeTree? Tree => Scene?.Tree;
    public bool IsGone { get; private set; }

    /// <summary>This node and all above it are active, and it hangs under a scene.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>The node's own flag. See `ActiveInTree` for whether all nodes above are active, too.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            RefreshActivity();
        }
    }

    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
        }
    }

    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public Node Add(Node child)
    {
        child.SetParent(this);
        return child;
    }

    public T Add<T>(T component) where T : Component
    {
        if (IsGone) throw new InvalidOperationException($"Can't add {typeof(T).Name} to '{Name}', which is destroyed.");
        component.AttachTo(this);
        _components.Add(component);
        if (Scene is null) return component;

        component.Join(Scene);
        component.Refresh();
        return component;
    }

    public void SetParent(Node parent, bool keepWorldPose = false)
    {
        if (IsGone || parent.IsGone) throw new InvalidOperationException($"Can't hang '{Name}' under '{parent.Name}': one is destroyed.");
        if (parent.IsWithin(this)) throw new InvalidOperationException($"Can't hang '{Path}' under itself.");
        if (Tree is not null && parent.Tree != Tree)
            throw new InvalidOperationException($"Can't move '{Path}' out of its tree. Build '{parent.Name}' under a scene first.");
        if (parent == Parent) return;

        if (keepWorldPose) KeepWorldPoseUnder(parent);
        Parent?._children.Remove(this);
        Parent = parent;
        parent._children.Add(this);
        PoseChanged();

        if (parent.Scene is not null) Enter(parent.Scene);
        RefreshActivity();
    }

    /// <summary>Whether this is the given node or lies below it.</summary>
    public bool IsWithin(Node ancestor)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node == ancestor) return true;
        return false;
    }

    /// <summary>Disables and destroys the node and all below it, at once.</summary>
    public void Destroy()
    {
        if (_destroying) return;
        _destroying = true;
        RefreshActivity();

        // Repeats, since hooks may add nodes and components to the branch, or take some out of it.
        do
        {
            for (var i = 0; i < _components.Count; i++) _components[i].End();
            while (_children.Find(static child => !child._destroying) is { } child) child.Destroy();
        }
        while (_components.Exists(static component => !component.IsGone));

        IsGone = true;
        Parent?._children.Remove(this);
        Parent = null;
    }

    public override string ToString() => Path;

    IEnumerator IEnumerable.GetEnumerator() => _children.GetEnumerator();

    internal void BecomeRootOf(Scene scene)
    {
        Scene = scene;
        ActiveInTree = true;
    }

    internal void Remove(Component component)
    {
        if (!_destroying) _components.Remove(component);
    }

    /// <summary>
    /// Moves the branch to the scene.
    /// In a new branch, all components are injected before the first hook runs, so a hook may use any of them.
    /// </summary>
    void Enter(Scene scene)
    {
        var isNew = Scene is null;
        MoveTo(scene);
        if (isNew) Inject(scene);
    }

    void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var component in _components) component.OnMoved();
        foreach (var child in _children) child.MoveTo(scene);
    }

    void Inject(Scene scene)
    {
        for (var i = 0; i < _components.Count; i++) _components[i].Join(scene);
        for (var i = 0; i < _children.Count; i++) _children[i].Inject(scene);
    }

    /// <summary>
    /// Updates `ActiveInTree` in the whole branch, and then calls the hooks that are due.
    /// Hooks may rearrange the branch, so the components are copied to a list first.
    /// </summary>
    void RefreshActivity()
    {
        if (Tree is not { } tree) return;

        var affected = tree.Affected;
        var start = affected.Count;
        SpreadActivity(affected);
        try
        {
            for (var i = start; i < affected.Count; i++) affected[i].Refresh();
        }
        finally
        {
            affected.RemoveRange(start, affected.Count - start);
        }
    }

    void SpreadActivity(List<Component> affected)
    {
        var now = _active && !_destroying && (Parent?.ActiveInTree ?? true);
        if (now == ActiveInTree) return;

        ActiveInTree = now;
        affected.AddRange(_components);
        foreach (var child in _children) child.SpreadActivity(affected);
    }
}
