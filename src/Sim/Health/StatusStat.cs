namespace Gorvash.Sim;

/// The values that a fighter uses up and regains.
public enum EStatusStatType : byte
{
    None = 0,
    Health = 1,
    ShieldCount = 2,
}

/// A change to a status stat.
[FrameData(499)]
public partial record struct StatusStatEffect
{
    /// How the change is applied over time.
    public EStatusStatModifierApplication Application;
    public EStatusStatType StatusStatType;
    /// How the amount combines with the value.
    public EOperation Operation;
    public int MaxStacks;
    /// Repeated applications stack.
    public bool IsStackable;
    public FP Amount;
    /// Time between applications, in seconds.
    public FP Cadence;
    /// Total duration, in seconds.
    public FP Duration;
}

/// How a change to a status stat is spread over time.
public enum EStatusStatModifierApplication : byte
{
    None = 0,
    OneTime = 1,
    ContinuousTemporal = 2,
    ContinuousFixed = 3,
}
