/*
 * Passes nav-mesh signals on to components: directions and waypoints reach the bot's input through
 * `NavMeshNavigator`, while speed and region changes go straight to the steering agent and the
 * pathfinders.
 */
namespace Gorvash.Sim;

/// Turns the way that the steering finds into a bot's input, and tells all walkers when ground opens or closes.
public sealed class NavMeshNavigationSystem : SignalSystem,
    ISignalOnNavMeshMoveAgent, ISignalOnNavMeshWaypointReached, ISignalOnStatModifierAdded, ISignalOnNavMeshRegionChanged
{
    public void OnNavMeshMoveAgent(Frame frame, EntityRef entity, FPVector2 desiredDirection)
    {
        // During a pause the direction is dropped, and this handler leaves the bot's input as it
        // was.
        if (!GameHelper.ShouldBePaused(frame) && frame.TryGet<NavMeshNavigator>(entity, out var navigator))
            navigator.Value.ApplyMovement(frame, desiredDirection);
    }

    public void OnNavMeshWaypointReached(Frame frame, EntityRef entity, FPVector2 waypoint, bool isTarget)
    {
        // A waypoint zeroes the input whether or not it is the target; the next move signal sets
        // it again.
        if (frame.TryGet<NavMeshNavigator>(entity, out var navigator)) navigator.Value.StopMovement(frame);
    }

    public void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier)
    {
        // The agent holds its own top speed, so it is refreshed from the full stat, not from
        // `modifier` alone.
        if (type == EStatType.MaxSpeed && frame.TryGet<NavMeshSteeringAgent>(entity, out var agent))
            agent.Value.MaxSpeed = StatsHelper.GetCurrentValueWithModifiers(frame, entity, EStatType.MaxSpeed);
    }

    public void OnNavMeshRegionChanged(Frame frame)
    {
        foreach (var walker in frame.With<NavMeshPathfinder>()) frame.Get<NavMeshPathfinder>(walker).SetRegionMask(frame.NavMeshRegions);
    }
}
