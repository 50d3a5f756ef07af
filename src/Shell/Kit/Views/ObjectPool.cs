using System.Numerics;

namespace Gorvash.Shell;

/// <summary>A `NodePool` that is part of a layout. Free instances wait under its node.</summary>
class ObjectPool(Func<Node> template, int initialElements = 0) : Component
{
    NodePool Pool => field ??= new NodePool(template, Node) { KeepsPlaces = !ReparentOnFree };

    /// <summary>Where in the world an instance is when it is provided.</summary>
    public Vector3 PooledPosition { get; init; }

    /// <summary>False for lists whose free entries stay in the layout that they were put into.</summary>
    public bool ReparentOnFree { get; init; } = true;

    public IReadOnlyList<PoolElement> PooledElements => Pool.Elements;

    public void Initialize() => Pool.Stock(initialElements);

    public void Register(Node instance) => Pool.Add(Node.Add(instance));

    /// <summary>Forgets and destroys the instance.</summary>
    public bool Unregister(Node instance) => Pool.Remove(instance);

    public Node Provide()
    {
        var instance = Pool.Spawn();
        if (ReparentOnFree) instance.Position = PooledPosition;
        return instance;
    }

    public bool Free(Node instance) => Pool.TryDespawn(instance);

    public void FreeAll()
    {
        foreach (var element in PooledElements.ToArray()) Free(element.SceneObject);
    }

    /// <summary>The T of every instance that has one, in the pool's order.</summary>
    public IEnumerable<T> All<T>(bool inUseOnly) where T : class =>
        PooledElements.Where(element => !element.SceneObject.IsGone && (element.IsUsed || !inUseOnly))
            .Select(element => element.SceneObject.Get<T>())
            .OfType<T>();

    /// <summary>Destroys all instances.</summary>
    public void Dispose() => Pool.Clear();
}
