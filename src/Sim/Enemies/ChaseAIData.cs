namespace Gorvash.Sim;

/// Walks up to its target, round whatever is in the way, and stands facing it.
public sealed class ChaseAIData : FollowPathAIData
{
    /// How near it comes, from centre to centre.
    public FP Distance;

    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition)
    {
        var way = targetPosition - position;
        if (way.SqrMagnitude > Distance * Distance) return base.Decide(frame, entity, position, targetPosition);

        // Whoever is frozen, or winds up a blow, does not turn either.
        if (frame.Get<Movement>(entity).IsMoving(way)) frame.Get<Transform2D>(entity).Rotation = way.Heading;
        return FPVector2.Zero;
    }
}
