namespace Gorvash.Lockstep;

/// A state of a graph. While the machine is in one of its children it is in this state too.
public sealed class HFSMState
{
    /// Unique in the whole graph.
    public string Name = "";

    public AIAction[] OnEnter = [];

    /// Entering the state enters the first of these.
    public HFSMState[] Children = [];

    /// The first one that holds is taken.
    public HFSMTransition[] Transitions = [];
}

/// A way to another state, taken when all the conditions that it gives hold; without any, on the next tick.
public sealed class HFSMTransition
{
    public string To = "";

    /// Only at the moment this event is triggered.
    public string? Event;

    /// Only after so many seconds in the state that the transition leaves.
    public FP After;

    public HFSMDecision? When;
}

/// A question that a transition asks. It is part of an asset, so its fields are parameters and never state.
public abstract class HFSMDecision : IAssetPart
{
    public abstract bool Decide(Frame frame, EntityRef entity);
}

/// Something that a graph does. It is part of an asset, so its fields are parameters and never state.
public abstract class AIAction : IAssetPart
{
    public abstract void Execute(Frame frame, EntityRef entity);
}
