/*
 * Starts a bot's walk and then gives it time. The two target leaves return the status of
 * `BotPathfindingHelpers`, and the waiting leaf counts DeltaTime in its slot, without looking at
 * the path.
 */
namespace Gorvash.Sim;

public sealed class FindNewTarget : BTLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) => BotPathfindingHelpers.SetNewTarget(context.Frame, context.Entity);
}

public sealed class FindNewTargetFromDetection : BTLeaf
{
    protected override BTStatus OnUpdate(in BTContext context)
    {
        var (frame, bot) = (context.Frame, context.Entity);
        if (!frame.Has<NavMeshPathfinder>(bot) || !frame.Has<NavMeshNavigator>(bot) || !frame.TryGet<BotBehaviour>(bot, out var behaviour)
            || !frame.TryGet<AIDetection>(bot, out var detection) || !detection.Value.HasDetectedAnyTarget(frame))
            return BTStatus.Failure;

        // The target is at most about one unit away, so the bot needs a new one often to keep
        // reacting to what it detects.
        var target = TargetMovementHelper.GetTarget(frame, bot, detection.Value, behaviour.Value.targetMovementStrategy);
        return BotPathfindingHelpers.GoTo(frame, bot, target);
    }
}

/// <summary>Lets the bot walk until its `MovementTimeThreshold` has passed, whether it has arrived or not.</summary>
public sealed class WaitMovementFinished : BTLeaf
{
    protected override int SlotCount => 1;

    protected override BTStatus OnUpdate(in BTContext context)
    {
        ref var waited = ref Slot(context);
        waited += context.Frame.DeltaTime;
        if (waited < context[BotBlackboard.MovementTimeThreshold]) return BTStatus.Running;

        // Without this reset, the next wait would succeed on its first update.
        waited = 0;
        return BTStatus.Success;
    }
}
