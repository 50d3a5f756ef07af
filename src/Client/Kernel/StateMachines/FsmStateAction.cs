namespace Gorvash.Client.Kernel;

/// One thing that a state does. Its services come through its constructor; the graph fills its public members.
public abstract class FsmStateAction
{
    /// The machine whose graph holds this action.
    protected Fsm Machine => Graph.Owner;

    internal FsmGraph Graph { get; set; } = null!;

    /// Entered, and not yet left.
    internal bool IsEntered { get; set; }

    internal bool IsFinished { get; set; }

    public virtual void OnEnter() => Finish();

    /// In every step of the graph, until the action finishes.
    public virtual void OnUpdate() { }

    public virtual void OnExit() { }

    /// Once all actions of the state have finished, it receives the event "FINISHED". May be called from a callback.
    protected void Finish() => Graph.Finish(this);

    /// Sends an event to the action's own graph. Does nothing without a name, or once the state was left.
    protected void Event(FsmEvent? raised)
    {
        if (IsEntered && raised is { Name: not "" }) Graph.Send(raised.Name);
    }
}

/// An event that an action can raise, by the name that the graph gives it. By this type the checker knows it from other texts.
public sealed record FsmEvent(string Name)
{
    public static implicit operator FsmEvent(string name) => new(name);
}

/// An action that is done as soon as its state is entered.
public abstract class InstantAction : FsmStateAction
{
    public sealed override void OnEnter()
    {
        Act();
        Finish();
    }

    protected abstract void Act();
}
