namespace Gorvash.Sim;

/// <summary>
/// How a hero reacts to rivals that aren't its quarry. `Wary` keeps out of
/// their range, `Bold` ignores them, and `Fleeing` runs from every rival.
/// </summary>
public enum Nerve { Wary, Bold, Fleeing }

/// <summary>
/// What a hero wants: `Quarry` is a fighter to keep in range or a booster to reach. Without one, the hero only avoids danger.
/// </summary>
public readonly record struct Stance(EntityRef Quarry, FP Caution, bool SeesShots, Nerve Nerve = Nerve.Wary);

/// <summary>
/// Picks a hero's next step. Compares the points on a circle around the hero
/// by their danger and by how much closer they bring the hero to its quarry.
/// </summary>
public readonly ref struct Footwork
{
    const int Directions = 12;

    /// <summary>Fighters and attacks farther away than this are ignored.</summary>
    const int Sight = 9;

    /// <summary>The free distance wanted beyond a step, to avoid dead ends, and the distance to keep beyond a rival's range.</summary>
    const int Leeway = 2;

    // Weights for the cost of a point: of a danger at its centre, and of distances per unit.
    const int FoeWeight = 5, RivalWeight = 12, OutrangedWeight = 4, DreadWeight = 16, ShotWeight = 8;
    const int DistanceWeight = 2, BlockedViewWeight = 2, DeadEndWeight = 1;

    static readonly FP BestRange = FP.Ratio(4, 5), FoeReach = FP.Ratio(14, 5), Elbowroom = FP.Ratio(9, 10);
    static readonly FP Foresight = FP.Ratio(3, 10), Momentum = FP.Ratio(6, 10), Whimsy = FP.Ratio(4, 10);

    /// <summary>Something to avoid. Worst on the line from `Start` to `Start + Way`, harmless at a distance of `Reach` from it.</summary>
    readonly record struct Danger(FPVector2 Start, FPVector2 Way, FP Reach, FP Weight)
    {
        public FP At(FPVector2 spot)
        {
            var along = Way == default ? 0 : FPMath.Clamp01(FPVector2.Dot(spot - Start, Way) / (Way.SqrMagnitude + FP.Epsilon));
            var squared = FPVector2.DistanceSquared(spot, Start + Way * along);
            return squared < Reach * Reach ? Weight * (1 - FPMath.Sqrt(squared) / Reach) : 0;
        }
    }

    readonly Frame _frame;
    readonly EntityRef _hero;
    readonly Stance _stance;
    readonly FPVector2 _here;
    readonly FP _range, _caution;

    /// <summary>The direction in which the path to the quarry starts. Zero if there is no quarry, or if it is already in range.</summary>
    readonly FPVector2 _way;

    readonly ReadOnlySpan<Danger> _dangers;

    public Footwork(Frame frame, EntityRef hero, Stance stance)
    {
        _frame = frame;
        _hero = hero;
        _stance = stance;
        _here = Lookout.PositionOf(frame, hero);
        _range = Lookout.RangeOf(frame, hero);
        _caution = stance.Caution * (2 - Health.GetShareLeft(frame, hero));
        _way = stance.Quarry.IsValid && !Lookout.IsUpon(frame, hero, stance.Quarry) ? WayToQuarry() : default;
        _dangers = Survey();
    }

    /// <summary>Whether something could hurt the hero at its current position.</summary>
    public bool IsInDanger => DangerAt(_here) > 0;

    /// <summary>Returns the point to walk to for the next `seconds`, or the hero's own position if that is best.</summary>
    public FPVector2 Choose(FP seconds, ref RNGSession dice)
    {
        ref var movement = ref _frame.Get<Movement>(_hero);
        var heading = movement.CurrentMovementVector.Normalized;
        var stride = FPMath.Max(1, movement.MaxSpeed * seconds) + FP.Half;
        var firstAngle = _way == default ? dice.Next(0, FP.TwoPi) : _way.Heading;

        var (best, least) = (_here, CostAt(_here));
        for (var i = 0; i < Directions; i++)
        {
            var direction = FPVector2.FromHeading(firstAngle + FP.TwoPi * i / Directions);
            var spot = _here + direction * stride;
            // The direction of the path needs no check: it is clear at least up to the path's next corner.
            var isOnPath = i == 0 && _way != default;
            if (!isOnPath && !IsClear(_here, spot)) continue;

            // `Momentum` keeps the hero from changing direction all the time. The danger
            // halfway keeps it from running through a foe to a safe point behind.
            var cost = CostAt(spot) - Momentum * FPVector2.Dot(direction, heading) - dice.Next(0, Whimsy)
                + FPMath.Max(0, DangerAt((_here + spot) / 2) - DangerAt(_here)) / 2;
            if (_way == default && !IsClear(spot, spot + direction * Leeway)) cost += DeadEndWeight;
            if (cost < least) (best, least) = (spot, cost);
        }

        return best;
    }

    FP CostAt(FPVector2 spot)
    {
        // Heroes get trapped in corners, so points near the arena's centre cost less, above all for a hero who flees.
        var cost = DangerAt(spot) + spot.Magnitude / (_stance.Nerve == Nerve.Fleeing ? 2 : 8);
        if (!_stance.Quarry.IsValid) return cost;
        if (_way != default) return cost - FPVector2.Dot(spot - _here, _way) * DistanceWeight;

        var quarry = Lookout.PositionOf(_frame, _stance.Quarry);
        var offRange = FPVector2.Distance(spot, quarry) - _range * BestRange;
        cost += offRange > 0 ? offRange * DistanceWeight : -offRange / 2;
        return LineOfSightHelper.HasLineOfSight(_frame, spot, quarry) ? cost : cost + BlockedViewWeight;
    }

    bool IsClear(FPVector2 from, FPVector2 to) => _frame.NavMesh?.IsClear(from, to, _frame.NavMeshRegions) != false;

    /// <summary>
    /// Returns the direction in which the path to the quarry starts. Uses a temporary
    /// pathfinder, because pilots outside the match call this too and must not change the frame.
    /// </summary>
    FPVector2 WayToQuarry()
    {
        var path = new NavMeshPathfinder { RegionMask = _frame.NavMeshRegions };
        path.SetTarget(Lookout.PositionOf(_frame, _stance.Quarry));
        return path.Follow(_frame, _here, stride: 0, out var way) == NavigationStep.Walking ? way : (path.Target - _here).Normalized;
    }

    FP DangerAt(FPVector2 spot)
    {
        FP sum = 0;
        foreach (var danger in _dangers) sum += danger.At(spot);
        return sum;
    }

    Span<Danger> Survey()
    {
        var dangers = _frame.Scratch<Danger>(_frame.Count<NavMeshCostModifier>() + _frame.Count<Attack>());
        var count = 0;
        foreach (var other in _frame.With<NavMeshCostModifier, Movement, Transform2D>())
        {
            if (other != _hero && IsInSight(other)) dangers[count++] = _frame.Has<Character>(other) ? OfRival(other) : OfFoe(other);
        }

        if (!_stance.SeesShots) return dangers[..count];

        foreach (var attack in _frame.With<Attack, Transform2D>())
        {
            // Ignore the attacks of a rival that the hero is approaching. A hero who dodges them all never arrives.
            var source = _frame.Get<Attack>(attack).Source;
            var isBraved = source == _hero || (source == _stance.Quarry && _way != default && _frame.Has<Character>(source));
            if (!isBraved && !_frame.Has<Enemy>(attack) && IsInSight(attack)) dangers[count++] = OfAttack(attack);
        }

        return dangers[..count];
    }

    bool IsInSight(EntityRef other) => FPVector2.DistanceSquared(_here, Lookout.PositionOf(_frame, other)) < Sight * Sight;

    Danger OfRival(EntityRef rival)
    {
        var position = Lookout.PositionOf(_frame, rival);
        var range = Lookout.RangeOf(_frame, rival);
        if (_stance.Nerve == Nerve.Fleeing) return new(position, default, Sight + 2, DreadWeight);
        if (_stance.Nerve == Nerve.Bold && rival != _stance.Quarry) return default;

        // Basic attacks prefer heroes to foes. If a rival who isn't the quarry is in range,
        // all shots go there while the foes pile up. So keep out of both heroes' ranges.
        if (rival != _stance.Quarry) return new(position, default, FPMath.Max(range, _range) + Leeway, RivalWeight);

        // The quarry's range is a danger only if the hero can attack from outside it.
        return new(position, default, range + 1, range + 1 < _range ? OutrangedWeight : 0);
    }

    /// <summary>Returns the danger of a foe. It reaches less far for a hero with a short range, who has to let foes come nearer.</summary>
    Danger OfFoe(EntityRef foe) => new(
        Lookout.PositionOf(_frame, foe),
        _frame.Get<Movement>(foe).CurrentMovementVector * Foresight,
        FPMath.Min(FoeReach, _range * BestRange) + (_frame.TryGet<PhysicsCollider2D>(foe, out var body) ? body.Value.Shape.Radius : 0),
        _frame.Get<NavMeshCostModifier>(foe).additionalCost * _caution * FoeWeight);

    Danger OfAttack(EntityRef attack)
    {
        ref var transform = ref _frame.Get<Transform2D>(attack);
        var speed = _frame.TryGet<AttackTrajectoryInfo>(attack, out var flight) ? flight.Value.Velocity : 0;
        return new(transform.Position, transform.Up * speed, _frame.Get<Attack>(attack).Extents.X + Elbowroom, ShotWeight);
    }
}
