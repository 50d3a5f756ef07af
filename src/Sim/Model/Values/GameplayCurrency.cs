namespace Gorvash.Sim;

/// One in-match currency amount.
[FrameData(421)]
public partial record struct GameplayCurrency
{
    public eGameplayCurrencyType type;
    public int value;
}
