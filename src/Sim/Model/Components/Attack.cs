namespace Gorvash.Sim;

/// One attack in flight or on the ground: damage, lifetime, hit effects.
[FrameData(577)]
public partial struct Attack : IComponent
{
    /// How many more entities the attack passes through.
    public short Penetration;
    public bool IsMelee;
    /// The attack's hits count as auto-technique hits for skill conditionals.
    public bool TriggerSkillConditionalsAsAutoTechnique;
    /// Altered states applied on hit.
    [AllocatedOnAdd] public FrameList<AlteredStateConfiguration> AlteredStates;
    [AllocatedOnAdd] public FrameList<eAttackType> AttackTypes;
    /// Entities the attack does not hit.
    [AllocatedOnAdd] public FrameList<EntityRef> IgnoredEntities;
    /// Entities already hit while penetrating.
    public FrameList<EntityRef> PenetrationEntityHits;
    /// Stat effects applied on hit.
    public FrameList<StatEffect> StatEffects;
    /// Status-stat effects applied on hit.
    public FrameList<StatusStatEffect> StatusStatEffects;
    public AssetRef<AttackData> AttackData;
    /// The entity that created the attack (a technique or generator).
    public EntityRef Creator;
    public EntityRef Self;
    /// The entity credited with the attack (hero or enemy).
    public EntityRef Source;
    /// The targeted entity, if any.
    public EntityRef Target;
    /// Time before an area attack can hit an entity again.
    public FP AreaCooldown;
    /// Damage per hit.
    public FP Damage;
    /// How the distance travelled changes the damage.
    public FP DamageModifierByDistance;
    /// Share of the damage dealt that heals the source.
    public FP LifeSteal;
    /// Damage reduction applied per penetrated entity.
    public FP PenetrationDiminish;
    /// Push-back applied to the hit entity.
    public FP Recoil;
    /// Lifetime in seconds.
    public FP TTL;
    /// Size of the attack's shape.
    public FPVector2 Extents;
    /// Aimed position.
    public FPVector2 TargetPosition;
    /// Lifetime countdown.
    public Timer TTLtimer;
}
