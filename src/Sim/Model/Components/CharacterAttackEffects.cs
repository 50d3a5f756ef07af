namespace Gorvash.Sim;

/// Effects a hero adds to every attack it creates.
[FrameData(653)]
public partial struct CharacterAttackEffects : IComponent
{
    /// Stat effects added to the hero's attacks.
    [AllocatedOnAdd] public FrameList<StatEffect> StatEffects;
    /// Status-stat effects added to the hero's attacks.
    [AllocatedOnAdd] public FrameList<StatusStatEffect> StatusStatEffects;
}
