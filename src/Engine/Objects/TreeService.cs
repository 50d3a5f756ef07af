namespace Gorvash.Engine;

/// Something that a tree has one of, and that takes part in each step: pointer events, tweens, layout.
public abstract class TreeService : IDisposable
{
    public NodeTree Tree { get; internal set; } = null!;

    public virtual void BeforeUpdate() { }

    public virtual void AfterUpdate() { }

    public virtual void AfterLateUpdate() { }

    public virtual void Dispose() { }
}
