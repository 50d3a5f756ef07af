namespace Gorvash.Sim;

/// A move that is made by footwork, as good as the bot's temper allows.
public abstract class FootworkLeaf : BTLeaf
{
    protected static Footwork Survey(in BTContext context, EntityRef quarry, bool isFleeing = false)
    {
        var seesShots = context.Frame.RNG.Next() < context[BotBlackboard.Alertness];
        return new Footwork(context.Frame, context.Entity, new Stance(quarry, context[BotBlackboard.Caution], seesShots, isFleeing));
    }

    protected static BTStatus Step(in BTContext context, in Footwork footwork)
    {
        var spot = footwork.Choose(context[BotBlackboard.MovementTimeThreshold], ref context.Frame.RNG);
        return BotPathfindingHelpers.GoTo(context.Frame, context.Entity, spot);
    }
}

public sealed class Flee : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) => Step(context, Survey(context, EntityRef.None, isFleeing: true));
}

/// Fails when the bot sees nothing to dodge.
public sealed class Dodge : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Survey(context, EntityRef.None) is { IsInDanger: true } footwork ? Step(context, footwork) : BTStatus.Failure;
}

/// Fails when no booster lies within the bot's range for them.
public sealed class FetchBooster : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Lookout.WayToBooster(context.Frame, context.Entity, context[BotBlackboard.BoosterRange]) is { IsValid: true } booster
            ? Step(context, Survey(context, booster))
            : BTStatus.Failure;
}

/// Keeps the nearest foe in range and the rest at arm's length.
public sealed class FightFoes : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Step(context, Survey(context, Lookout.Nearest<Enemy>(context.Frame, context.Entity, within: 12)));
}

/// Goes to the most promising rival and fights it. Fails when there is none.
public sealed class FightRival : FootworkLeaf
{
    /// Only one who is near and clearly weaker, and only if the bot is the fighting kind.
    public bool OnlyEasyPrey;

    protected override BTStatus OnUpdate(in BTContext context)
    {
        var (frame, bot) = (context.Frame, context.Entity);
        var prey = Lookout.Prey(frame, bot);
        if (!prey.IsValid || (OnlyEasyPrey && !(IsFighter(frame, bot) && Lookout.IsEasyPrey(frame, bot, prey)))) return BTStatus.Failure;

        return Step(context, Survey(context, prey));
    }

    static bool IsFighter(Frame frame, EntityRef bot) =>
        frame.Get<BotBehaviour>(bot).targetMovementStrategy == eTargetMovementStrategy.FIGHT_WEAKEST_CHARACTER;
}
