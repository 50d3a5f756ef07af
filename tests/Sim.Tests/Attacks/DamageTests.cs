using static Gorvash.Sim.EStatType;
using static Gorvash.Sim.Tests.ShootingRange;

namespace Gorvash.Sim.Tests;

public sealed class DamageTests : IDisposable
{
    readonly ShootingRange _range = new();

    Frame Frame => _range.Frame;

    [Theory]
    [InlineData(0, 1, 0, 0, 1, 10)]
    [InlineData(2, 1, 0, 0, 1, 6)]
    [InlineData(50, 1, 0, 0, 1, 1)]
    [InlineData(0, 1.5, 0.5, 0, 1, 12.5)]
    [InlineData(0, 0.5, 1, 0, 1, 5)]
    [InlineData(0, 0, 0, 0, 1, 0)]
    [InlineData(0, 1, 0, 11, 1, 0)]
    [InlineData(1, 2, 1, 6, 1.5, 15)]
    public void Ten_damage_passes_penetration_distance_defence_and_multiplier_in_turn(
        int earlierHits, double atFullRange, double flown, int defence, double received, double expected)
    {
        var hero = _range.Hero(stats: (AutoAttackDamageModifierByDistance, Number(atFullRange)));
        var dummy = _range.Dummy(4, 0, (Defense, defence), (ReceivedDamageMultiplier, Number(received)));
        var shot = _range.Shoot(hero, dummy, AttackConfiguration.Default with { PenetrationDiminish = Number(0.2) });
        Frame.Get<Statistics>(shot).Add(Frame, eStatisticType.ATTACK_ENEMIES_PENETRATED, earlierHits);
        ref var attack = ref Frame.Get<Attack>(shot);
        attack.TTLtimer.TimeLeft = attack.TTL * Number(1 - flown);

        AttackData.OnApplyDamage(Frame, hero, shot, attack, FPVector2.Right, dummy);
        Assert.Equal(expected, _range.DamageTo(dummy));
    }

    [Fact]
    public void Life_is_stolen_only_from_what_the_target_has()
    {
        EntityRef hero = _range.Hero(), dummy = _range.Dummy(2, 0, (MaxHealth, 3));
        StatusStatsHelper.OnAttack(Frame, dummy, 50, dummy, hero);
        _range.Shoot(hero, dummy, AttackConfiguration.Default with { LifeSteal = FP.Half });
        _range.Match.Tick(20);
        Assert.Equal(48.5, _range.DamageTo(hero));
    }

    [Theory]
    [InlineData(10, false, 10, 7)]
    [InlineData(0, false, 0, 7)]
    [InlineData(10, true, 0, 0)]
    public void Effects_land_without_damage_but_not_on_the_invincible(int damage, bool invincible, int taken, int brake)
    {
        EntityRef hero = _range.Hero(), dummy = _range.Dummy(2, 0);
        Frame.Set(dummy, new Invincibility { IsActive = invincible });
        var effect = new StatEffect
        {
            StatType = Brake, Operation = EOperation.AddFlat, Application = EStatModifierApplication.Permanent, Amount = 7,
        };
        _range.Shoot(hero, dummy, new()
        {
            Damage = damage,
            StatModifiers = new[] { effect, effect with { StatType = MaxSpeed, Amount = -1 } },
        });
        _range.Match.Tick(20);

        Assert.Equal((taken, brake, 0), (_range.DamageTo(dummy), _range.Match.Stat(dummy, Brake), _range.Match.Stat(dummy, MaxSpeed)));
        Assert.Single(_range.Match.EventsOf<EventAttackImpact>());
    }

    [Fact]
    public void A_shield_takes_one_hit()
    {
        EntityRef hero = _range.Hero(), dummy = _range.Dummy(2, 0, (MaxShieldCount, 1));
        Frame.GetOrAdd<Shield>(dummy).Initialize(Frame, dummy);
        _range.Shoot(hero, dummy, AttackConfiguration.Default);
        _range.Shoot(hero, dummy, AttackConfiguration.Default);
        _range.Match.Tick(20);

        Assert.Equal(10, _range.DamageTo(dummy));
        Assert.Equal([typeof(EventAttackStoppedByShield), typeof(EventAttackImpact), typeof(EventAttackImpact)],
            _range.Match.Events.Where(raised => raised is EventAttackStoppedByShield or EventAttackImpact)
                .Select(raised => raised.GetType()));
    }

    [Theory]
    [InlineData(false, false, 2, 3)]
    [InlineData(false, false, 5, 0)]
    [InlineData(false, true, 2, 0)]
    [InlineData(true, true, 2, 3)]
    public void Recoil_beyond_the_resistance_pushes_but_heroes_only_by_heroes(bool sourceIsHero, bool targetIsHero, int resistance,
        int speed)
    {
        EntityRef source = _range.Dummy(0, 0), target = _range.Dummy(2, 0, (RecoilResistance, resistance));
        if (sourceIsHero) Frame.Set(source, new PlayerLink());
        if (targetIsHero) Frame.Set(target, new PlayerLink());
        PhysicsHelper.ApplyRecoil(Frame, source, target, FPVector2.Right, 5);
        Assert.Equal(new FPVector2(speed, 0), Frame.Get<PhysicsBody2D>(target).Velocity);
    }

    public void Dispose() => _range.Dispose();
}
