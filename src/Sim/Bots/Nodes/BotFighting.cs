namespace Gorvash.Sim;

/// <summary>A move that is made by footwork, as good as the bot's temper allows.</summary>
public abstract class FootworkLeaf : BTLeaf
{
    protected static Footwork Survey(in BTContext context, EntityRef quarry, Nerve nerve = Nerve.Wary)
    {
        var seesShots = context.Frame.RNG.Next() < context[BotBlackboard.Alertness];
        return new Footwork(context.Frame, context.Entity, new Stance(quarry, context[BotBlackboard.Caution], seesShots, nerve));
    }

    protected static BTStatus Step(in BTContext context, in Footwork footwork)
    {
        var spot = footwork.Choose(context[BotBlackboard.MovementTimeThreshold], ref context.Frame.RNG);
        return BotPathfindingHelpers.GoTo(context.Frame, context.Entity, spot);
    }
}

public sealed class Flee : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) => Step(context, Survey(context, EntityRef.None, Nerve.Fleeing));
}

/// <summary>Fails when the bot sees nothing to dodge.</summary>
public sealed class Dodge : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Survey(context, EntityRef.None) is { IsInDanger: true } footwork ? Step(context, footwork) : BTStatus.Failure;
}

/// <summary>Fails when no booster lies within the bot's range for them.</summary>
public sealed class FetchBooster : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Lookout.WayToBooster(context.Frame, context.Entity, context[BotBlackboard.BoosterRange]) is { IsValid: true } booster
            ? Step(context, Survey(context, booster))
            : BTStatus.Failure;
}

/// <summary>Goes for a foe that is worth many points. Fails when none is within the bot's range for them.</summary>
public sealed class ChasePrize : FootworkLeaf
{
    public Nerve Nerve;

    protected override BTStatus OnUpdate(in BTContext context) =>
        Lookout.Prize(context.Frame, context.Entity, context[BotBlackboard.PrizeRange]) is { IsValid: true } prize
            ? Step(context, Survey(context, prize, Nerve))
            : BTStatus.Failure;
}

/// <summary>Keeps the nearest foe in range and the rest at arm's length.</summary>
public sealed class FightFoes : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Step(context, Survey(context, Lookout.Nearest<Enemy>(context.Frame, context.Entity, within: 12)));
}

/// <summary>With the clock running out, a bot that is behind can only win by bringing the leader down. Fails before that, and for the leader.</summary>
public sealed class MakeLastStand : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Lookout.SecondsLeft(context.Frame) <= context[BotBlackboard.LastStandFromSecondsLeft]
        && Lookout.RivalInTheLead(context.Frame, context.Entity) is { IsValid: true } leader
            ? Step(context, Survey(context, leader, Nerve.Bold))
            : BTStatus.Failure;
}

/// <summary>Goes to the most promising rival and fights it. Fails when there is none.</summary>
public sealed class FightRival : FootworkLeaf
{
    /// <summary>Only one who is near and clearly weaker, and only if the bot is the fighting kind.</summary>
    public bool OnlyEasyPrey;

    /// <summary>Only one who is nearly in range.</summary>
    public bool OnlyAtHand;

    public Nerve Nerve;

    protected override BTStatus OnUpdate(in BTContext context)
    {
        var (frame, bot) = (context.Frame, context.Entity);
        var prey = Lookout.Prey(frame, bot);
        if (!prey.IsValid || (OnlyEasyPrey && !(IsFighter(frame, bot) && Lookout.IsEasyPrey(frame, bot, prey)))) return BTStatus.Failure;
        if (OnlyAtHand && !Lookout.IsAtHand(frame, bot, prey)) return BTStatus.Failure;

        return Step(context, Survey(context, prey, Nerve));
    }

    static bool IsFighter(Frame frame, EntityRef bot) =>
        frame.Get<BotBehaviour>(bot).targetMovementStrategy == eTargetMovementStrategy.FIGHT_WEAKEST_CHARACTER;
}
