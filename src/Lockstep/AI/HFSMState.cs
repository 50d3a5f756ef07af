namespace Gorvash.Lockstep;

/// <summary>A state of a graph. While the machine is in one of its children it is in this state too.</summary>
public sealed class HFSMState
{
    /// <summary>Unique in the whole graph.</summary>
    public string Name = "";

    public AIAction[] OnEnter = [];

    /// <summary>Nested states. Entering this state also enters the first of them.</summary>
    public HFSMState[] Children = [];

    /// <summary>Ways to leave this state. The first one whose conditions hold is taken.</summary>
    public HFSMTransition[] Transitions = [];
}

/// <summary>
/// A transition to another state. It is taken when all conditions hold that it sets: `Event`, `After` and `When`. Without
/// any, it is taken on the next tick.
/// </summary>
public sealed class HFSMTransition
{
    public string To = "";

    /// <summary>If set, the transition is taken only at the moment when this event is triggered.</summary>
    public string? Event;

    /// <summary>Seconds for which the state with this transition must have been active.</summary>
    public FP After;

    public HFSMDecision? When;
}

/// <summary>A condition of a transition. It is part of an asset, so its fields are parameters and never state.</summary>
public abstract class HFSMDecision : IAssetPart
{
    public abstract bool Decide(Frame frame, EntityRef entity);
}

/// <summary>An action of a state machine. It is part of an asset, so its fields are parameters and never state.</summary>
public abstract class AIAction : IAssetPart
{
    public abstract void Execute(Frame frame, EntityRef entity);
}
