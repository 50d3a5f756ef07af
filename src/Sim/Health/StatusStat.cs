namespace Gorvash.Sim;

/// <summary>The values that a fighter uses up and regains.</summary>
public enum EStatusStatType : byte
{
    None = 0,
    Health = 1,
    ShieldCount = 2,
}

/// <summary>A change to a status stat.</summary>
[FrameData(499)]
public partial record struct StatusStatEffect
{
    /// <summary>How the change is applied over time.</summary>
    public EStatusStatModifierApplication Application;
    public EStatusStatType StatusStatType;
    /// <summary>How the amount combines with the value.</summary>
    public EOperation Operation;
    public int MaxStacks;
    /// <summary>Repeated applications stack.</summary>
    public bool IsStackable;
    public FP Amount;
    /// <summary>Time between applications, in seconds.</summary>
    public FP Cadence;
    /// <summary>Total duration, in seconds.</summary>
    public FP Duration;
}

/// <summary>How a change to a status stat is spread over time.</summary>
public enum EStatusStatModifierApplication : byte
{
    None = 0,
    OneTime = 1,
    ContinuousTemporal = 2,
    ContinuousFixed = 3,
}
