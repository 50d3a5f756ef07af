namespace Gorvash.Sim;

/// <summary>
/// Picks a simple step for a bot: away from all that it has detected or, if its strategy is to fight, towards a weaker hero.
/// </summary>
public static class TargetMovementHelper
{
    /// <summary>Returns a point one unit from the bot, or its own position if the pushes cancel out or the strategy is `NONE`.</summary>
    public static FPVector2 GetTarget(Frame frame, EntityRef bot, in AIDetection detection, eTargetMovementStrategy strategy)
    {
        if (!frame.TryGet<Transform2D>(bot, out var transform)) return FPVector2.Up;
        if (strategy == eTargetMovementStrategy.NONE) return transform.Value.Position;

        var detected = frame.Resolve(detection.EntitiesDetected).Span;
        var prey = frame.Scratch<EntityRef>(detected.Length);
        var preyCount = 0;
        var ownHealth = Health.GetCurrentHealth(frame, bot);
        var leastHealth = FP.MaxValue;
        var pushes = FPVector2.Zero;
        foreach (var other in detected)
        {
            if (!frame.Has<Transform2D>(other) || !frame.Has<NavMeshCostModifier>(other)) continue;

            var isFairGame = strategy == eTargetMovementStrategy.FIGHT_WEAKEST_CHARACTER && frame.Has<Character>(other);
            if (isFairGame && Health.GetCurrentHealth(frame, other) is var health && health < ownHealth)
            {
                if (health < leastHealth) (leastHealth, preyCount) = (health, 0);
                prey[preyCount++] = other;
            }
            else
            {
                pushes += PushAwayFrom(frame, bot, other);
            }
        }

        if (preyCount > 0) pushes -= PushAwayFrom(frame, bot, prey[frame.RNG.Next(0, preyCount)]);
        return transform.Value.Position + pushes.Normalized;
    }

    static FPVector2 PushAwayFrom(Frame frame, EntityRef bot, EntityRef other)
    {
        ref var cost = ref frame.Get<NavMeshCostModifier>(other);
        var away = Lookout.PositionOf(frame, bot) - Lookout.PositionOf(frame, other);
        return away * (cost.scaleWithDistance ? cost.additionalCost * Nearness(frame, cost, away.SqrMagnitude) : cost.additionalCost);
    }

    /// <summary>Returns a factor from 0 (far) to 1 (near). `minDistance` and `maxDistance` are squares of distances.</summary>
    static FP Nearness(Frame frame, in NavMeshCostModifier cost, FP squaredDistance)
    {
        if (squaredDistance < cost.minDistance)
        {
            frame.LogInfo($"#Bots# Bot getting to close to modifier {cost.self} with cost {cost.additionalCost}");
            return 1;
        }

        return squaredDistance < cost.maxDistance ? (cost.maxDistance - squaredDistance) / (cost.maxDistance - cost.minDistance) : 0;
    }
}
