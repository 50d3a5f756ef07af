namespace Gorvash.Client.Kernel;

/// <summary>One thing that a state does. Its services come through its constructor; the graph fills its public members.</summary>
public abstract class FsmStateAction
{
    /// <summary>The machine whose graph holds this action.</summary>
    protected Fsm Machine => Graph.Owner;

    internal FsmGraph Graph { get; set; } = null!;

    /// <summary>Entered, and not yet left.</summary>
    internal bool IsEntered { get; set; }

    internal bool IsFinished { get; set; }

    public virtual void OnEnter() => Finish();

    /// <summary>Called in every update of the graph until the action finishes.</summary>
    public virtual void OnUpdate() { }

    public virtual void OnExit() { }

    /// <summary>Finishes the action, even from a callback. A state gets the event "FINISHED" once all its actions have finished.</summary>
    protected void Finish() => Graph.Finish(this);

    /// <summary>Sends an event to the action's own graph. Does nothing without a name, or once the state was left.</summary>
    protected void Event(FsmEvent? raised)
    {
        if (IsEntered && raised is { Name: not "" }) Graph.Send(raised.Name);
    }
}

/// <summary>An event that an action can raise, named in the graph's JSON. The type lets the checker find these names.</summary>
public sealed record FsmEvent(string Name)
{
    public static implicit operator FsmEvent(string name) => new(name);
}

/// <summary>An action that is done as soon as its state is entered.</summary>
public abstract class InstantAction : FsmStateAction
{
    public sealed override void OnEnter()
    {
        Act();
        Finish();
    }

    protected abstract void Act();
}
