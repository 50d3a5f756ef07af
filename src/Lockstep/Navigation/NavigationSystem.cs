namespace Gorvash.Lockstep;

/// <summary>
/// Makes the `NavigationSystem` follow the entity's path. That only raises signals with the direction; the rules move the entity.
/// </summary>
public struct NavMeshSteeringAgent : IComponent
{
    public FP MaxSpeed;
}

public interface ISignalOnNavMeshMoveAgent : ISignal
{
    void OnNavMeshMoveAgent(Frame frame, EntityRef entity, FPVector2 desiredDirection);
}

public interface ISignalOnNavMeshWaypointReached : ISignal
{
    void OnNavMeshWaypointReached(Frame frame, EntityRef entity, FPVector2 waypoint, bool isTarget);
}

public interface ISignalOnNavMeshSearchFailed : ISignal
{
    void OnNavMeshSearchFailed(Frame frame, EntityRef entity);
}

/// <summary>Tells the rules, every tick, where each steering agent has to go or that it has arrived.</summary>
public sealed class NavigationSystem : SystemFor<NavMeshSteeringAgent, NavMeshPathfinder>
{
    /// <summary>Creates the path search now, so that no tick has to allocate its memory.</summary>
    public override void Initialize(Frame frame) => PathSearch.Of(frame);

    protected override void Tick(Frame frame, EntityRef entity, ref NavMeshSteeringAgent agent, ref NavMeshPathfinder path)
    {
        if (!frame.TryGet<Transform2D>(entity, out var transform)) return;

        switch (path.Follow(frame, transform.Value.Position, agent.MaxSpeed * frame.DeltaTime, out var direction))
        {
            case NavigationStep.Walking:
                foreach (var receiver in frame.Signals.To<ISignalOnNavMeshMoveAgent>())
                    receiver.OnNavMeshMoveAgent(frame, entity, direction);
                break;
            case NavigationStep.WaypointReached or NavigationStep.TargetReached:
                foreach (var receiver in frame.Signals.To<ISignalOnNavMeshWaypointReached>())
                    receiver.OnNavMeshWaypointReached(frame, entity, path.Waypoint, isTarget: !path.IsActive);
                break;
            case NavigationStep.SearchFailed:
                foreach (var receiver in frame.Signals.To<ISignalOnNavMeshSearchFailed>()) receiver.OnNavMeshSearchFailed(frame, entity);
                break;
        }
    }
}
