namespace Gorvash.Sim;

/// A stat effect in force on an entity.
[FrameData(487)]
public partial record struct StatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// Entity that created it.
    public EntityRef Creator;
    /// The affected entity.
    public EntityRef Self;
    /// Entity credited with it.
    public EntityRef Source;
    /// Time left.
    public FP Duration;
    /// Stat value when it was applied.
    public FP ValueWhenStarting;
    /// The effect in force.
    public StatEffect Effect;
}
