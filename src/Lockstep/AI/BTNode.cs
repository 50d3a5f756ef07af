namespace Gorvash.Lockstep;

public enum BTStatus { Success, Failure, Running }

/// <summary>A node or a service. It is part of an asset, so its fields are parameters; its state goes into slots of the agent.</summary>
public abstract class BTPart : IAssetPart
{
    /// <summary>The tree keeps its own account of the part in this slot. The part's slots follow.</summary>
    internal int FirstSlot;

    /// <summary>How many numbers it keeps for each agent. They start at zero and are never reset for it.</summary>
    protected internal virtual int SlotCount => 0;

    internal virtual IEnumerable<BTPart?> Parts => [];

    protected ref FP Slot(in BTContext context, int index = 0) => ref context.Slot(FirstSlot + 1 + index);
}

public abstract class BTNode : BTPart
{
    /// <summary>They run in the ticks in which the walk comes through this node.</summary>
    public BTService[] Services = [];

    internal override IEnumerable<BTPart?> Parts => Services;

    internal BTStatus Run(in BTContext context)
    {
        foreach (var service in Services) service.Run(context);

        // A node that was left running goes on only in the very next walk. After that it was interrupted, and starts over.
        var isEntering = context.Slot(FirstSlot).Raw != context.Walk;
        if (isEntering) OnEnter(context);

        var status = Update(context, isEntering);
        context.Slot(FirstSlot).Raw = status == BTStatus.Running ? context.Walk + 1 : 0;
        return status;
    }

    protected virtual void OnEnter(in BTContext context) { }

    private protected abstract BTStatus Update(in BTContext context, bool isEntering);
}

/// <summary>Something that a tree does.</summary>
public abstract class BTLeaf : BTNode
{
    protected abstract BTStatus OnUpdate(in BTContext context);

    private protected sealed override BTStatus Update(in BTContext context, bool isEntering) => OnUpdate(context);
}

/// <summary>Runs its child while a condition holds, and fails otherwise.</summary>
public abstract class BTDecorator : BTNode
{
    public BTNode? Child;

    /// <summary>False for one that is asked only before its child starts, and then lets it finish.</summary>
    protected virtual bool Interrupts => true;

    internal override IEnumerable<BTPart?> Parts => [.. base.Parts, Child];

    protected abstract bool Check(in BTContext context);

    private protected sealed override BTStatus Update(in BTContext context, bool isEntering) =>
        (isEntering || Interrupts) && !Check(context) ? BTStatus.Failure : Child!.Run(context);
}

/// <summary>Something that a tree does on the side, every so often.</summary>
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
