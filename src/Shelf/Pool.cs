using Gorvash.Shell;

namespace Gorvash.Shelf;

/// <summary>An `ObjectPool` that hands out a component of its instances.</summary>
class Pool<T>(Func<Node> template, int initialElements = 0) : ObjectPool(template, initialElements) where T : Component
{
    public new T Provide() => base.Provide().Require<T>();

    public bool Free(T instance) => Free(instance.Node);
}
