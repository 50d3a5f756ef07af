namespace Gorvash.Engine;

// Every search goes in hierarchy order, starts with the node itself and includes inactive nodes.
public sealed partial class Node
{
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    public T Require<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}. Add one in its template.");

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    public T? GetInChildren<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetInChildren<T>() is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(List<T>? into = null) where T : class
    {
        into ??= [];
        foreach (var component in _components)
            if (component is T found) into.Add(found);
        foreach (var child in _children) child.GetAllInChildren(into);
        return into;
    }

    /// <summary>Finds a node below this one by its path of names, such as "Header/Timer". Returns null if there is none.</summary>
    public Node? Find(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var first = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
            if (first.SequenceEqual(child.Name)) return slash < 0 ? child : child.Find(path[(slash + 1)..]);
        return null;
    }

    public Node? FindDescendant(string descendantName)
    {
        foreach (var child in _children)
        {
            if (child.Name == descendantName) return child;
            if (child.FindDescendant(descendantName) is { } found) return found;
        }
        return null;
    }
}
