namespace Gorvash.Lockstep;

/// A rule that runs every tick. It receives a signal by implementing the signal's interface.
public abstract class SystemBase
{
    /// Its place in the complete list, where a group is followed by its members.
    public int Index { get; internal set; }

    public SystemGroup? Group { get; internal set; }

    /// Once, before the first tick, when the map's entities exist.
    public virtual void Initialize(Frame frame) { }

    public virtual void Tick(Frame frame) { }
}

/// A rule that only answers signals.
public abstract class SignalSystem : SystemBase
{
    public sealed override void Tick(Frame frame) { }
}

/// Systems that run in its place, in order, and are switched off and on together.
public class SystemGroup(string name, params SystemBase[] children) : SignalSystem
{
    public string Name => name;
    public IReadOnlyList<SystemBase> Children => children;
}

/// A rule that runs every tick for each entity with this component. See `EntityFilter` for which those are.
public abstract class SystemFor<A> : SystemBase where A : unmanaged, IComponent
{
    public sealed override void Tick(Frame frame)
    {
        foreach (var entity in frame.With<A>())
        {
            if (Runs(frame)) Tick(frame, entity, ref frame.Get<A>(entity));
        }
    }

    /// Asked before each entity, since one entity's turn can change the answer for the next.
    protected virtual bool Runs(Frame frame) => true;

    protected abstract void Tick(Frame frame, EntityRef entity, ref A component);
}

/// A rule that runs every tick for each entity with both components.
public abstract class SystemFor<A, B> : SystemFor<A> where A : unmanaged, IComponent where B : unmanaged, IComponent
{
    protected sealed override void Tick(Frame frame, EntityRef entity, ref A first)
    {
        if (frame.TryGet<B>(entity, out var second)) Tick(frame, entity, ref first, ref second.Value);
    }

    protected abstract void Tick(Frame frame, EntityRef entity, ref A first, ref B second);
}
