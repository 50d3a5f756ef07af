using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Finishes after so many seconds of game time.
public sealed class WaitSeconds(Clock clock) : FsmStateAction
{
    double _end;

    public FsmVariable<float> Seconds { get; set; } = new(1);

    public override void OnEnter() => _end = clock.Time + Seconds.Value;

    public override void OnUpdate()
    {
        if (clock.Time >= _end) Finish();
    }
}

/// Raises one of two events.
public sealed class Branch : FsmStateAction
{
    public FsmVariable<bool> If { get; set; } = new(false);

    public FsmEvent? Then { get; set; }

    public FsmEvent? Else { get; set; }

    public override void OnEnter()
    {
        Event(If.Value ? Then : Else);
        Finish();
    }
}

/// Hands over to a machine below this one, and holds the state until an event comes back.
sealed class EnableChild : FsmStateAction
{
    public string Child { get; set; } = "";

    public override void OnEnter()
    {
        if (Machine.Descendants.Find(machine => machine.Name == Child) is { } child) child.Enable();
        else if (Machine is AsyncLoadedFsm loading) loading.EnableSubFsm(Child);
        else Log.Error($"Fsm {Machine.Name} has no machine named {Child} below it. Add one, or correct its graph.");
    }
}

/// Ends this machine and tells the one above how it went.
sealed class ReturnToParent : FsmStateAction
{
    public string With { get; set; } = FsmGraph.Finished;

    public override void OnEnter()
    {
        Machine.Disable();
        Machine.Parent?.SendEvent(With);
    }
}
