namespace Gorvash.Sim;

/// <summary>Straight at the target.</summary>
public sealed class FollowTargetAIData : AIData
{
    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition) =>
        (targetPosition - position).Normalized;
}

/// <summary>At the target by the shortest way around walls and pits.</summary>
public sealed class FollowPathAIData : AIData
{
    /// <summary>A corner this near is rounded before the foe changes its mind.</summary>
    const int NearCorner = 4;

    /// <summary>A little more than the two broadest walkers need, from centre to centre.</summary>
    static readonly FP ElbowRoom = FP.Ratio(3, 2);

    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition)
    {
        if (frame.NavMesh is { } mesh && !IsInPlainReach(mesh, position, targetPosition, frame.NavMeshRegions))
        {
            ref var path = ref frame.GetOrAdd<NavMeshPathfinder>(entity);
            var oldPath = path;
            path.SetTarget(targetPosition);
            if (path.Follow(frame, position, stride: 0, out var direction) == NavigationStep.Walking)
            {
                // Behind a wall both ways round are about as long, and each step of the hero can tip the scales.
                var turnsBack = FPVector2.Dot(direction, VelocityOf(frame, entity)) < 0;
                if (!turnsBack || !CanWalkOn(frame, entity, position, ref oldPath, out var onward)) return direction;

                path = oldPath;
                return onward;
            }
        }

        return (targetPosition - position).Normalized;
    }

    /// <summary>A hero can stand closer to a wall than the mesh goes.</summary>
    static bool IsInPlainReach(NavMesh mesh, FPVector2 position, FPVector2 target, ulong regions) =>
        mesh.IsClear(position, mesh.ClosestPoint(target, regions), regions);

    static bool CanWalkOn(Frame frame, EntityRef entity, FPVector2 position, ref NavMeshPathfinder path, out FPVector2 onward)
    {
        path.PutOffSearch(frame);
        return path.Follow(frame, position, stride: 0, out onward) == NavigationStep.Walking
            && FPVector2.Dot(onward, VelocityOf(frame, entity)) > 0
            && FPVector2.Distance(position, path.Waypoint) < NearCorner
            && frame.NavMesh!.IsClear(position, path.Waypoint, frame.NavMeshRegions)
            && !MeetsAFoe(frame, position, onward);
    }

    /// <summary>Along a wall two can't pass each other, so the one on an old path gives way.</summary>
    static bool MeetsAFoe(Frame frame, FPVector2 position, FPVector2 onward)
    {
        foreach (var other in frame.With<Enemy, Transform2D>())
        {
            var way = frame.Get<Transform2D>(other).Position - position;
            var isJustAhead = way.SqrMagnitude < ElbowRoom * ElbowRoom && FPVector2.Dot(way, onward) > 0;
            if (isJustAhead && FPVector2.Dot(VelocityOf(frame, other), onward) <= 0) return true;
        }

        return false;
    }

    static FPVector2 VelocityOf(Frame frame, EntityRef foe) => frame.Get<Movement>(foe).CurrentMovementVector;
}
