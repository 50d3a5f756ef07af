namespace Gorvash.Sim;

// The cycle: cooling down, ready, triggered, waiting for the animation, active, finished.
/// <summary>A hero's definitive (ultimate) technique.</summary>
[FrameData(733)]
public partial struct DefinitiveTechnique : IComponent
{
    /// <summary>The technique is being performed.</summary>
    public bool IsTriggered;
    /// <summary>The technique waits for its animation before acting.</summary>
    public bool IsWaitingAnimationAttack;
    /// <summary>Entities the technique created.</summary>
    [AllocatedOnAdd] public FrameList<EntityRef> SpawnedHelpers;
    public EntityRef Self;
    /// <summary>The owning hero.</summary>
    public EntityRef Source;
    /// <summary>Time between two uses.</summary>
    public FP Cooldown;
    /// <summary>How long one use lasts.</summary>
    public FP TTL;
    /// <summary>Aim of the current use.</summary>
    public FPVector2 Direction;
    /// <summary>Countdown until the technique is ready.</summary>
    public Timer CooldownTimer;
    /// <summary>Countdown of the current use.</summary>
    public Timer TTLTimer;
    /// <summary>Countdown of the animation wait.</summary>
    public Timer WaitForAnimationTimer;
    /// <summary>Id of the definitive-technique data asset.</summary>
    public QStringUtf8_27 TechniqueDataId;

    /// <summary>About a millisecond. Anything shorter counts as no time at all.</summary>
    internal static readonly FP Instant = FP.FromRaw(66);

    /// <summary>Whether the technique can be used now. Always false if `TechniqueDataId` is empty.</summary>
    public readonly bool IsReady => CooldownTimer.HasFinished && !IsTriggered && !IsWaitingAnimationAttack && !TechniqueDataId.IsEmpty;

    /// <summary>Seconds until the technique can be used again. A use may last longer than the cooldown, and must end first.</summary>
    public readonly FP TimeToReady => IsTriggered ? FPMath.Max(CooldownTimer.TimeLeft, TTLTimer.TimeLeft) : CooldownTimer.TimeLeft;

    public readonly DefinitiveTechniqueData? FindData(Frame frame) => frame.FindDynamic<DefinitiveTechniqueData>(TechniqueDataId);

    /// <summary>Assigns the technique to its hero and starts the cooldown, so it isn't ready when the match begins.</summary>
    public void Initialize(Frame frame, EntityRef hero)
    {
        Source = hero;
        RestartCooldown(frame);
    }

    /// <summary>
    /// Starts a use. The length of `direction` is the strength of the aim. A
    /// use that is still running is cancelled, without its finishing effects.
    /// </summary>
    public void Trigger(Frame frame, FPVector2 direction)
    {
        Direction = FPVector2.Up;
        StopWaiting();
        Deactivate();
        if (!frame.Exists(Source) || FindData(frame) is not { } data) return;

        // Input can encode aims with a length of up to 10, which would reach ten times as far.
        Direction = FPVector2.ClampMagnitude(direction, 1);
        RestartCooldown(frame);
        frame.Events.DefinitiveTechniqueTrigger(Self, Source);
        frame.Signals.OnDefinitiveTechniqueTrigger(Source, Self);

        if (data.delayAnimation > 0)
        {
            WaitForAnimationTimer.SetMaxTime(data.delayAnimation);
            IsWaitingAnimationAttack = true;
        }
        else
        {
            Perform(frame);
        }
    }

    public void Update(Frame frame)
    {
        var wasReady = IsReady;
        CooldownTimer.Tick(frame);

        if (IsWaitingAnimationAttack && RunsOut(frame, ref WaitForAnimationTimer))
        {
            Perform(frame);
            StopWaiting();
        }

        if (IsTriggered && RunsOut(frame, ref TTLTimer))
        {
            FindData(frame)?.Finish(frame, ref this);
            Deactivate();
        }

        if (!wasReady && IsReady) frame.Signals.OnDefinitiveTechniqueReady(Source, Self);
    }

    /// <summary>Shortens the current cooldown by some seconds. Returns false if it was already over.</summary>
    public bool Hasten(Frame frame, FP seconds)
    {
        if (CooldownTimer.HasFinished) return false;

        CooldownTimer.TimeLeft -= seconds;
        if (IsReady) frame.Signals.OnDefinitiveTechniqueReady(Source, Self);
        return true;
    }

    public void Dispose(Frame frame)
    {
        if (IsTriggered) FindData(frame)?.Dispose(frame, ref this);
    }

    void Perform(Frame frame)
    {
        if (FindData(frame) is not { } data) return;

        data.Start(frame, Direction, ref this);
        if (!frame.Exists(Source)) return;

        TTL = data.GetTTL(frame, Source, Direction);
        if (TTL < Instant) return;

        TTLTimer.SetMaxTime(TTL);
        IsTriggered = true;
    }

    void RestartCooldown(Frame frame)
    {
        Cooldown = StatsHelper.GetCurrentValueWithModifiers(frame, Source, EStatType.DefinitiveAttackCooldown);
        CooldownTimer.SetMaxTime(Cooldown);
    }

    void StopWaiting()
    {
        IsWaitingAnimationAttack = false;
        WaitForAnimationTimer.Reset();
    }

    void Deactivate()
    {
        IsTriggered = false;
        TTLTimer.Reset();
    }

    static bool RunsOut(Frame frame, ref Timer timer)
    {
        timer.Tick(frame);
        return timer.HasFinished;
    }
}

/// <summary>Updates every ultimate: its cooldown, its start and its end.</summary>
public sealed class DefinitiveTechniqueSystem : GameplaySystem<DefinitiveTechnique>
{
    protected override void Tick(Frame frame, EntityRef entity, ref DefinitiveTechnique technique) => technique.Update(frame);
}
