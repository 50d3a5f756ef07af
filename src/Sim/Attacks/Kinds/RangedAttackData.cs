namespace Gorvash.Sim;

/// <summary>A projectile. Of several entities touched in one tick, it damages only the first, but all use up its penetration.</summary>
public abstract class RangedAttackData : AttackData
{
    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        MoveAttack(frame, attackEntity);
        var overlaps = GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack);
        if (!overlaps.Targets.IsEmpty) ApplyHits(frame, attackEntity, ref attack, overlaps.Targets[..1]);
        else if (overlaps.ShouldBeDestroyed) frame.Events.AttackImpactStatic(attackEntity);

        if (overlaps.ShouldBeDestroyed) OnDisable(frame, attackEntity, disabledByImpact: true);
    }
}

/// <summary>A hero's projectile.</summary>
public sealed class PlayerRangedAttackData : RangedAttackData;

/// <summary>A projectile that bounces from each entity it hits to the nearest one that it hasn't hit yet.</summary>
public sealed class SequentialRangedAttackData : AttackData
{
    protected override void OnUpdateInternal(Frame frame, EntityRef attackEntity, ref Attack attack)
    {
        MoveAttack(frame, attackEntity);
        var overlaps = GetOverlaps(frame, attack.GetShape(), attackEntity, ref attack);
        if (!overlaps.Targets.IsEmpty)
        {
            ApplyHits(frame, attackEntity, ref attack, overlaps.Targets[..1]);
            if (TryToSetNewTarget(frame, attackEntity, ref attack, overlaps.Targets[0].Entity)) return;
        }

        if (overlaps.ShouldBeDestroyed) OnDisable(frame, attackEntity, disabledByImpact: true);
    }

    static bool TryToSetNewTarget(Frame frame, EntityRef attackEntity, ref Attack attack, EntityRef hitTarget)
    {
        if (!frame.TryGet<SequentialTargetAttack>(attackEntity, out var bounces) || bounces.Value.NumberOfTargets == 0) return false;
        if (!frame.TryGet<Detection>(attackEntity, out var detection)) return false;

        attack.AddEntityToIgnore(frame, attack.Source);
        attack.AddEntityToIgnore(frame, hitTarget);
        if (!TryDetectNewTarget(frame, hitTarget, detection.Value, attack, out var next)) return false;

        bounces.Value.NumberOfTargets--;
        ReconfigureAttack(frame, attackEntity, ref attack, hitTarget, next);
        return true;
    }

    static bool TryDetectNewTarget(Frame frame, EntityRef around, in Detection detection, in Attack attack, out EntityRef newTarget)
    {
        newTarget = EntityRef.None;
        return frame.Find(detection.DetectionData) is { } data
            && data.TryGetDetectedEntity(frame, around, new() { Distance = detection.Distance }, attack.GetIgnoredEntities(frame).Span,
                out newTarget);
    }

    /// <summary>
    /// Sends the attack from the entity it has hit to the next target. Raises the creation
    /// signal and event again, with `from` as the source. The attack loses its stat effects.
    /// </summary>
    static void ReconfigureAttack(Frame frame, EntityRef attackEntity, ref Attack attack, EntityRef from, EntityRef target)
    {
        attack.Initialize(frame);
        attack.Target = target;
        frame.GetOrAdd<AttackTrajectoryInfo>(attackEntity).Target = target;
        attack.StartLifetime(attack.TTL);
        var start = AttackCreationHelpers.GetTargetPosition(frame, from);
        AttackCreationHelpers.Announce(frame, attackEntity, from)?.OnCreate(frame, attackEntity, attack.Source, start, target);
    }
}

/// <summary>An attack that jumps from target to target.</summary>
[FrameData(911)]
public partial struct SequentialTargetAttack : IComponent
{
    /// <summary>How many more targets it jumps to.</summary>
    public ushort NumberOfTargets;
    /// <summary>Not used. `Attack.IgnoredEntities` lists the entities already hit.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> AlreadyTargetedEntities;
}
