namespace Gorvash.Sim;

/// Per-entity hit cooldowns of an aura or area attack.
[FrameData(599)]
public partial struct AuraEffectCooldown : IComponent
{
    /// Time left before each entity can be hit again.
    public FrameDictionary<EntityRef, FP> CooldownByEntities;
}
