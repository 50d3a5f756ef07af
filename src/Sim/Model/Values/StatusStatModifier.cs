namespace Gorvash.Sim;

/// A status-stat effect in force on an entity.
[FrameData(503)]
public partial record struct StatusStatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// An application is due.
    public bool ShouldBeTriggered;
    /// Entity that created it.
    public EntityRef Creator;
    /// The affected entity.
    public EntityRef Self;
    /// Entity credited with it.
    public EntityRef Source;
    /// Time left.
    public FP DurationTimer;
    /// Time to the next application.
    public FP TriggerTimer;
    /// The effect in force.
    public StatusStatEffect Effect;
}
