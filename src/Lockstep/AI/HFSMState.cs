namespace Gorvash.Lockstep;

/// <summary>A state of a graph. While the machine is in one of its children it is in this state too.</summary>
public sealed class HFSMState
{
    /// <summary>Unique in the whole graph.</summary>
    public string Name = "";

    public AIAction[] OnEnter = [];

    /// <summary>Entering the state enters the first of these.</summary>
    public HFSMState[] Children = [];

    /// <summary>The first one that holds is taken.</summary>
    public HFSMTransition[] Transitions = [];
}

/// <summary>A way to another state, taken when all the conditions that it gives hold; without any, on the next tick.</summary>
public sealed class HFSMTransition
{
    public string To = "";

    /// <summary>Only at the moment this event is triggered.</summary>
    public string? Event;

    /// <summary>Only after so many seconds in the state that the transition leaves.</summary>
    public FP After;

    public HFSMDecision? When;
}

/// <summary>A question that a transition asks. It is part of an asset, so its fields are parameters and never state.</summary>
public abstract class HFSMDecision : IAssetPart
{
    public abstract bool Decide(Frame frame, EntityRef entity);
}

/// <summary>Something that a graph does. It is part of an asset, so its fields are parameters and never state.</summary>
public abstract class AIAction : IAssetPart
{
    public abstract void Execute(Frame frame, EntityRef entity);
}
