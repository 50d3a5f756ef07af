namespace Gorvash.Sim;

/// At the target by the shortest way around walls and pits.
public class FollowPathAIData : AIData
{
    public override FPVector2 Decide(Frame frame, EntityRef entity, FPVector2 position, FPVector2 targetPosition)
    {
        if (frame.NavMesh is { } mesh && !IsInPlainReach(mesh, position, targetPosition, frame.NavMeshRegions))
        {
            ref var path = ref frame.GetOrAdd<NavMeshPathfinder>(entity);
            path.SetTarget(targetPosition);
            if (path.Follow(frame, position, stride: 0, out var direction) == NavigationStep.Walking) return direction;
        }

        return (targetPosition - position).Normalized;
    }

    /// A hero can stand closer to a wall than the mesh goes.
    static bool IsInPlainReach(NavMesh mesh, FPVector2 position, FPVector2 target, ulong regions) =>
        mesh.IsClear(position, mesh.ClosestPoint(target, regions), regions);
}
