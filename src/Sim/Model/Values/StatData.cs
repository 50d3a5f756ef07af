namespace Gorvash.Sim;

/// One stat of an entity with its modifiers.
[FrameData(463)]
public partial struct StatData
{
    public EStatType Type;
    public FrameList<StatModifier> Modifiers;
    public EntityRef Entity;
    /// Value without modifiers.
    public FP BaseValue;
    /// Value with modifiers applied.
    public FP CurrentValueWithModifiers;
    /// Bounds of the value.
    public StatLimit StatLimit;
}
