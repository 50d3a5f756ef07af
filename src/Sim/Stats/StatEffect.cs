namespace Gorvash.Sim;

/// A change to a stat.
[FrameData(467)]
public partial record struct StatEffect
{
    /// How long the change lasts.
    public EStatModifierApplication Application;
    public EStatType StatType;
    /// How the amount combines with the value.
    public EOperation Operation;
    public int MaxStacks;
    /// Repeated applications stack.
    public bool IsStackable;
    public FP Amount;
    /// Duration of a temporary change, in seconds.
    public FP Duration;
}
