namespace Gorvash.Sim;

/// <summary>Aims a hero's ultimate automatically: for bots, pilots, and players who fire it with a key.</summary>
public static class DefinitiveAim
{
    /// <summary>The fewest foes that are worth an ultimate.</summary>
    const int Crowd = 3;

    /// <summary>
    /// Returns the aim at the nearest rival who will be in reach when the ultimate strikes or, if there is
    /// none, at the nearest foe of a crowd. Returns null if the ultimate isn't ready or has no such target.
    /// </summary>
    public static FPVector2? AtBestTarget(Frame frame, EntityRef hero)
    {
        if (!Character.TryGetDefinitive(frame, hero, out var technique) || !technique.Value.IsReady) return null;
        if (technique.Value.FindData(frame) is not { } data) return null;

        if (InReach<Character>(frame, hero, data, out var way) == 0 && InReach<Enemy>(frame, hero, data, out way) < Crowd) return null;

        return data.AimAt(frame, hero, way == default ? frame.Get<Transform2D>(hero).Up : way);
    }

    static int InReach<T>(Frame frame, EntityRef hero, DefinitiveTechniqueData data, out FPVector2 wayToNearest)
        where T : unmanaged, IComponent
    {
        var here = frame.Get<Transform2D>(hero).Position;
        var reach = data.GetUsefulReach(frame, hero);
        var count = 0;
        wayToNearest = default;
        foreach (var other in frame.With<T, Transform2D>())
        {
            if (other == hero) continue;

            // Skip those who are out of reach now but coming nearer, because they may stop before they are in reach.
            var there = frame.Get<Transform2D>(other).Position;
            if (FPVector2.DistanceSquared(here, there) > reach * reach) continue;

            there = WhereItStrikes(frame, data, here, other);
            var way = there - here;
            if (way.SqrMagnitude > reach * reach || !LineOfSightHelper.HasLineOfSight(frame, here, there)) continue;

            if (count == 0 || way.SqrMagnitude < wayToNearest.SqrMagnitude) wayToNearest = way;
            count++;
        }
        return count;
    }

    /// <summary>Returns where an entity will be when the ultimate strikes, if it keeps walking as it does now.</summary>
    static FPVector2 WhereItStrikes(Frame frame, DefinitiveTechniqueData data, FPVector2 here, EntityRef other)
    {
        var there = frame.Get<Transform2D>(other).Position;
        if (!frame.TryGet<Movement>(other, out var movement)) return there;

        return there + movement.Value.CurrentMovementVector * data.GetTimeToStrike(FPVector2.Distance(here, there));
    }
}
