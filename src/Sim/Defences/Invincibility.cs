namespace Gorvash.Sim;

/// <summary>Temporary invincibility with a deactivation delay.</summary>
[FrameData(827)]
public partial struct Invincibility : IComponent
{
    /// <summary>The entity cannot be damaged.</summary>
    public bool IsActive;
    /// <summary>Countdown before invincibility ends.</summary>
    public Timer DeactivationDelayTimer;

    /// <summary>Makes the entity invincible until one of the `Deactivate…` methods is called.</summary>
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

/// <summary>Ends an invincibility whose delay has run out.</summary>
public sealed class InvincibilitySystem : GameplaySystem<Invincibility>
{
    protected override void Tick(Frame frame, EntityRef entity, ref Invincibility invincibility) => invincibility.Tick(frame);
}
