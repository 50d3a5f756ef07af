namespace Gorvash.Sim;

/// <summary>Physics queries, knock-back, and predictions for aiming. Returned spans are valid until the tick ends.</summary>
public static class PhysicsHelper
{
    /// <summary>Returns what an entity would hit within one tick if it moved straight ahead at this speed.</summary>
    public static Span<Hit> RaycastCollision(Frame frame, scoped in Transform2D transform, FP velocity, int layerMask)
    {
        var step = transform.Up * frame.DeltaTime * velocity;
        return step.SqrMagnitude == 0 ? [] : frame.Physics.Linecast(transform.Position, transform.Position + step, layerMask);
    }

    public static Span<Hit> OverlapShape(Frame frame, scoped in Transform2D transform, int layerMask, scoped in Shape2D shape) =>
        frame.Physics.Overlap(transform.Position, transform.Rotation, shape, layerMask);

    /// <summary>Returns the entity of each hit, or `EntityRef.None` for a static collider.</summary>
    public static Span<EntityRef> GetEntitiesInHitCollection(Frame frame, ReadOnlySpan<Hit> hits)
    {
        var entities = frame.Scratch<EntityRef>(hits.Length);
        for (var i = 0; i < hits.Length; i++) entities[i] = hits[i].Entity;
        return entities;
    }

    /// <summary>Pushes the target back, less its recoil resistance. Anything can push an enemy, but only heroes can push heroes.</summary>
    public static void ApplyRecoil(Frame frame, EntityRef source, EntityRef target, FPVector2 direction, FP recoil)
    {
        var amount = recoil - StatsHelper.GetCurrentValueWithModifiers(frame, target, EStatType.RecoilResistance);
        if (amount <= 0 || !frame.TryGet<Movement>(target, out var movement)) return;
        if (frame.Has<PlayerLink>(target) && !frame.Has<PlayerLink>(source)) return;

        movement.Value.Push(frame, target, direction, amount);
    }

    public static FP TimeToCollidePrediction(FP speed, FPVector2 currentPosition, FPVector2 targetPosition) =>
        FPVector2.Distance(currentPosition, targetPosition) / (speed > 0 ? speed : 1);

    public static FPVector2 LinearMovementPrediction(FPVector2 currentPosition, FPVector2 currentVelocity, FP predictionTime) =>
        currentPosition + currentVelocity * predictionTime;
}
