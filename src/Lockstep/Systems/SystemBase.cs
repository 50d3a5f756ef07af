namespace Gorvash.Lockstep;

/// <summary>A rule that runs every tick. It receives a signal by implementing the signal's interface.</summary>
public abstract class SystemBase
{
    /// <summary>The index in the list of all systems, in which each group is followed by its members.</summary>
    public int Index { get; internal set; }

    public SystemGroup? Group { get; internal set; }

    /// <summary>Once, before the first tick, when the map's entities exist.</summary>
    public virtual void Initialize(Frame frame) { }

    public virtual void Tick(Frame frame) { }
}

/// <summary>A rule that only answers signals.</summary>
public abstract class SignalSystem : SystemBase
{
    public sealed override void Tick(Frame frame) { }
}

/// <summary>A group of systems. They run in order at the group's place in the list, and are enabled and disabled together.</summary>
public class SystemGroup(string name, params SystemBase[] children) : SignalSystem
{
    public string Name => name;
    public IReadOnlyList<SystemBase> Children => children;
}

/// <summary>A rule that runs every tick for each entity with this component. See `EntityFilter` for which those are.</summary>
public abstract class SystemFor<A> : SystemBase where A : unmanaged, IComponent
{
    public sealed override void Tick(Frame frame)
    {
        foreach (var entity in frame.With<A>())
        {
            if (Runs(frame)) Tick(frame, entity, ref frame.Get<A>(entity));
        }
    }

    /// <summary>
    /// Whether the rule runs for the next entity. This is checked before each one, since a rule's
    /// effect on one entity can change it.
    /// </summary>
    protected virtual bool Runs(Frame frame) => true;

    protected abstract void Tick(Frame frame, EntityRef entity, ref A component);
}

/// <summary>A rule that runs every tick for each entity with both components.</summary>
public abstract class SystemFor<A, B> : SystemFor<A> where A : unmanaged, IComponent where B : unmanaged, IComponent
{
    protected sealed override void Tick(Frame frame, EntityRef entity, ref A first)
    {
        if (frame.TryGet<B>(entity, out var second)) Tick(frame, entity, ref first, ref second.Value);
    }

    protected abstract void Tick(Frame frame, EntityRef entity, ref A first, ref B second);
}
