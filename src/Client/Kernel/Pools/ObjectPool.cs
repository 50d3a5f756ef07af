using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// A pool that is part of a layout. Free instances wait, inactive, under the pool's own node.
public class ObjectPool(Func<Node> template, int initialElements = 0) : Component
{
    public sealed class PoolElement(Node sceneObject)
    {
        public Node SceneObject => sceneObject;

        public bool IsUsed { get; internal set; }
    }

    readonly List<PoolElement> _elements = [];

    /// Where in the world the free instances are parked.
    public Vector3 PooledPosition { get; init; }

    /// Off for lists whose entries stay in the layout that they were put into.
    public bool ReparentOnFree { get; init; } = true;

    public IReadOnlyList<PoolElement> PooledElements => _elements;

    public void Initialize()
    {
        while (_elements.Count < initialElements) Register(template());
    }

    public void Register(Node instance)
    {
        Park(instance);
        instance.Active = false;
        _elements.Add(new PoolElement(instance));
    }

    /// Forgets and destroys the instance.
    public bool Unregister(Node instance)
    {
        if (_elements.RemoveAll(element => element.SceneObject == instance) == 0) return false;

        instance.Destroy();
        return true;
    }

    public Node Provide()
    {
        _elements.RemoveAll(static element => element.SceneObject.IsGone);
        if (_elements.TrueForAll(static element => element.IsUsed)) Register(template());

        var free = _elements.Find(static element => !element.IsUsed)!;
        free.IsUsed = true;
        free.SceneObject.Active = true;
        return free.SceneObject;
    }

    public bool Free(Node instance)
    {
        if (instance.IsGone || _elements.Find(element => element.SceneObject == instance) is not { } held) return false;

        held.IsUsed = false;
        instance.Active = false;
        if (ReparentOnFree) Park(instance);
        return true;
    }

    public void FreeAll()
    {
        foreach (var element in _elements.ToArray()) Free(element.SceneObject);
    }

    /// The T of every instance that has one, in the pool's order.
    public IEnumerable<T> All<T>(bool inUseOnly) where T : class =>
        _elements.Where(element => !element.SceneObject.IsGone && (element.IsUsed || !inUseOnly))
            .Select(element => element.SceneObject.Get<T>())
            .OfType<T>();

    /// Destroys all instances.
    public void Dispose()
    {
        foreach (var element in _elements.ToArray()) Unregister(element.SceneObject);
    }

    void Park(Node instance)
    {
        instance.SetParent(Node);
        instance.Position = PooledPosition;
    }
}

/// An `ObjectPool` that hands out a component of its instances.
public class Pool<T>(Func<Node> template, int initialElements = 0) : ObjectPool(template, initialElements) where T : Component
{
    public new T Provide() => base.Provide().Require<T>();

    public bool Free(T instance) => Free(instance.Node);
}
