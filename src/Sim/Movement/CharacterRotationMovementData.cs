namespace Gorvash.Sim;

/// <summary>Keeps a hero turned towards the target of its last basic attack for a while, whichever way it walks.</summary>
[FrameData(673)]
public partial struct CharacterRotationMovementData : IComponent
{
    /// <summary>Entity the hero turns towards.</summary>
    public EntityRef Target;
    /// <summary>How long the hero keeps facing its basic technique's target.</summary>
    public FP BasicTechiqueDuration;
    /// <summary>The hero's rotation when it last attacked. No rule reads it.</summary>
    public FP LastAutoAimDirection;
    /// <summary>Position of the target when it was attacked.</summary>
    public FPVector2 LastTargetPosition;
    /// <summary>Countdown of the time in which the hero keeps facing the target.</summary>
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

    /// <summary>The rotation that faces the target or, if that is gone, the place where it stood when it was attacked.</summary>
    public readonly FP GetTargetAutoAimDirection(Frame frame, EntityRef owner)
    {
        if (!frame.TryGet<Transform2D>(owner, out var own)) return 0;

        var aim = frame.TryGet<Transform2D>(Target, out var target) ? target.Value.Position : LastTargetPosition;
        return (aim - own.Value.Position).Normalized.Heading;
    }
}
