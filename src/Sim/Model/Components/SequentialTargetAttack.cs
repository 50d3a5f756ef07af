namespace Gorvash.Sim;

/// An attack that jumps from target to target.
[FrameData(911)]
public partial struct SequentialTargetAttack : IComponent
{
    /// How many more targets it jumps to.
    public ushort NumberOfTargets;
    /// Entities already hit.
    [AllocatedOnAdd] public FrameList<EntityRef> AlreadyTargetedEntities;
}
