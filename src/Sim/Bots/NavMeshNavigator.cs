namespace Gorvash.Sim;

/// An entity moved along nav-mesh paths.
[FrameData(859)]
public partial struct NavMeshNavigator : IComponent
{
    static readonly QStringUtf8_27 StandInDataId = "BAT";

    public eNavigationState state;
    public EntityRef self;

    /// Gives a walker without stats of its own those of the foe "BAT", within the heroes' limits. Logs why, if it can't.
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

/// Whether a navigator follows a path.
public enum eNavigationState : byte
{
    IDLE = 0,
    MOVING = 1,
}
