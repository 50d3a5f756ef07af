using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public interface IPool<T>
{
    T Spawn();

    void Despawn(T element);
}

/// Keeps instances of a template under a container, and shows and hides them instead of building and destroying them.
/// It grows by one whenever all are in use, and never shrinks.
public class InternalPool<T> : IPool<T>, IDisposable where T : Component
{
    sealed class PooledObject(T instance)
    {
        public readonly T Instance = instance;
        public bool IsUsed;
    }

    readonly List<PooledObject> _pooledObjects = [];
    readonly Func<Node> _template;
    readonly Node _container;

    /// Instances that the container holds already are adopted, and count towards the initial size.
    public InternalPool(Func<Node> template, Node container, int initialSize = 0)
    {
        (_template, _container) = (template, container);
        foreach (var instance in container.GetAllInChildren<T>()) Register(instance);
        while (Size < initialSize) Expand();
    }

    public int Size => _pooledObjects.Count;

    /// The earliest free instance, active and still under the container: the caller places it.
    public T Spawn()
    {
        var pooled = _pooledObjects.Find(static candidate => !candidate.IsUsed && candidate.Instance.IsAlive()) ?? Expand();
        pooled.IsUsed = true;
        pooled.Instance.Node.Active = true;
        return pooled.Instance;
    }

    /// Ignores strangers and what has been destroyed.
    public void Despawn(T element)
    {
        if (!element.IsAlive()) return;

        foreach (var pooled in _pooledObjects)
        {
            if (pooled.Instance != element) continue;

            pooled.IsUsed = false;
            element.Node.SetParent(_container, keepWorldPose: true);
            element.Node.Active = false;
            return;
        }
    }

    /// Destroys all instances. The pool can still be used.
    public void Dispose()
    {
        foreach (var pooled in _pooledObjects.ToArray()) pooled.Instance.Node.Destroy();
        _pooledObjects.Clear();
    }

    PooledObject Expand()
    {
        _pooledObjects.RemoveAll(static pooled => !pooled.Instance.IsAlive());
        return Register(_container.Add(_template()).Require<T>());
    }

    PooledObject Register(T instance)
    {
        instance.Node.Active = false;
        _pooledObjects.Add(new PooledObject(instance));
        return _pooledObjects[^1];
    }
}
