namespace Gorvash.Sim;

/// <summary>A move for which `Footwork` picks each step, as well as the bot's temper allows.</summary>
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

/// <summary>Steps out of danger. Fails if the bot sees none.</summary>
public sealed class Dodge : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Survey(context, EntityRef.None) is { IsInDanger: true } footwork ? Step(context, footwork) : BTStatus.Failure;
}

/// <summary>Goes for the nearest booster. Fails if none is within the bot's `BoosterRange`.</summary>
public sealed class FetchBooster : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Lookout.WayToBooster(context.Frame, context.Entity, context[BotBlackboard.BoosterRange]) is { IsValid: true } booster
            ? Step(context, Survey(context, booster))
            : BTStatus.Failure;
}

/// <summary>Goes for a foe that is worth many points. Fails if none is within the bot's `PrizeRange`.</summary>
public sealed class ChasePrize : FootworkLeaf
{
    public Nerve Nerve;

    protected override BTStatus OnUpdate(in BTContext context) =>
        Lookout.Prize(context.Frame, context.Entity, context[BotBlackboard.PrizeRange]) is { IsValid: true } prize
            ? Step(context, Survey(context, prize, Nerve))
            : BTStatus.Failure;
}

/// <summary>Keeps the nearest foe in attack range and the other foes at a distance.</summary>
public sealed class FightFoes : FootworkLeaf
{
    protected override BTStatus OnUpdate(in BTContext context) =>
        Step(context, Survey(context, Lookout.Nearest<Enemy>(context.Frame, context.Entity, within: 12)));
}

/// <summary>
/// Attacks the leader near the end of the match, because a bot that is behind
/// can't win otherwise. Fails before that time, and if the bot leads itself.
/// </summary>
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
    /// <summary>Whether to attack only a rival who is near and clearly weaker, and only if the bot's strategy is to fight.</summary>
    public bool OnlyEasyPrey;

    /// <summary>Whether to attack only a rival who is in range, or nearly so.</summary>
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
