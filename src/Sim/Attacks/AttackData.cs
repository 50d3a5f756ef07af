namespace Gorvash.Sim;

/// <summary>How a kind of attack behaves: its life from creation to end, and whom it may hit.</summary>
[AssetKind(103)]
public abstract partial class AttackData : Asset
{
    /// <summary>Whether the attack hits each entity at most once, and each hit uses up its `Penetration`.</summary>
    public bool CalculatePenetration;

    public bool IgnoreOwner;
    public bool HitEnemies;
    public bool HitCharacters;
    public bool HitStatics;

    /// <summary>Whether the attack ends when it hits an entity and has no penetration left.</summary>
    public bool DestroyOnHitDynamic;

    public bool DestroyOnHitStatic;
    public AssetRef<AttackTrajectoryData> Trajectory;

    public void OnCreate(Frame frame, EntityRef attackEntity, EntityRef source)
    {
        frame.Signals.OnCreateAttack(attackEntity, source);
        frame.Events.AttackCreated(attackEntity, source);
        if (!frame.Exists(attackEntity)) return;

        ref var statistics = ref frame.GetOrAdd<Statistics>(attackEntity);
        statistics.Initialize(frame);
        statistics.TrySetStatistic(frame, eStatisticType.ATTACK_ENEMIES_PENETRATED, 0);
        OnCreateInternal(frame, attackEntity, source);
    }

    public void OnUpdate(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        if (CheckIfDisableBecauseNoSource(frame, attack))
        {
            frame.LogInfo($"Attack {attackEntity} has to be disabled. Removing the attack.");
            OnDisable(frame, attackEntity, disabledByImpact: false);
            return;
        }

        attack.TTLtimer.Tick(frame);
        OnUpdateInternal(frame, attackEntity, ref attack);
    }

    /// <summary>Ends the attack, unless a reaction to its own hit has ended it already.</summary>
    public virtual void OnDisable(Frame frame, EntityRef attackEntity, bool disabledByImpact)
    {
        if (!frame.Exists(attackEntity)) return;

        if (frame.TryGet<Statistics>(attackEntity, out var statistics)) statistics.Value.Dispose(frame);
        frame.Signals.OnDisableAttack(attackEntity);
        frame.Events.AttackEnd(attackEntity, disabledByImpact);
        frame.Destroy(attackEntity);
    }

    public virtual bool CheckIfDisableBecauseNoSource(Frame frame, in Attack attack) => !frame.Exists(attack.Source);

    protected virtual void OnCreateInternal(Frame frame, EntityRef attackEntity, EntityRef source) { }

    protected abstract void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack);

    protected void MoveAttack(Frame frame, EntityRef attackEntity) => frame.Find(Trajectory)?.Move(frame, attackEntity);

    /// <summary>Returns the entities that the attack hits with this shape now, and uses up its penetration for them.</summary>
    protected Overlaps GetOverlaps(Frame frame, in Shape2D shape, EntityRef attackEntity, ref Attack attack)
    {
        ref var transform = ref frame.Get<Transform2D>(attackEntity);
        var layers = LayerConstants.GetLayerMask(frame, HitCharacters, HitEnemies, HitStatics, false);
        var hits = PhysicsHelper.OverlapShape(frame, transform, layers, shape);
        return hits.IsEmpty ? default : CheckValidHits(frame, hits, ref attack, ref transform);
    }

    Overlaps CheckValidHits(Frame frame, ReadOnlySpan<Hit> hits, ref Attack attack, ref Transform2D transform)
    {
        var targets = frame.Scratch<AttackTarget>(hits.Length);
        var count = 0;
        var destroyed = false;
        foreach (ref readonly var hit in hits)
        {
            if (hit.IsStatic && DestroyOnHitStatic) return new([], shouldBeDestroyed: true);
            if (!CanHit(frame, attack, hit.Entity)) continue;

            bool shouldHit = true, usedUp = false;
            if (CalculatePenetration) attack.ApplyPenetration(frame, hit.Entity, out shouldHit, out usedUp);
            if (usedUp && DestroyOnHitDynamic) (transform.Position, destroyed) = (hit.Point, true);
            if (shouldHit) targets[count++] = new(hit.Entity, CalculateRecoilDirectionFromCenter(frame, hit.Entity, transform));
        }

        return new(targets[..count], destroyed);
    }

    bool CanHit(Frame frame, in Attack attack, EntityRef entity) =>
        !(IgnoreOwner && entity == attack.Source)
        && frame.TryGet<Health>(entity, out var health) && !health.Value.IsDead
        && (HitEnemies || !frame.Has<Enemy>(entity))
        && (HitCharacters || !frame.Has<Character>(entity))
        && !attack.CheckIfEntityShouldBeIgnored(frame, entity)
        && StatusStatsHelper.GetCurrentValue(frame, entity, EStatusStatType.Health) > 0;

    static FPVector2 CalculateRecoilDirectionFromCenter(Frame frame, EntityRef target, in Transform2D attackTransform) =>
        (frame.Get<Transform2D>(target).Position - attackTransform.Position).Normalized;

    /// <summary>An entity to hit, and the direction in which the hit pushes it.</summary>
    protected readonly record struct AttackTarget(EntityRef Entity, FPVector2 Direction);

    protected readonly ref struct Overlaps(ReadOnlySpan<AttackTarget> targets, bool shouldBeDestroyed)
    {
        public readonly ReadOnlySpan<AttackTarget> Targets = targets;
        public readonly bool ShouldBeDestroyed = shouldBeDestroyed;
    }
}
