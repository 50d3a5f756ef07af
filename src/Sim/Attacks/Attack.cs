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

    /// The share of its lifetime that is spent; all of it when it has none.
    public readonly FP TTLPercentage => TTL == 0 ? 1 : 1 - TTLtimer.TimeLeft / TTL;

    /// Starts over without effects and without anybody hit.
    public void Initialize(Frame frame)
    {
        Dispose(frame);
        StatEffects = frame.NewList<StatEffect>();
        StatusStatEffects = frame.NewList<StatusStatEffect>();
        PenetrationEntityHits = frame.NewList<EntityRef>();
    }

    public void Dispose(Frame frame)
    {
        frame.Free(ref StatEffects);
        frame.Free(ref StatusStatEffects);
        frame.Free(ref PenetrationEntityHits);
    }

    /// Effects that the configuration does not give stay as they are.
    public void SetData(Frame frame, in AttackConfiguration configuration)
    {
        Damage = configuration.Damage;
        DamageModifierByDistance = configuration.DamageModifierByDistance;
        Recoil = configuration.Recoil;
        Penetration = configuration.Penetration;
        PenetrationDiminish = configuration.PenetrationDiminish;
        Extents = configuration.Extents;
        AreaCooldown = configuration.AreaCooldown;
        LifeSteal = configuration.LifeSteal;
        IsMelee = configuration.IsMelee;

        if (!configuration.StatModifiers.IsEmpty) Refill(frame, ref StatEffects, configuration.StatModifiers);
        if (!configuration.StatusStatModifiers.IsEmpty) Refill(frame, ref StatusStatEffects, configuration.StatusStatModifiers);
        SetAttackTypes(frame, configuration.AttackTypes);
        SetAlteredStates(frame, configuration.AlteredStates);
        frame.Events.AttackDataChanged(Self);
    }

    public void SetAttackTypes(Frame frame, ReadOnlySpan<eAttackType> types) =>
        Refill(frame, ref AttackTypes, types.IsEmpty ? AttackConfiguration.NormalOnly : types);

    public void SetAlteredStates(Frame frame, ReadOnlySpan<AlteredStateConfiguration> states) => Refill(frame, ref AlteredStates, states);

    public void StartLifetime(FP seconds)
    {
        TTL = seconds;
        TTLtimer.SetMaxTime(seconds);
    }

    public void AddEntityToIgnore(Frame frame, EntityRef entity)
    {
        if (!CheckIfEntityShouldBeIgnored(frame, entity)) frame.Ensure(ref IgnoredEntities).Add(entity);
    }

    public readonly void RemoveEntityToIgnore(Frame frame, EntityRef entity) => GetIgnoredEntities(frame).Remove(entity);
    public readonly bool CheckIfEntityShouldBeIgnored(Frame frame, EntityRef entity) => GetIgnoredEntities(frame).Contains(entity);
    public readonly ListView<EntityRef> GetIgnoredEntities(Frame frame) => frame.Resolve(IgnoredEntities);

    /// Everybody is hit once. The attack passes through `Penetration` of them and is used up by the next.
    public void ApplyPenetration(Frame frame, EntityRef newHit, out bool shouldHit, out bool shouldBeDestroyed)
    {
        var hits = frame.Ensure(ref PenetrationEntityHits);
        shouldHit = !hits.Contains(newHit);
        shouldBeDestroyed = shouldHit && Penetration < 1;
        if (!shouldHit) return;

        hits.Add(newHit);
        if (!shouldBeDestroyed) Penetration--;
    }

    public readonly void ConvertDamageToHeal(Frame frame, FP damage) =>
        StatusStatsHelper.AddModifier(frame, Source, Source, Source, new StatusStatEffect
        {
            Application = EStatusStatModifierApplication.OneTime,
            StatusStatType = EStatusStatType.Health,
            Operation = EOperation.AddFlat,
            Amount = damage * LifeSteal,
        });

    public readonly bool HasType(Frame frame, eAttackType type) => frame.Resolve(AttackTypes).Contains(type);

    public readonly Shape2D GetShape() => Shape2D.Circle(Extents.X);

    internal static void Refill<T>(Frame frame, ref FrameList<T> handle, ReadOnlySpan<T> elements) where T : unmanaged
    {
        frame.Ensure(ref handle).Clear();
        ListHelper.AddElementsToList(frame, handle, elements);
    }
}

/// The element of an attack.
public enum eAttackType : byte
{
    Normal = 0,
    Fire = 1,
    Ice = 2,
    Electric = 3,
}
