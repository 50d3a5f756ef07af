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
