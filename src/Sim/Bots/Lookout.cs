namespace Gorvash.Sim;

/// <summary>What somebody who plays a hero makes of the arena at a glance.</summary>
public static class Lookout
{
    /// <summary>A hero is a threat from this far beyond its range.</summary>
    const int Margin = 3;

    /// <summary>A rival with this much less of its health is worth breaking off the farming for.</summary>
    static readonly FP ClearLead = FP.Ratio(1, 5);

    public static FPVector2 PositionOf(Frame frame, EntityRef entity) => frame.Get<Transform2D>(entity).Position;

    public static FP RangeOf(Frame frame, EntityRef hero) => frame.Get<Detection>(hero).Distance;

    public static FP SecondsLeft(Frame frame) => frame.TryGetSingleton<MatchTimer>(out var clock) ? clock.Value.timer.TimeLeft : 0;

    /// <summary>Of equally near ones the first; none if there is none within the distance.</summary>
    public static EntityRef Nearest<T>(Frame frame, EntityRef hero, FP within, Func<Frame, EntityRef, bool>? isWanted = null)
        where T : unmanaged, IComponent
    {
        var here = PositionOf(frame, hero);
        var (nearest, least) = (EntityRef.None, within * within);
        foreach (var other in frame.With<T, Transform2D>())
        {
            var distance = FPVector2.DistanceSquared(here, PositionOf(frame, other));
            if (distance < least && other != hero && isWanted?.Invoke(frame, other) != false) (nearest, least) = (other, distance);
        }

        return nearest;
    }

    /// <summary>The nearest booster or, if a door is shut before it, the nearest switch to that door.</summary>
    public static EntityRef WayToBooster(Frame frame, EntityRef hero, FP within)
    {
        var booster = Nearest<Booster>(frame, hero, within);
        if (!booster.IsValid || frame.NavMesh is not { } mesh) return booster;

        var place = PositionOf(frame, booster);
        if (mesh.Contains(place, frame.NavMeshRegions)) return booster;

        var (nearest, least) = (EntityRef.None, FP.MaxValue);
        foreach (var candidate in frame.With<DoorSwitch, Transform2D>())
        {
            var doorSwitch = frame.Get<DoorSwitch>(candidate);
            if (!doorSwitch.IsAvailable || !frame.TryGet<DoorCollider>(doorSwitch.DoorCollider, out var door)) continue;

            var opened = frame.NavMeshRegions | frame.Map.RegionMask(door.Value.regionName.Span);
            var distance = Distance(frame, hero, candidate);
            if (distance < least && mesh.Contains(place, opened)) (nearest, least) = (candidate, distance);
        }

        return nearest;
    }

    /// <summary>The nearest foe that is worth a detour; none if there is none within the distance.</summary>
    public static EntityRef Prize(Frame frame, EntityRef hero, FP within) =>
        Nearest<Enemy>(frame, hero, within, static (frame, foe) => frame.Get<Enemy>(foe).GetEnemyData(frame) is { IsPrize: true });

    /// <summary>Who would win if the clock ran out now; none if that is the hero itself, or could be.</summary>
    public static EntityRef RivalInTheLead(Frame frame, EntityRef hero)
    {
        var (leader, most) = (EntityRef.None, PlayerPositions.AmountOf(frame, hero, eGameplayCurrencyType.POINTS));
        foreach (var rival in frame.With<Character>())
        {
            var points = PlayerPositions.AmountOf(frame, rival, eGameplayCurrencyType.POINTS);
            if (points > most) (leader, most) = (rival, points);
        }

        return leader;
    }

    /// <summary>It is low on health, and a healthier hero is about to have it in range.</summary>
    public static bool IsLosing(Frame frame, EntityRef hero, FP lowHealth)
    {
        var share = Health.GetShareLeft(frame, hero);
        if (share >= lowHealth) return false;

        foreach (var rival in frame.With<Character>())
        {
            if (Health.GetShareLeft(frame, rival) > share && Distance(frame, hero, rival) < RangeOf(frame, rival) + Margin) return true;
        }

        return false;
    }

    /// <summary>The rival to go for: the nearer and the more hurt, the better. One who stands about counts as half as far.</summary>
    public static EntityRef Prey(Frame frame, EntityRef hero)
    {
        var (prey, least) = (EntityRef.None, FP.MaxValue);
        foreach (var rival in frame.With<Character>())
        {
            var effort = (Distance(frame, hero, rival) + Margin) * (1 + Health.GetShareLeft(frame, rival));
            if (!frame.Get<Movement>(rival).IsCurrentlyMoving) effort /= 2;
            if (effort < least && rival != hero) (prey, least) = (rival, effort);
        }

        return prey;
    }

    public static bool IsAtHand(Frame frame, EntityRef hero, EntityRef rival) =>
        Distance(frame, hero, rival) < RangeOf(frame, hero) + Margin;

    public static bool IsEasyPrey(Frame frame, EntityRef hero, EntityRef rival) =>
        IsAtHand(frame, hero, rival) && Health.GetShareLeft(frame, rival) + ClearLead < Health.GetShareLeft(frame, hero);

    /// <summary>The hero is close enough to a fighter to think about the range rather than about the way there.</summary>
    public static bool IsUpon(Frame frame, EntityRef hero, EntityRef other) =>
        frame.Has<Health>(other) && Distance(frame, hero, other) < RangeOf(frame, hero) + 1
        && LineOfSightHelper.HasLineOfSight(frame, PositionOf(frame, hero), PositionOf(frame, other));

    static FP Distance(Frame frame, EntityRef a, EntityRef b) => FPVector2.Distance(PositionOf(frame, a), PositionOf(frame, b));
}
