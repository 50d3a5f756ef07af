namespace Gorvash.Sim;

/// <summary>Chooses where a bot goes while no foe or rival is near.</summary>
public static class BotPathfindingHelpers
{
    const int StrollRadius = 5;

    public static BTStatus SetNewTarget(Frame frame, EntityRef bot)
    {
        if (!frame.TryGet<BotBehaviour>(bot, out var found)) return Fail($"#Bots# no behaviour found on entity {bot}");
        if (!frame.Has<NavMeshPathfinder>(bot)) return Fail($"#Bots# no pathfinder found on entity {bot}");

        ref var behaviour = ref found.Value;
        var source = Lookout.PositionOf(frame, bot);
        return behaviour.pathfindingType switch
        {
            ePathfindingType.RANDOM => GoToRandomPoint(frame, bot, source),
            ePathfindingType.LESSER_COST => GoToLesserCost(frame, bot, source),
            ePathfindingType.CLOSEST_ENEMY => GoToClosestEnemy(frame, bot, ref behaviour),
            ePathfindingType.SEEK_WEAKEST_CHARACTER_PHASE_2 => GoToWeakestCharacter(frame, bot, ref behaviour),
            _ => Fail($"#Bots# No pathfinding defined for type: {behaviour.pathfindingType}"),
        };
    }

    /// <summary>
    /// Returns the index of the cheapest nav-mesh triangle among those with an index near `source`. Chooses
    /// between equals with a copy of the frame's random generator, so the frame's own one stays as it is.
    /// </summary>
    public static int SelectCheapestTriangle(Frame frame, int source)
    {
        var costs = frame.Resolve(frame.Global.navMeshTrianglesCost).Span;
        var reach = frame.Global.PathfindingDepth / 2;
        var cheapest = frame.Scratch<int>(2 * reach);
        var count = 0;
        for (var triangle = Math.Max(source - reach, 0); triangle < Math.Min(source + reach, costs.Length); triangle++)
        {
            if (triangle == source || (count > 0 && costs[triangle] > costs[cheapest[0]])) continue;

            if (count > 0 && costs[triangle] < costs[cheapest[0]]) count = 0;
            cheapest[count++] = triangle;
        }

        var dice = frame.RNG;
        return count > 0 ? cheapest[dice.Next(0, count)] : dice.Next(0, costs.Length);
    }

    public static BTStatus GoTo(Frame frame, EntityRef bot, FPVector2 point)
    {
        frame.Get<NavMeshPathfinder>(bot).SetTarget(point);
        return BTStatus.Success;
    }

    static BTStatus GoToRandomPoint(Frame frame, EntityRef bot, FPVector2 source) =>
        frame.NavMesh is { } mesh && mesh.TryFindRandomPoint(source, StrollRadius, frame.NavMeshRegions, ref frame.RNG, out var point)
            ? GoTo(frame, bot, point)
            : Fail("#Bots# Could not find point on nav mesh");

    static BTStatus GoToLesserCost(Frame frame, EntityRef bot, FPVector2 source)
    {
        var triangle = frame.NavMesh?.FindClosestTriangle(source, frame.NavMeshRegions, out _) ?? -1;
        if (triangle < 0) return Fail($"#Bots# Could not find triangle in nav mesh in position {source}");

        return frame.NavMesh!.TryFindRandomPointOnTriangle(SelectCheapestTriangle(frame, triangle), ref frame.RNG, out var point)
            ? GoTo(frame, bot, point)
            : Fail($"#Bots# Could not find random point in triangle index {triangle}");
    }

    static BTStatus GoToClosestEnemy(Frame frame, EntityRef bot, ref BotBehaviour behaviour)
    {
        if (!frame.Has<Enemy>(behaviour.CurrentTarget)) behaviour.CurrentTarget = Lookout.Nearest<Enemy>(frame, bot, FP.UsableMax);

        return behaviour.CurrentTarget.IsValid ? GoTo(frame, bot, Lookout.PositionOf(frame, behaviour.CurrentTarget)) : BTStatus.Failure;
    }

    static BTStatus GoToWeakestCharacter(Frame frame, EntityRef bot, ref BotBehaviour behaviour)
    {
        if (frame.Global.CurrentPhase == 0) return GoToClosestEnemy(frame, bot, ref behaviour);

        if (!frame.Has<Character>(behaviour.CurrentTarget)) behaviour.CurrentTarget = WeakestBelow(frame, bot);

        return behaviour.CurrentTarget.IsValid
            ? GoTo(frame, bot, Lookout.PositionOf(frame, behaviour.CurrentTarget))
            : GoToClosestEnemy(frame, bot, ref behaviour);
    }

    static EntityRef WeakestBelow(Frame frame, EntityRef bot)
    {
        var (weakest, least) = (EntityRef.None, Health.GetCurrentHealth(frame, bot));
        foreach (var hero in frame.With<Character, Transform2D>())
        {
            var health = Health.GetCurrentHealth(frame, hero);
            if (health < least) (weakest, least) = (hero, health);
        }

        return weakest;
    }

    public static BTStatus Fail(string error)
    {
        Log.Error(error);
        return BTStatus.Failure;
    }
}
