namespace Gorvash.Sim;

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
