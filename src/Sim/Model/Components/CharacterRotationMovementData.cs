namespace Gorvash.Sim;

/// How a hero turns towards targets while attacking.
[FrameData(673)]
public partial struct CharacterRotationMovementData : IComponent
{
    /// Entity the hero turns towards.
    public EntityRef Target;
    /// How long the hero keeps facing its basic technique's target.
    public FP BasicTechiqueDuration;
    /// Last auto-aim angle.
    public FP LastAutoAimDirection;
    /// Last known target position.
    public FPVector2 LastTargetPosition;
    /// Countdown of that facing time.
    public Timer BasicTechiqueDurationTimer;
}
