namespace Gorvash.Sim;

/// An altered state to apply and for how long.
[FrameData(367)]
public partial record struct AlteredStateConfiguration
{
    public eAlteredStateType Type;
    /// How long it lasts, in seconds.
    public FP Duration;
}

/// One altered state on an entity.
[FrameData(359)]
public partial record struct AlteredState
{
    public eAlteredStateType Type;
    /// The state is in force.
    public bool IsActive;
    /// Entity that created it.
    public EntityRef Creator;
    /// The affected entity.
    public EntityRef Self;
    /// Entity credited with it.
    public EntityRef Source;
    /// Remaining duration.
    public Timer DurationTimer;
    /// Id of its altered-state data asset.
    public QStringUtf8_27 DataId;

    public void Apply(Frame frame, EntityRef creator, EntityRef source, EntityRef target, AlteredStateConfiguration configuration)
    {
        Self = target;
        Source = source;
        Creator = creator;
        Type = configuration.Type;
        DataId = AlteredStateData.IdOf(Type);
        frame.FindDynamic<AlteredStateData>(DataId)?.OnApply(frame, creator, source, target, Type);
        DurationTimer.SetMaxTime(configuration.Duration);
        IsActive = true;
        frame.Events.AlteredStateApplied(target, configuration.Type, configuration.Duration);
    }

    public void Update(Frame frame)
    {
        if (!IsActive) return;

        DurationTimer.Tick(frame);
        if (DurationTimer.HasFinished) Deapply(frame);
    }

    public void Deapply(Frame frame)
    {
        if (!IsActive) return;

        frame.Events.AlteredStateDeapplied(Self, Type);
        IsActive = false;
        frame.FindDynamic<AlteredStateData>(DataId)?.OnDeapply(frame, Creator, Self, Type);

        // A skill may have reacted to the removal of the modifiers by applying the state again.
        if (IsActive) return;

        DurationTimer.Reset();
        this = new AlteredState { DurationTimer = DurationTimer };
    }
}
