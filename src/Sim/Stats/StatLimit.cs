namespace Gorvash.Sim;

/// The bounds of a stat.
[FrameData(479)]
public partial record struct StatLimit
{
    public EStatType Type;
    public FP Max;
    public FP Min;
}
