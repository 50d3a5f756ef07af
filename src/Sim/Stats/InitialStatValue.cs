namespace Gorvash.Sim;

/// A stat's starting value in hero and enemy data.
[FrameData(433)]
public partial record struct InitialStatValue
{
    public EStatType Type;
    public FP InitialValue;
}
