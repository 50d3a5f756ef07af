namespace Gorvash.Sim;

/// <summary>A status-stat effect in force on an entity.</summary>
[FrameData(503)]
public partial record struct StatusStatModifier
{
    public int MaxStacks;
    public int Stacks;
    /// <summary>An application is due.</summary>
    public bool ShouldBeTriggered;
    /// <summary>Entity that created the modifier, such as an attack or a skill.</summary>
    public EntityRef Creator;
    /// <summary>The affected entity.</summary>
    public EntityRef Self;
    /// <summary>Entity credited with the modifier's effect, such as the attacking hero.</summary>
    public EntityRef Source;
    /// <summary>
    /// The altered state that the modifier belongs to, if any. Each altered
    /// state of a creator has its own modifier, even on the same status stat.
    /// </summary>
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

    /// <summary>Restarts the duration and the time between applications.</summary>
    public void Init()
    {
        DurationTimer = Effect.Duration;
        if (!IsContinuous) return;

        ShouldBeTriggered = false;
        TriggerTimer = 0;
    }

    /// <summary>Advances the modifier by one tick. Returns true if its duration is over.</summary>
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
