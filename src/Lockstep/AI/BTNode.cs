namespace Gorvash.Lockstep;

public enum BTStatus { Success, Failure, Running }

/// <summary>
/// A node or service of a behaviour tree. It is part of an asset, so its fields are parameters; its state
/// is kept in slots of the agent.
/// </summary>
public abstract class BTPart : IAssetPart
{
    /// <summary>
    /// Index of the part's first slot in the agent. The tree uses this slot itself; the `SlotCount` slots of the part follow it.
    /// </summary>
    internal int FirstSlot;

    /// <summary>How many numbers this part stores for each agent. They start at 0, and only the part itself changes them.</summary>
    protected internal virtual int SlotCount => 0;

    internal virtual IEnumerable<BTPart?> Parts => [];

    protected ref FP Slot(in BTContext context, int index = 0) => ref context.Slot(FirstSlot + 1 + index);
}

public abstract class BTNode : BTPart
{
    /// <summary>Services that run, at their own intervals, in the ticks in which this node runs.</summary>
    public BTService[] Services = [];

    internal override IEnumerable<BTPart?> Parts => Services;

    internal BTStatus Run(in BTContext context)
    {
        foreach (var service in Services) service.Run(context);

        // A running node continues only if the very next walk reaches it. Otherwise it was interrupted, and starts over.
        var isEntering = context.Slot(FirstSlot).Raw != context.Walk;
        if (isEntering) OnEnter(context);

        var status = Update(context, isEntering);
        context.Slot(FirstSlot).Raw = status == BTStatus.Running ? context.Walk + 1 : 0;
        return status;
    }

    protected virtual void OnEnter(in BTContext context) { }

    private protected abstract BTStatus Update(in BTContext context, bool isEntering);
}

/// <summary>An action of a behaviour tree.</summary>
public abstract class BTLeaf : BTNode
{
    protected abstract BTStatus OnUpdate(in BTContext context);

    private protected sealed override BTStatus Update(in BTContext context, bool isEntering) => OnUpdate(context);
}

/// <summary>Runs its child while a condition holds, and fails otherwise.</summary>
public abstract class BTDecorator : BTNode
{
    public BTNode? Child;

    /// <summary>
    /// Whether the condition is checked in every tick. If false, it is checked only before the child starts, which can then finish.
    /// </summary>
    protected virtual bool Interrupts => true;

    internal override IEnumerable<BTPart?> Parts => [.. base.Parts, Child];

    protected abstract bool Check(in BTContext context);

    private protected sealed override BTStatus Update(in BTContext context, bool isEntering) =>
        (isEntering || Interrupts) && !Check(context) ? BTStatus.Failure : Child!.Run(context);
}

/// <summary>A task that runs at an interval while the tree runs the node to which it belongs.</summary>
public abstract class BTService : BTPart
{
    /// <summary>In seconds.</summary>
    public FP Interval;

    protected abstract void OnUpdate(in BTContext context);

    internal void Run(in BTContext context)
    {
        ref var waited = ref context.Slot(FirstSlot);
        waited += context.Frame.DeltaTime;
        if (waited < Interval) return;

        waited = 0;
        OnUpdate(context);
    }
}
