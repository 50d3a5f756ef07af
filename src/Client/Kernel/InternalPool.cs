using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public interface IPool<T>
{
    T Spawn();

    void Despawn(T element);
}

/// <summary>Pools copies of a node, like `NodePool`, but returns the component `T` of each copy.</summary>
public class InternalPool<T> : IPool<T>, IDisposable where T : Component
{
    readonly NodePool _pool;

    /// <summary>Creates the pool. Instances that are already in the container join it, and count towards `initialSize`.</summary>
    public InternalPool(Func<Node> template, Node container, int initialSize = 0)
    {
        _pool = new NodePool(template, container);
        foreach (var instance in container.GetAllInChildren<T>()) _pool.Add(instance.Node);
        _pool.Stock(initialSize);
    }

    public int Size => _pool.Elements.Count;

    /// <summary>The instance is still under the container. The caller moves it to its place.</summary>
    public T Spawn() => _pool.Spawn().Require<T>();

    /// <summary>Ignores elements of other pools, and destroyed ones.</summary>
    public void Despawn(T element) => _pool.TryDespawn(element.Node);

    public void Dispose() => _pool.Clear();
}
