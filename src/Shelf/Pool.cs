using Gorvash.Shell;

namespace Gorvash.Shelf;

/// An `ObjectPool` that hands out a component of its instances.
class Pool<T>(Func<Node> template, int initialElements = 0) : ObjectPool(template, initialElements) where T : Component
{
    public new T Provide() => base.Provide().Require<T>();

    public bool Free(T instance) => Free(instance.Node);
}
