namespace Gorvash.Sim;

/// <summary>A stat effect in force on an entity.</summary>
[FrameData(487)]
public partial record struct StatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// <summary>Entity that created the modifier, such as an attack or a skill.</summary>
    public EntityRef Creator;
    /// <summary>The affected entity.</summary>
    public EntityRef Self;
    /// <summary>Entity credited with the modifier's effect, such as the attacking hero.</summary>
    public EntityRef Source;
    /// <summary>
    /// The altered state that the modifier belongs to, if any. Each altered
    /// state of a creator has its own modifier, even on the same stat.
    /// </summary>
    public eAlteredStateType State;
    /// <summary>Seconds left. For `TemporaryAttackNumber`, the number of basic attacks for which the modifier lasts.</summary>
    public FP Duration;
    /// <summary>For `TemporaryAttackNumber`: how many basic attacks the affected entity had made when the modifier started.</summary>
    public FP ValueWhenStarting;
    /// <summary>The effect in force.</summary>
    public StatEffect Effect;

    public readonly FP AmountToApply => OperationsHelper.StackOperationAmount(Effect.Operation, Effect.Amount, Math.Max(1, Stacks));

    public readonly bool CanExpire =>
        Effect.Application is EStatModifierApplication.Temporary or EStatModifierApplication.TemporaryAttackNumber;

    /// <summary>Restarts the modifier's lifetime.</summary>
    public void Init(Frame frame)
    {
        Duration = Effect.Duration;
        if (Effect.Application == EStatModifierApplication.TemporaryAttackNumber) ValueWhenStarting = AttacksMade(frame);
    }

    /// <summary>Advances the modifier by one tick. Returns true if it has expired.</summary>
    public bool Tick(Frame frame)
    {
        switch (Effect.Application)
        {
            case EStatModifierApplication.Temporary when Duration > 0:
                Duration -= frame.DeltaTime;
                return Duration <= 0;
            case EStatModifierApplication.TemporaryAttackNumber:
                return AttacksMade(frame) - ValueWhenStarting >= Duration;
            default:
                return false;
        }
    }

    public void SetStacks(int stacks) => Stacks = OperationsHelper.ClampStacks(stacks, MaxStacks);

    public void ResetStacks() => Stacks = 1;

    public readonly void Apply(ref FP value, FP max) => OperationsHelper.ApplyClamped(ref value, Effect.Operation, AmountToApply, max);

    public readonly void DeApply(ref FP value, FP max) =>
        OperationsHelper.ApplyClamped(ref value, OperationsHelper.GetReverseOperation(Effect.Operation), AmountToApply, max);

    public override readonly string ToString() =>
        $"Stat modifier: creator {Creator} self {Self}, source {Source}, stat type {Effect.StatType}, Application {Effect.Application}, "
        + $"operation {Effect.Operation}, value {Effect.Amount} (Duration: {Effect.Duration})";

    readonly FP AttacksMade(Frame frame) =>
        frame.TryGet<Statistics>(Self, out var statistics) ? statistics.Value.Get(frame, eStatisticType.BASIC_ATTACK_COUNT) : 0;
}

public interface ISignalOnStatModifierAdded : ISignal
{
    void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier);
}

public interface ISignalOnStatModifierRemoved : ISignal
{
    void OnStatModifierRemoved(Frame frame, EntityRef entity, EStatType type, StatModifier modifier);
}

[Event(7, Synced = true)]
public readonly partial record struct EventStatModifierAdded(EntityRef entity, EStatType type, StatModifier modifier);

[Event(8, Synced = true)]
public readonly partial record struct EventStatModifierRemoved(EntityRef entity, EStatType type, StatModifier modifier);
