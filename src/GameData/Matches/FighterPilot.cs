using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// Walks up to the nearest rival, circles it at the range of its own attack, fires its ultimate when that would hit,
/// and runs when it is losing.
public sealed class FighterPilot : IPilot
{
    const int AimTicks = 20;

    static readonly FP Weak = FP.Ratio(3, 10), Lead = FP.Ratio(1, 20);
    static readonly FP Near = FP.Ratio(6, 10), Far = FP.Ratio(9, 10), Outranged = FP.Ratio(3, 4);
    static readonly FP SafeDistance = 9, Step = FP.Ratio(9, 10), Turn = FP.Pi / 6;
    static readonly Shape2D Feeler = Shape2D.Circle(FP.Ratio(45, 100));

    public uint Steer(Frame frame, PlayerRef player)
    {
        var hero = PlayerLink.HeroOf(frame, player);
        if (!frame.Exists(hero) || NearestRival(frame, hero) is not { IsValid: true } rival) return 0;

        var whim = Whim.Of(frame, player, ticks: 100);
        var side = whim.Next(0, 2) * 2 - 1;
        var wish = Wish(frame, hero, rival, side, isTimid: whim.Next(0, 2) > 0, Whim.Of(frame, player, ticks: 45));

        var input = new Input();
        if (wish != FPVector2.Zero) input.MovementDirection = AroundWalls(frame, PositionOf(frame, hero), wish.Normalized, side);
        AimUltimate(frame, player, hero, ref input);
        return input.ToBits();
    }

    /// It holds the button for a moment, as a person would; letting go fires.
    static void AimUltimate(Frame frame, PlayerRef player, EntityRef hero, ref Input input)
    {
        if (frame.Number % AimTicks == 0 || DefinitiveAim.AtBestTarget(frame, hero) is not { } aim) return;
        if (Whim.Of(frame, player, ticks: 60).Next(0, 3) == 0) return;

        input.DefinitiveActionButton = true;
        input.DefinitiveActionDirection = aim;
        input.DefinitiveActionMagnitude = aim.Magnitude;
    }

    static FPVector2 Wish(Frame frame, EntityRef hero, EntityRef rival, int side, bool isTimid, RNGSession footwork)
    {
        FPVector2 here = PositionOf(frame, hero), there = PositionOf(frame, rival), towards = (there - here).Normalized;
        var sideways = towards.Perpendicular * side;
        var distance = FPVector2.Distance(here, there);
        var range = RangeOf(frame, hero);
        var isOutranged = range < RangeOf(frame, rival) * Outranged;

        // The pull to the middle keeps it from running into a corner.
        var away = sideways / 2 - towards - here / 16;
        if (isTimid && (IsLosing(frame, hero, rival) || (isOutranged && HadBetterWait(frame, hero))))
            return distance > SafeDistance ? sideways : away;

        if (distance > range * Far || !LineOfSightHelper.HasLineOfSight(frame, here, there)) return towards + sideways / 4;

        // It holds its ground half the time: shots go where their target is, and would never hit one that always circles.
        // To a rival who stands it does no such favour.
        if (footwork.Next(0, 2) == 0 && IsMoving(frame, rival)) return FPVector2.Zero;
        return distance < range * Near ? away : sideways;
    }

    static bool IsLosing(Frame frame, EntityRef hero, EntityRef rival) =>
        HealthOf(frame, hero) < FPMath.Min(Weak, HealthOf(frame, rival));

    /// In a crowd, whoever walks up to the others is everybody's nearest target. It takes a lead in health to afford that.
    static bool HadBetterWait(Frame frame, EntityRef hero)
    {
        if (frame.Count<Character>() <= 2) return false;

        foreach (var other in frame.With<Character>())
            if (other != hero && HealthOf(frame, other) + Lead > HealthOf(frame, hero)) return true;
        return false;
    }

    /// The free direction nearest to the wished one, trying its favoured side first so that it doesn't dither at a wall.
    static FPVector2 AroundWalls(Frame frame, FPVector2 here, FPVector2 wish, int side)
    {
        var walls = LayerConstants.GetLayerMask(frame, false, false, detectStatics: true, detectStaticsAllowAttacks: true);
        foreach (var turns in (ReadOnlySpan<int>)[0, 1, 2, 3, -1, -2, -3, 4, -4, 5, -5])
        {
            var direction = FPVector2.Rotate(wish, Turn * (turns * side));
            if (frame.Physics.Overlap(here + direction * Step, 0, Feeler, walls, QueryOptions.Statics).IsEmpty) return direction;
        }
        return -wish;
    }

    /// Who stands still is easy prey and counts as half as far, or waiting in a corner would be the best way to win.
    static EntityRef NearestRival(Frame frame, EntityRef hero)
    {
        var (nearest, least) = (EntityRef.None, FP.MaxValue);
        foreach (var other in frame.With<Character>())
        {
            var distance = FPVector2.DistanceSquared(PositionOf(frame, hero), PositionOf(frame, other));
            if (!IsMoving(frame, other)) distance /= 4;
            if (other != hero && distance < least) (nearest, least) = (other, distance);
        }
        return nearest;
    }

    static FPVector2 PositionOf(Frame frame, EntityRef entity) => frame.Get<Transform2D>(entity).Position;

    static bool IsMoving(Frame frame, EntityRef entity) => frame.Get<Movement>(entity).IsCurrentlyMoving;

    static FP RangeOf(Frame frame, EntityRef entity) =>
        StatsHelper.GetCurrentValueWithModifiers(frame, entity, EStatType.AutoAttackDetectionRange);

    /// From 0 to 1.
    static FP HealthOf(Frame frame, EntityRef entity) =>
        Health.GetCurrentHealth(frame, entity) / StatusStatsHelper.GetMaxValue(frame, entity, EStatusStatType.Health);
}
