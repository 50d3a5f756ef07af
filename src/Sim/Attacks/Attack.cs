namespace Gorvash.Sim;

/// <summary>One attack in flight or on the ground: damage, lifetime, hit effects.</summary>
[FrameData(577)]
public partial struct Attack : IComponent
{
    /// <summary>How many more entities the attack passes through.</summary>
    public short Penetration;
    public bool IsMelee;
    /// <summary>The attack's hits count as auto-technique hits for skill conditionals.</summary>
    public bool TriggerSkillConditionalsAsAutoTechnique;
    /// <summary>Altered states applied on hit.</summary>
    [AllocatedOnAdd] public FrameList<AlteredStateConfiguration> AlteredStates;
    [AllocatedOnAdd] public FrameList<eAttackType> AttackTypes;
    /// <summary>Entities the attack does not hit.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> IgnoredEntities;
    /// <summary>Entities already hit while penetrating.</summary>
    public FrameList<EntityRef> PenetrationEntityHits;
    /// <summary>Stat effects applied on hit.</summary>
    public FrameList<StatEffect> StatEffects;
    /// <summary>Status-stat effects applied on hit.</summary>
    public FrameList<StatusStatEffect> StatusStatEffects;
    public AssetRef<AttackData> AttackData;
    /// <summary>The entity that created the attack (a technique or generator).</summary>
    public EntityRef Creator;
    public EntityRef Self;
    /// <summary>The entity credited with the attack (hero or enemy).</summary>
    public EntityRef Source;
    /// <summary>The targeted entity, if any.</summary>
    public EntityRef Target;
    /// <summary>Seconds before an area attack can hit the same entity again.</summary>
    public FP AreaCooldown;
    /// <summary>Damage per hit.</summary>
    public FP Damage;
    /// <summary>The source's `AutoAttackDamageModifierByDistance` at creation. Hits use the current stat instead.</summary>
    public FP DamageModifierByDistance;
    /// <summary>Share of the damage dealt that heals the source.</summary>
    public FP LifeSteal;
    /// <summary>Share of the damage that is lost for each entity that the attack has passed through.</summary>
    public FP PenetrationDiminish;
    /// <summary>Push-back applied to the hit entity.</summary>
    public FP Recoil;
    /// <summary>Lifetime in seconds.</summary>
    public FP TTL;
    /// <summary>Size of the attack's shape.</summary>
    public FPVector2 Extents;
    /// <summary>Aimed position.</summary>
    public FPVector2 TargetPosition;
    /// <summary>Lifetime countdown.</summary>
    public Timer TTLtimer;

    /// <summary>Share of the lifetime that has passed, from 0 to 1. Always 1 for an attack without a lifetime.</summary>
    public readonly FP TTLPercentage => TTL == 0 ? 1 : 1 - TTLtimer.TimeLeft / TTL;

    /// <summary>Replaces the lists of effects and of entities already hit by empty ones.</summary>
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

    /// <summary>Copies the configuration. If it has no stat effects or no status-stat effects, the attack keeps its old ones.</summary>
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

    /// <summary>
    /// Decides what happens when the attack touches an entity. Each entity is hit only
    /// once. The attack passes through `Penetration` entities and ends at the next one.
    /// </summary>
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

/// <summary>The element of an attack.</summary>
public enum eAttackType : byte
{
    Normal = 0,
    Fire = 1,
    Ice = 2,
    Electric = 3,
}
