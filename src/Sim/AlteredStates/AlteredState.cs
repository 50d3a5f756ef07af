namespace Gorvash.Sim;

/// <summary>An altered state to apply and for how long.</summary>
[FrameData(367)]
public partial record struct AlteredStateConfiguration
{
    public eAlteredStateType Type;
    /// <summary>How long the state lasts, in seconds.</summary>
    public FP Duration;
}

/// <summary>One altered state on an entity.</summary>
[FrameData(359)]
public partial record struct AlteredState
{
    public eAlteredStateType Type;
    /// <summary>The state is in force.</summary>
    public bool IsActive;
    /// <summary>The entity that applied the state, such as an attack's technique or a booster.</summary>
    public EntityRef Creator;
    /// <summary>The affected entity.</summary>
    public EntityRef Self;
    /// <summary>The entity credited with the state's effects, such as the attacking hero.</summary>
    public EntityRef Source;
    /// <summary>Remaining duration.</summary>
    public Timer DurationTimer;
    /// <summary>Id of the state's `AlteredStateData`.</summary>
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
