namespace Gorvash.Sim;

/// Walks up to its target, round whatever is in the way, and stands facing it.
public class ChaseAIData : FollowPathAIData
{
    /// How near it comes, from centre to centre.
    public FP Distance;

    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition) =>
        Approach(frame, entity, position, targetPosition, Distance);

    protected FPVector2 Approach(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition, FP distance)
    {
        var way = targetPosition - position;
        if (way.SqrMagnitude > distance * distance) return base.Decide(frame, entity, position, targetPosition);

        Face(frame, entity, way);
        return FPVector2.Zero;
    }

    /// Whoever is frozen, or winds up a blow, does not turn either.
    protected static void Face(Frame frame, EntityRef entity, FPVector2 way)
    {
        if (frame.Get<Movement>(entity).IsMoving(way)) frame.Get<Transform2D>(entity).Rotation = way.Heading;
    }
}

/// Holds the middle of the arena, so that whoever wants it must come to where the others are.
public sealed class GuardAIData : ChaseAIData
{
    /// It goes for a hero who is this near the middle.
    public FP Ground;

    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition)
    {
        // It waits in the very middle: farther out, smaller foes get wedged between it and whatever stands there.
        var direction = targetPosition.SqrMagnitude < Ground * Ground
            ? base.Decide(frame, entity, position, targetPosition)
            : Approach(frame, entity, position, FPVector2.Zero, FP.Half);
        if (direction == FPVector2.Zero) Face(frame, entity, targetPosition - position);
        return direction;
    }
}

/// Makes for the middle of the arena, and there runs rings round the heroes.
public sealed class FleeAIData : ChaseAIData
{
    /// It runs from a hero who is this near.
    public FP Fright;

    /// How far from the middle it lets itself be driven before it breaks out to the side.
    public FP Ground;

    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition)
    {
        var away = position - targetPosition;
        if (away.SqrMagnitude > Fright * Fright) return base.Decide(frame, entity, position, FPVector2.Zero);

        away = away.Normalized;
        var side = away.Perpendicular * (entity.Index % 2 == 0 ? 1 : -1);
        var escape = (away + side / 2 - position / Ground).Normalized;
        var stride = escape * (Distance + 1);

        // With a wall in the way it slips along it, rather than run its head against it.
        for (var turns = 0; turns < 3 && frame.NavMesh?.IsClear(position, position + stride, frame.NavMeshRegions) == false; turns++)
            stride = stride.Perpendicular * (entity.Index % 2 == 0 ? 1 : -1);
        return base.Decide(frame, entity, position, position + stride);
    }
}
