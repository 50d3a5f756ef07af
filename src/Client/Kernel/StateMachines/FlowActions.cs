using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>Finishes after `Seconds` of game time.</summary>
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

/// <summary>Raises the event `Then` if the condition `If` is true, and otherwise `Else`.</summary>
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

/// <summary>Enables a sub-machine. This action never finishes, so the state lasts until the sub-machine sends an event.</summary>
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

/// <summary>Disables this machine, and sends the event `With` to its parent.</summary>
sealed class ReturnToParent : FsmStateAction
{
    public string With { get; set; } = FsmGraph.Finished;

    public override void OnEnter()
    {
        Machine.Disable();
        Machine.Parent?.SendEvent(With);
    }
}
