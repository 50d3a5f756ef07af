namespace Gorvash.Sim;

/// <summary>Steers an enemy straight towards its target.</summary>
public sealed class FollowTargetAIData : AIData
{
    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition) =>
        (targetPosition - position).Normalized;
}

/// <summary>Steers an enemy to its target by the shortest path around walls and pits.</summary>
public sealed class FollowPathAIData : AIData
{
    /// <summary>A foe that is closer than this to the next corner of its path goes round it, even if the way back is shorter now.</summary>
    const int NearCorner = 4;

    /// <summary>Foes whose centres are closer than this are in each other's way. Slightly more than the two widest foes need.</summary>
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
                // Behind a wall, both ways around it can be about equally long. Each step of the hero could then make the foe turn back.
                var turnsBack = FPVector2.Dot(direction, VelocityOf(frame, entity)) < 0;
                if (!turnsBack || !CanWalkOn(frame, entity, position, ref oldPath, out var onward)) return direction;

                path = oldPath;
                return onward;
            }
        }

        return (targetPosition - position).Normalized;
    }

    /// <summary>
    /// Returns whether nothing blocks the straight way to the target. Checks the way to the
    /// nearest point of the mesh, since a hero can stand closer to a wall than the mesh reaches.
    /// </summary>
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

    /// <summary>
    /// Returns whether another foe comes towards this one, just ahead. Two foes can't
    /// pass each other along a wall, so the one that keeps to an old path gives way.
    /// </summary>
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
