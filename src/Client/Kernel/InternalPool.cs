using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public interface IPool<T>
{
    T Spawn();

    void Despawn(T element);
}

/// A `NodePool` that hands out a component of its copies.
public class InternalPool<T> : IPool<T>, IDisposable where T : Component
{
    readonly NodePool _pool;

    /// Instances that the container holds already are adopted, and count towards the initial size.
    public InternalPool(Func<Node> template, Node container, int initialSize = 0)
    {
        _pool = new NodePool(template, container);
        foreach (var instance in container.GetAllInChildren<T>()) _pool.Add(instance.Node);
        _pool.Stock(initialSize);
    }

    public int Size => _pool.Elements.Count;

    /// The instance is still under the container. The caller moves it to its place.
    public T Spawn() => _pool.Spawn().Require<T>();

    /// Ignores elements of other pools, and destroyed ones.
    public void Despawn(T element) => _pool.TryDespawn(element.Node);

    public void Dispose() => _pool.Clear();
}
