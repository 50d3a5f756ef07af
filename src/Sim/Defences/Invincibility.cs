namespace Gorvash.Sim;

/// Temporary invincibility with a deactivation delay.
[FrameData(827)]
public partial struct Invincibility : IComponent
{
    /// The entity cannot be damaged.
    public bool IsActive;
    /// Countdown before invincibility ends.
    public Timer DeactivationDelayTimer;

    /// Lasts until somebody ends it.
    public void Activate()
    {
        DeactivationDelayTimer.Reset();
        DeactivationDelayTimer.Pause();
        IsActive = true;
    }

    public void DeactivateInstantly()
    {
        DeactivationDelayTimer.Reset();
        IsActive = false;
    }

    public void DeactivateWithDelay(FP delay)
    {
        DeactivationDelayTimer.SetMaxTime(delay);
        DeactivationDelayTimer.Resume();
    }

    public void Tick(Frame frame)
    {
        if (!IsActive || DeactivationDelayTimer.HasFinished) return;

        DeactivationDelayTimer.Tick(frame);
        if (DeactivationDelayTimer.HasFinished) DeactivateInstantly();
    }
}

/// Ends an invincibility whose delay has run out.
public sealed class InvincibilitySystem : GameplaySystem<Invincibility>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Invincibility invincibility) => invincibility.Tick(frame);
}
