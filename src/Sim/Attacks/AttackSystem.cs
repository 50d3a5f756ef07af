namespace Gorvash.Sim;

/// <summary>Runs every attack until its time is up, and counts its hits.</summary>
public sealed class AttackSystem : GameplaySystem<Attack>, ISignalOnAttackHitEntity
{
    protected override void Tick(Frame frame, EntityRef entity, ref Attack attack)
    {
        if (frame.Find(attack.AttackData) is not { } data) return;

        if (attack.TTLtimer.HasBeenInitialized && attack.TTLtimer.HasFinished) data.OnDisable(frame, entity, disabledByImpact: false);
        else if (!frame.Has<Enemy>(entity) || AlteredStatesHelper.CheckCanAttack(frame, entity, true))
            data.OnUpdate(frame, entity, ref attack);
    }

    public void OnAttackHitEntity(Frame frame, EntityRef attack, EntityRef source, EntityRef target)
    {
        if (frame.TryGet<Statistics>(attack, out var statistics)) statistics.Value.Add(frame, eStatisticType.ATTACK_ENEMIES_PENETRATED, 1);
    }
}

public interface ISignalOnCreateAttack : ISignal
{
    void OnCreateAttack(Frame frame, EntityRef attackEntity, EntityRef sourceEntity);
}

public interface ISignalOnAttackHitEntity : ISignal
{
    void OnAttackHitEntity(Frame frame, EntityRef attack, EntityRef source, EntityRef target);
}

public interface ISignalOnDisableAttack : ISignal
{
    void OnDisableAttack(Frame frame, EntityRef attackEntity);
}

[Event(0)]
public readonly partial record struct EventAttackCreated(EntityRef attack, EntityRef source);

[Event(1)]
public readonly partial record struct EventAttackDataChanged(EntityRef attack);

[Event(2)]
public readonly partial record struct EventAttackImpact(EntityRef attack, EntityRef target);

[Event(3)]
public readonly partial record struct EventAttackImpactStatic(EntityRef attack);

[Event(4)]
public readonly partial record struct EventAttackEnd(EntityRef attack, bool disabledByImpact);
