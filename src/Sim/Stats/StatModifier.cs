namespace Gorvash.Sim;

/// <summary>A stat effect in force on an entity.</summary>
[FrameData(487)]
public partial record struct StatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// <summary>Entity that created it.</summary>
    public EntityRef Creator;
    /// <summary>The affected entity.</summary>
    public EntityRef Self;
    /// <summary>Entity credited with it.</summary>
    public EntityRef Source;
    /// <summary>The altered state that it is part of. A creator's states keep a modifier each, even on the same stat.</summary>
    public eAlteredStateType State;
    /// <summary>Time left.</summary>
    public FP Duration;
    /// <summary>Stat value when it was applied.</summary>
    public FP ValueWhenStarting;
    /// <summary>The effect in force.</summary>
    public StatEffect Effect;

    public readonly FP AmountToApply => OperationsHelper.StackOperationAmount(Effect.Operation, Effect.Amount, Math.Max(1, Stacks));

    public readonly bool CanExpire =>
        Effect.Application is EStatModifierApplication.Temporary or EStatModifierApplication.TemporaryAttackNumber;

    /// <summary>Starts the lifetime anew.</summary>
    public void Init(Frame frame)
    {
        Duration = Effect.Duration;
        if (Effect.Application == EStatModifierApplication.TemporaryAttackNumber) ValueWhenStarting = AttacksMade(frame);
    }

    /// <summary>Lets one tick pass and says whether the modifier is over.</summary>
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
