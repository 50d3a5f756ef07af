using static Gorvash.Sim.EStatType;
using static Gorvash.Sim.Tests.ShootingRange;

namespace Gorvash.Sim.Tests;

public class AutoTechniqueTests
{
    static ProjectileAutoTechniqueData Feather => new() { attackPrototype = "DIZ_FEATHER", projectileSpeed = 12 };

    [Theory]
    [InlineData(1.9, 0, new[] { 1, 62 })]
    [InlineData(1, 0.3, new[] { 19, 80 })]
    [InlineData(3, 0, new[] { 1, 19, 38, 62, 80 })]
    [InlineData(9, 0, new[] { 1, 19, 38, 57, 62, 80 })]
    public void Attacks_leave_after_the_wind_up_in_bursts_that_fit_the_cooldown(double multiplier, double windUp, int[] expectedTicks)
    {
        var technique = Feather;
        technique.delayAnimation = Number(windUp);
        using var range = new ShootingRange(technique);
        range.Shooter((AutoAttackMultiplier, Number(multiplier)));
        range.Dummy(5, 0);

        Assert.Equal(expectedTicks, Enumerable.Range(1, 90).Where(_ =>
        {
            range.Match.Events.Clear();
            range.Match.Tick();
            return range.Match.EventsOf<EventAttackCreated>().Count > 0;
        }).ToArray());
    }

    [Fact]
    public void A_stunned_hero_sees_but_does_not_shoot()
    {
        using var range = new ShootingRange(Feather);
        EntityRef hero = range.Shooter(), dummy = range.Dummy(5, 0);
        AlteredStatesHelper.Apply(range.Frame, dummy, dummy, hero, [Stun]);
        range.Match.Tick(30);
        Assert.Single(range.Match.EventsOf<EventTargetDetected>());
        Assert.Empty(range.Match.EventsOf<EventAttackCreated>());
    }

    [Fact]
    public void A_swing_hits_all_between_the_hero_and_its_range()
    {
        using var range = new ShootingRange(new MeleeAutoTechniqueData { attackPrototype = "ZUVOD_BASH" });
        range.Shooter((AutoAttackDetectionRange, 3), (AutoAttackBulletSize, Number(0.4)));
        EntityRef[] dummies =
            [range.Dummy(1, 0), range.Dummy(3.4, 0), range.Dummy(2, 0.8), range.Dummy(3.6, 0), range.Dummy(2, 1), range.Dummy(-1.1, 0)];
        range.Match.Tick(2);
        Assert.Equal([10, 10, 10, 0, 0, 0], dummies.Select(range.DamageTo));
        Assert.Equal(0, range.Frame.Count<Attack>());
    }

    [Fact]
    public void A_wisp_follows_a_target_that_steps_aside()
    {
        using var range = new ShootingRange(
            new GuidedAutoTechniqueData { attackPrototype = "VEZEVIR_WISP", projectileAcceleration = 12, projectileMaxSpeed = 8 });
        range.Shooter((AutoAttackCooldown, 9));
        var dummy = range.Dummy(6, 0);
        range.Match.Tick(20);
        range.Frame.Get<Transform2D>(dummy).Position = new(4, 5);
        range.Match.Tick(90);
        Assert.Equal(10, range.DamageTo(dummy));
    }

    [Theory]
    [InlineData(5, 0, 5, 2, true)]
    [InlineData(-5, 0, -5, 2, true)]
    [InlineData(0, -8, 0, -7.5, true)]
    [InlineData(0.1, -7.5, 0, -6, false)]
    public void A_bomb_bursts_where_the_target_is_heading_unless_that_is_a_pit(double x, double y, double landsX, double landsY,
        bool bursts)
    {
        using var range = new ShootingRange(
            new BallisticAutoTechniqueData { attackPrototype = "DOVEDU_BOMB", projectileSpeed = 5, alteredStateConfigurations = [Stun] });
        range.Shooter((AutoAttackCooldown, 9), (AutoAttackBulletSize, Number(0.3)));
        var runner = range.Dummy(x, y);
        var flight = Math.Sqrt(x * x + y * y) / 5;
        range.Frame.Get<Movement>(runner).CurrentMovementVector = new(Number((landsX - x) / flight), Number((landsY - y) / flight));
        range.Match.Tick();
        var bystander = range.Dummy(landsX, landsY);
        range.Match.Tick(110);

        Assert.Equal(bursts ? 10 : 0, range.DamageTo(bystander));
        Assert.Equal(bursts, !AlteredStatesHelper.CheckCanAttack(range.Frame, bystander, true));
        Assert.Equal(bursts ? 1 : 0, range.Frame.Count<AuraEffectCooldown>());
    }

    [Theory]
    [InlineData(6, 2, 10)]
    [InlineData(9, 4, 5)]
    public void A_bomb_for_a_target_that_gets_away_is_aimed_by_the_range_that_is_left(int x, int speed, int landsX)
    {
        using var range = new ShootingRange(
            new BallisticAutoTechniqueData { attackPrototype = "DOVEDU_BOMB", projectileSpeed = 5, delayAnimation = FP.Half });
        range.Shooter((AutoAttackCooldown, 9), (AutoAttackDetectionRange, 8));
        var runner = range.Dummy(5, 0);
        range.Match.Tick();

        range.Frame.Get<Transform2D>(runner).Position = new(x, 0);
        range.Frame.Get<Movement>(runner).CurrentMovementVector = new(speed, 0);
        var bystander = range.Dummy(landsX, 0);
        range.Match.Tick(180);

        Assert.Equal(10, range.DamageTo(bystander));
    }

    [Fact]
    public void Grants_count_once_come_before_what_is_there_and_leave_with_their_grantor()
    {
        using var range = new ShootingRange(Feather);
        var frame = range.Frame;
        EntityRef hero = range.Shooter(), skill = frame.Create(), relic = frame.Create();
        ref var technique = ref frame.Get<AutoTechnique>(frame.Get<AutoAttack>(hero).Technique);
        foreach (var (grantor, type, seconds) in new[] { (skill, eAttackType.Fire, 1), (skill, eAttackType.Fire, 1),
            (relic, eAttackType.Ice, 2) })
        {
            technique.AddAttackType(frame, type, grantor);
            technique.AddAlteredStateConfiguration(frame, Stun.Type, seconds, grantor);
        }

        var configuration = AttackHelpers.GetAutoAttackConfigurationFromEntityStats(frame, hero, isMelee: false);
        Assert.Equal([eAttackType.Normal, eAttackType.Fire, eAttackType.Ice], configuration.AttackTypes.ToArray());
        Assert.Equal([1, 2], configuration.AlteredStates.ToArray().Select(state => state.Duration.AsInt));

        var stunning = new BallisticAutoTechniqueData { alteredStateConfigurations = [Stun with { Duration = 3 }] };
        Assert.Equal([1, 2, 3], stunning.GetBaseConfiguration(frame, hero).AlteredStates.ToArray().Select(state => state.Duration.AsInt));

        technique.RemoveAttackTypes(frame, skill);
        technique.RemoveAlteredStates(frame, skill);
        Assert.Equal([eAttackType.Normal, eAttackType.Ice], technique.GetAttackTypes(frame).ToArray());
        Assert.Equal([Stun with { Duration = 2 }], technique.GetAlteredStates(frame).ToArray());
    }
}
