namespace Gorvash.Sim;

/// Keeps a hero facing whom it has just attacked, wherever it walks.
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

    public readonly bool ShouldAutoTarget => BasicTechiqueDurationTimer.IsActive;

    public void TriggerAutoAttack(Frame frame, EntityRef owner, EntityRef target)
    {
        LastAutoAimDirection = frame.Get<Transform2D>(owner).Rotation;
        Target = target;
        if (frame.TryGet<Transform2D>(target, out var transform)) LastTargetPosition = transform.Value.Position;
        BasicTechiqueDurationTimer.SetMaxTime(BasicTechiqueDuration);
    }

    public void Tick(Frame frame) => BasicTechiqueDurationTimer.Tick(frame);

    /// The rotation that faces the target or, if that is gone, the place where it stood when it was attacked.
    public readonly FP GetTargetAutoAimDirection(Frame frame, EntityRef owner)
    {
        if (!frame.TryGet<Transform2D>(owner, out var own)) return 0;

        var aim = frame.TryGet<Transform2D>(Target, out var target) ? target.Value.Position : LastTargetPosition;
        return (aim - own.Value.Position).Normalized.Heading;
    }
}
