namespace Gorvash.Sim;

/// <summary>The arithmetic of one tick of movement.</summary>
public static class MovementHelpers
{
    public static void ApplyDirection(Frame frame, FPVector2 direction, FP acceleration, FP maxSpeed, ref FPVector2 velocity)
    {
        velocity += direction * acceleration * frame.DeltaTime;
        if (velocity.SqrMagnitude > maxSpeed * maxSpeed) velocity = velocity.Normalized * maxSpeed;
    }

    public static void ApplyBrake(Frame frame, FP brake, ref FPVector2 velocity) =>
        velocity = FPVector2.MoveTowards(velocity, FPVector2.Zero, brake * frame.DeltaTime);

    public static void ApplyMovement(Frame frame, ref Transform2D transform, FPVector2 velocity) =>
        transform.Position += velocity * frame.DeltaTime;

    /// <summary>
    /// Moves an entity out of a wall if it is deeper than allowed: gradually, or at once if it is more than twice as deep.
    /// </summary>
    public static void ApplyPenetrationLimit(
        Frame frame, in KCCMovementData data, FP allowed, FP correctionSpeed, ref Transform2D transform)
    {
        if (data.MaxPenetration <= allowed) return;

        transform.Position += data.MaxPenetration <= 2 * allowed ? data.Correction * frame.DeltaTime * correctionSpeed : data.Correction;
    }

    /// <summary>Returns the direction in which the entity moves or, if it stands still, faces.</summary>
    public static FPVector2 CalculateCharacterDirection(Frame frame, EntityRef entity)
    {
        var velocity = frame.Get<Movement>(entity).CurrentMovementVector;
        return velocity != FPVector2.Zero ? velocity.Normalized : frame.Get<Transform2D>(entity).Up;
    }
}
