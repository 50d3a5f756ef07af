namespace Gorvash.Sim;

/// <summary>An entity moved along nav-mesh paths.</summary>
[FrameData(859)]
public partial struct NavMeshNavigator : IComponent
{
    static readonly QStringUtf8_27 StandInDataId = "BAT";

    public eNavigationState state;
    public EntityRef self;

    /// <summary>Gives the entity the stats of the foe "BAT", within the limits for heroes. Logs an error if the data is missing.</summary>
    public readonly void InitStatsValues(Frame frame)
    {
        if (frame.FindDynamic<EnemyData>(StandInDataId) is { } data && CharacterCommonData.Of(frame) is { } common)
            StatsHelper.SetUp(frame, self, data.InitialStatValues, common.StatLimits);
    }

    public void ApplyMovement(Frame frame, FPVector2 direction) => Steer(frame, direction, eNavigationState.MOVING);

    public void StopMovement(Frame frame) => Steer(frame, FPVector2.Zero, eNavigationState.IDLE);

    void Steer(Frame frame, FPVector2 direction, eNavigationState next)
    {
        if (!frame.TryGet<BotBehaviour>(self, out var bot)) return;

        bot.Value.Input.MovementDirection = direction;
        state = next;
    }
}

/// <summary>Whether a navigator follows a path.</summary>
public enum eNavigationState : byte
{
    IDLE = 0,
    MOVING = 1,
}

/// <summary>Turns nav-mesh steering into a bot's input, and updates all pathfinders when a nav-mesh region opens or closes.</summary>
public sealed class NavMeshNavigationSystem : SignalSystem,
    ISignalOnNavMeshMoveAgent, ISignalOnNavMeshWaypointReached, ISignalOnStatModifierAdded, ISignalOnNavMeshRegionChanged
{
    public void OnNavMeshMoveAgent(Frame frame, EntityRef entity, FPVector2 desiredDirection)
    {
        if (!GameHelper.ShouldBePaused(frame) && frame.TryGet<NavMeshNavigator>(entity, out var navigator))
            navigator.Value.ApplyMovement(frame, desiredDirection);
    }

    public void OnNavMeshWaypointReached(Frame frame, EntityRef entity, FPVector2 waypoint, bool isTarget)
    {
        if (frame.TryGet<NavMeshNavigator>(entity, out var navigator)) navigator.Value.StopMovement(frame);
    }

    public void OnStatModifierAdded(Frame frame, EntityRef entity, EStatType type, StatModifier modifier)
    {
        if (type == EStatType.MaxSpeed && frame.TryGet<NavMeshSteeringAgent>(entity, out var agent))
            agent.Value.MaxSpeed = StatsHelper.GetCurrentValueWithModifiers(frame, entity, EStatType.MaxSpeed);
    }

    public void OnNavMeshRegionChanged(Frame frame)
    {
        foreach (var walker in frame.With<NavMeshPathfinder>()) frame.Get<NavMeshPathfinder>(walker).SetRegionMask(frame.NavMeshRegions);
    }
}

/// <summary>Every navigator entity of the map.</summary>
[FrameData(863)]
public partial struct NavMeshNavigatorSceneManager : ISingleton
{
    /// <summary>Navigator entities of the map.</summary>
    public FrameList<EntityRef> SceneNavigators;
}
