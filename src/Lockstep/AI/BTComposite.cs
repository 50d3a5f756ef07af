namespace Gorvash.Lockstep;

public abstract class BTComposite : BTNode
{
    public BTNode[] Children = [];

    internal override IEnumerable<BTPart?> Parts => [.. base.Parts, .. Children];
}

/// <summary>
/// Runs its children in order until one doesn't fail. It starts with the first child in every tick, so an
/// earlier child interrupts a later one.
/// </summary>
sealed class BTSelector : BTComposite
{
    private protected override BTStatus Update(in BTContext context, bool isEntering)
    {
        foreach (var child in Children)
        {
            if (child.Run(context) is var status and not BTStatus.Failure) return status;
        }

        return BTStatus.Failure;
    }
}

/// <summary>Runs its children one after the other, until one fails.</summary>
public sealed class BTSequence : BTComposite
{
    protected internal override int SlotCount => 1;

    private protected override BTStatus Update(in BTContext context, bool isEntering)
    {
        for (var index = isEntering ? 0 : Slot(context).AsInt; index < Children.Length; index++)
        {
            Slot(context) = index;
            if (Children[index].Run(context) is var status and not BTStatus.Success) return status;
        }

        return BTStatus.Success;
    }
}
