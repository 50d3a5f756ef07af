namespace Gorvash.Sim;

/// A shield that absorbs attacks and recharges.
[FrameData(919)]
public partial struct Shield : IComponent
{
    /// The shield is up.
    public bool IsActive;
    /// The shielded entity.
    public EntityRef Self;
    /// Countdown until the shield recharges.
    public Timer CooldownTimer;
}
