namespace Gorvash.Sim;

/// <summary>A status-stat effect in force on an entity.</summary>
[FrameData(503)]
public partial record struct StatusStatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// <summary>An application is due.</summary>
    public bool ShouldBeTriggered;
    /// <summary>Entity that created it.</summary>
    public EntityRef Creator;
    /// <summary>The affected entity.</summary>
    public EntityRef Self;
    /// <summary>Entity credited with it.</summary>
    public EntityRef Source;
    /// <summary>The altered state that it is part of. A creator's states keep a modifier each, even on the same status stat.</summary>
    public eAlteredStateType State;
    /// <summary>Time left.</summary>
    public FP DurationTimer;
    /// <summary>Time to the next application.</summary>
    public FP TriggerTimer;
    /// <summary>The effect in force.</summary>
    public StatusStatEffect Effect;

    public readonly FP AmountToApply => OperationsHelper.StackOperationAmount(Effect.Operation, Effect.Amount, Math.Max(1, Stacks));

    public readonly bool HasCadence => IsContinuous && Effect.Cadence > 0;

    public readonly bool HasDuration => Effect.Application == EStatusStatModifierApplication.ContinuousTemporal && Effect.Duration > 0;

    readonly bool IsContinuous =>
        Effect.Application is EStatusStatModifierApplication.ContinuousTemporal or EStatusStatModifierApplication.ContinuousFixed;

    /// <summary>Starts duration and cadence anew.</summary>
    public void Init()
    {
        DurationTimer = Effect.Duration;
        if (!IsContinuous) return;

        ShouldBeTriggered = false;
        TriggerTimer = 0;
    }

    /// <summary>Lets one tick pass and says whether the modifier is over.</summary>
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
