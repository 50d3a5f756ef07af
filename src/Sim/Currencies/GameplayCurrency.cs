namespace Gorvash.Sim;

/// One in-match currency amount.
[FrameData(421)]
public partial record struct GameplayCurrency
{
    public eGameplayCurrencyType type;
    public int value;

    public void AddAmount(int amount) => value += amount;

    public void RemoveAmount(int amount) => value -= amount;
}

/// What a hero earns within one match.
public enum eGameplayCurrencyType
{
    SOULS = 0,
    POINTS = 1,
}
