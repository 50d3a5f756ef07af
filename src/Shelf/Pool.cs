using Gorvash.Client.Kernel;

namespace Gorvash.Shelf;

/// An `ObjectPool` that hands out a component of its instances.
public class Pool<T>(Func<Node> template, int initialElements = 0) : ObjectPool(template, initialElements) where T : Component
{
    public new T Provide() => base.Provide().Require<T>();

    public bool Free(T instance) => Free(instance.Node);
}
