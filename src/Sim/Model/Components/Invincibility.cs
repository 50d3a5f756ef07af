namespace Gorvash.Sim;

/// Temporary invincibility with a deactivation delay.
[FrameData(827)]
public partial struct Invincibility : IComponent
{
    /// The entity cannot be damaged.
    public bool IsActive;
    /// Countdown before invincibility ends.
    public Timer DeactivationDelayTimer;
}
