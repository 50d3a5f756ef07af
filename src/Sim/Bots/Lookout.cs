namespace Gorvash.Sim;

/// <summary>What a player sees at a glance, for bots and pilots: who is near, who leads, and who is weak.</summary>
public static class Lookout
{
    /// <summary>The distance beyond its range at which a hero already counts as a threat.</summary>
    const int Margin = 3;

    /// <summary>How much lower a rival's share of health must be, so that attacking it is better than fighting foes.</summary>
    static readonly FP ClearLead = FP.Ratio(1, 5);

    public static FPVector2 PositionOf(Frame frame, EntityRef entity) => frame.Get<Transform2D>(entity).Position;

    public static FP RangeOf(Frame frame, EntityRef hero) => frame.Get<Detection>(hero).Distance;

    public static FP SecondsLeft(Frame frame) => frame.TryGetSingleton<MatchTimer>(out var clock) ? clock.Value.timer.TimeLeft : 0;

    /// <summary>
    /// Returns the nearest other entity with the component, or `EntityRef.None`
    /// if none is within the distance. Of equally near ones, the first wins.
    /// </summary>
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

    /// <summary>Returns the nearest booster or, if it is behind a closed door, the nearest switch that opens the door.</summary>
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

    /// <summary>Returns the nearest foe that is worth many points, or `EntityRef.None` if none is within the distance.</summary>
    public static EntityRef Prize(Frame frame, EntityRef hero, FP within) =>
        Nearest<Enemy>(frame, hero, within, static (frame, foe) => frame.Get<Enemy>(foe).GetEnemyData(frame) is { IsPrize: true });

    /// <summary>Returns the rival with the most points, or `EntityRef.None` if no rival has more points than the hero.</summary>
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

    /// <summary>Returns whether the hero is low on health while a healthier hero has it in range, or nearly so.</summary>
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

    /// <summary>
    /// Returns the best rival to attack: the nearer and the lower on health,
    /// the better. For a rival who stands still, half the distance counts.
    /// </summary>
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

    /// <summary>Returns whether a fighter is in sight and nearly in range, so that the hero needs no path to it.</summary>
    public static bool IsUpon(Frame frame, EntityRef hero, EntityRef other) =>
        frame.Has<Health>(other) && Distance(frame, hero, other) < RangeOf(frame, hero) + 1
        && LineOfSightHelper.HasLineOfSight(frame, PositionOf(frame, hero), PositionOf(frame, other));

    static FP Distance(Frame frame, EntityRef a, EntityRef b) => FPVector2.Distance(PositionOf(frame, a), PositionOf(frame, b));
}
