using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public interface IPool<T>
{
    T Spawn();

    void Despawn(T element);
}

/// <summary>A `NodePool` that hands out a component of its copies.</summary>
public class InternalPool<T> : IPool<T>, IDisposable where T : Component
{
    readonly NodePool _pool;

    /// <summary>Instances that the container holds already are adopted, and count towards the initial size.</summary>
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
