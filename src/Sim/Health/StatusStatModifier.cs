namespace Gorvash.Sim;

/// A status-stat effect in force on an entity.
[FrameData(503)]
public partial record struct StatusStatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// An application is due.
    public bool ShouldBeTriggered;
    /// Entity that created it.
    public EntityRef Creator;
    /// The affected entity.
    public EntityRef Self;
    /// Entity credited with it.
    public EntityRef Source;
    /// The altered state that it is part of. A creator's states keep a modifier each, even on the same status stat.
    public eAlteredStateType State;
    /// Time left.
    public FP DurationTimer;
    /// Time to the next application.
    public FP TriggerTimer;
    /// The effect in force.
    public StatusStatEffect Effect;

    public readonly FP AmountToApply => OperationsHelper.StackOperationAmount(Effect.Operation, Effect.Amount, Math.Max(1, Stacks));

    public readonly bool HasCadence => IsContinuous && Effect.Cadence > 0;

    public readonly bool HasDuration => Effect.Application == EStatusStatModifierApplication.ContinuousTemporal && Effect.Duration > 0;

    readonly bool IsContinuous =>
        Effect.Application is EStatusStatModifierApplication.ContinuousTemporal or EStatusStatModifierApplication.ContinuousFixed;

    /// Starts duration and cadence anew.
    public void Init()
    {
        DurationTimer = Effect.Duration;
        if (!IsContinuous) return;

        ShouldBeTriggered = false;
        TriggerTimer = 0;
    }

    /// Lets one tick pass and says whether the modifier is over.
    public bool Tick(Frame frame)
    {
        if (HasCadence && (TriggerTimer -= frame.DeltaTime) <= 0)
        {
            ShouldBeTriggered = true;
            TriggerTimer += Effect.Cadence;
        }
        return HasDuration && (DurationTimer -= frame.DeltaTime) <= 0;
    }

    public void SetStacks(int stacks) => Stacks = OperationsHelper.ClampStacks(stacks, MaxStacks);

    public void ResetStacks() => Stacks = 1;

    public readonly void Apply(Frame frame, ref FP value, FP max) => ApplyInternal(frame, Effect.Operation, ref value, max);

    public readonly void DeApply(Frame frame, ref FP value, FP max) =>
        ApplyInternal(frame, OperationsHelper.GetReverseOperation(Effect.Operation), ref value, max);

    readonly void ApplyInternal(Frame frame, EOperation operation, ref FP value, FP max)
    {
        if (Effect.StatusStatType == EStatusStatType.Health) Health.ApplyStatusStatModifier(frame, this, operation, ref value, max);
        else OperationsHelper.ApplyClamped(ref value, operation, AmountToApply, max);
    }
}
