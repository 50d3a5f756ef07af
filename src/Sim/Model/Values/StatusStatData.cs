namespace Gorvash.Sim;

/// One status stat of an entity with its modifiers.
[FrameData(491)]
public partial struct StatusStatData
{
    /// The stat that bounds it (for example `MaxHealth`).
    public EStatType MaxValue;
    public EStatusStatType Type;
    public FrameList<StatusStatModifier> Modifiers;
    public EntityRef Entity;
    public FP CurrentValue;
    public FP InitialValue;
}
