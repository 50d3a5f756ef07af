namespace Gorvash.Sim;

/// An attack type added to a technique's attacks by some entity.
[FrameData(379)]
public partial record struct AttackTypeModifier
{
    public eAttackType Type;
    /// Entity that added it.
    public EntityRef Creator;
}
