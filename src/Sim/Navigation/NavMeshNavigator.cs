/*
 * Writes a direction into the bot's `Input` and records in `state` whether it came from a move or
 * a stop.
 */
namespace Gorvash.Sim;

/// An entity moved along nav-mesh paths.
[FrameData(859)]
public partial struct NavMeshNavigator : IComponent
{
    public eNavigationState state;
    public EntityRef self;

    public void ApplyMovement(Frame frame, FPVector2 direction) => Steer(frame, direction, eNavigationState.MOVING);

    public void StopMovement(Frame frame) => Steer(frame, FPVector2.Zero, eNavigationState.IDLE);

    void Steer(Frame frame, FPVector2 direction, eNavigationState next)
    {
        // The bot is looked up through `self`; without a `BotBehaviour` there, neither input nor
        // `state` changes, so they stay in step.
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
