using static Gorvash.Sim.AttackCreationHelpers;

namespace Gorvash.Sim.Tests;

public sealed class AttackKindTests : IDisposable
{
    readonly ShootingRange _range = new();

    Frame Frame => _range.Frame;
    TestMatch Match => _range.Match;

    [Theory]
    [InlineData(0, new double[] { 10, 0, 0, 0 }, true)]
    [InlineData(1, new double[] { 10, 10, 0, 0 }, true)]
    [InlineData(9, new double[] { 10, 10, 10, 0 }, false)]
    public void A_shot_pierces_as_many_as_it_may_within_its_range(short penetration, double[] damage, bool endsByImpact)
    {
        EntityRef[] row = [_range.Dummy(2, 0), _range.Dummy(4, 0), _range.Dummy(8.5, 0), _range.Dummy(9.5, 0)];
        _range.Shoot(_range.Hero(), row[0], AttackConfiguration.Default with { Penetration = penetration });
        Match.Tick(60);
        Assert.Equal(damage, row.Select(_range.DamageTo));
        Assert.Equal(endsByImpact, Assert.Single(Match.EventsOf<EventAttackEnd>()).disabledByImpact);
    }

    [Fact]
    public void A_swing_keeps_the_lifetime_of_its_prototype()
    {
        using var match = new TestMatch(new AttackSystem());
        var fighter = match.Fighter();
        var swing = match.Frame.Create(TestMatch.Prototype("Swing", "{ Transform2D: {}, Attack: { TTL: 2 } }"));

        AttackCreationHelpers.ConfigureMeleeAttack(match.Frame, swing, fighter, fighter, fighter, fighter, AttackConfiguration.Default);

        Assert.Equal(2, match.Frame.Get<Attack>(swing).TTL);
    }

    [Fact]
    public void Of_two_in_one_spot_a_shot_hurts_the_first_and_is_spent_on_both()
    {
        EntityRef[] row = [_range.Dummy(2, 0), _range.Dummy(2, 0), _range.Dummy(5, 0)];
        _range.Shoot(_range.Hero(), row[0], AttackConfiguration.Default with { Penetration = 1 });
        Match.Tick(60);
        Assert.Equal([10, 0, 0], row.Select(_range.DamageTo));
    }

    [Fact]
    public void Walls_stop_shots_and_pits_do_not()
    {
        EntityRef hero = _range.Hero(), behindWall = _range.Dummy(-5, 0), behindPit = _range.Dummy(0, -8);
        _range.Shoot(hero, behindWall, AttackConfiguration.Default);
        _range.Shoot(hero, behindPit, AttackConfiguration.Default);
        Match.Tick(60);
        Assert.Equal((0, 10), (_range.DamageTo(behindWall), _range.DamageTo(behindPit)));
        Assert.Single(Match.EventsOf<EventAttackImpactStatic>());
        Assert.False(LineOfSightHelper.HasLineOfSight(Frame, default, new(-5, 0)));
        Assert.True(LineOfSightHelper.HasLineOfSight(Frame, default, new(0, -8)));
    }

    [Fact]
    public void A_ball_bounces_twice_and_never_back()
    {
        EntityRef[] row = [_range.Dummy(2, 0), _range.Dummy(2, 2), _range.Dummy(4, 2), _range.Dummy(4, 4)];
        var hero = _range.Hero();
        _range.Shoot(hero, row[0], AttackConfiguration.Default, "VOZI_BALL");
        Match.Tick(150);
        Assert.Equal([10, 10, 10, 0], row.Select(_range.DamageTo));
        Assert.Equal([hero, row[0], row[1]], Match.EventsOf<EventAttackCreated>().Select(created => created.source));
    }

    [Fact]
    public void An_aura_hits_each_once_per_cooldown_and_ends_with_its_source()
    {
        EntityRef hero = _range.Hero(), early = _range.Dummy(1, 0), aura = _range.NewAttack("DOVEDU_PUDDLE");
        ConfigureAuraAttack(Frame, aura, hero, hero, hero, false, AttackConfiguration.GenerateAuraBaseConfiguration(10, 2, cooldown: 1),
            duration: 0);
        Match.Tick(100);
        var late = _range.Dummy(0, 1);
        Match.Tick(30);
        Assert.Equal((30, 10, 0), (_range.DamageTo(early), _range.DamageTo(late), _range.DamageTo(hero)));

        Frame.Destroy(hero);
        Match.Tick();
        Assert.False(Frame.Exists(aura));
    }

    [Fact]
    public void An_unsourced_blast_outlives_its_source_and_gives_only_altered_states()
    {
        EntityRef hero = _range.Hero(), dummy = _range.Dummy(0.5, 0), blast = _range.NewAttack("DOVEDU_BLAST");
        Frame.Get<Attack>(blast).AttackData = AssetRef<AttackData>.Static("Unsourced");
        ConfigureAreaAttack(Frame, blast, hero, hero, hero,
            AttackConfiguration.Default with { AlteredStates = new[] { ShootingRange.Stun } });
        Frame.Destroy(hero);
        Match.Tick();
        Assert.Equal(0, _range.DamageTo(dummy));
        Assert.False(AlteredStatesHelper.CheckCanAttack(Frame, dummy, true));
    }

    [Theory]
    [InlineData(false, 10)]
    [InlineData(true, 0)]
    public void An_enemys_body_hurts_unless_it_is_stunned(bool stunned, int damage)
    {
        EntityRef hero = _range.Hero(), enemy = _range.Dummy(0.8, 0);
        Frame.Set(enemy, new Attack { AttackData = AssetRef<AttackData>.Static("Resources/DB/AttackKinds/Aura") });
        ConfigureEnemyAttack(Frame, enemy, enemy, AttackConfiguration.Default with { AreaCooldown = 1 });
        if (stunned) AlteredStatesHelper.Apply(Frame, hero, hero, enemy, [ShootingRange.Stun]);
        Match.Tick(10);
        Assert.Equal(damage, _range.DamageTo(hero));
    }

    [Fact]
    public void A_shell_aimed_at_its_own_start_lands_at_once()
    {
        EntityRef hero = _range.Hero(), shell = _range.NewAttack("DOVEDU_BOMB");
        ConfigureBallisticAttack(Frame, shell, hero, hero, default, default, AttackConfiguration.Default, speed: 5);
        Match.Tick(2);
        Assert.False(Frame.Exists(shell));
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(0, 3)]
    public void A_generator_scatters_attacks_at_the_pace_of_its_source(int speed, int expected)
    {
        EntityRef hero = _range.Hero(20, 20, (EStatType.MaxSpeed, speed)), self = Frame.Create();
        Frame.Set(self, new AttackGenerator
        {
            Self = self,
            Source = hero,
            AttackToCreate = AssetRef<EntityPrototype>.Static("Resources/DB/Attacks/DOVEDU_PUDDLE|EntityPrototype"),
            IntervalData = AssetRef<AttackGeneratorIntervalCalculatorData>.Static("BySpeed"),
            PositionData = AssetRef<AttackGeneratorPositionCalculatorData>.Static("Scattered"),
        });
        ref var generator = ref Frame.Get<AttackGenerator>(self);
        generator.SetData(Frame, new() { AlteredStates = new[] { ShootingRange.Stun } }, 0, 0, 0);
        generator.SetData(Frame, AttackConfiguration.GenerateAreaBaseConfiguration(7, 1), ShootingRange.Number(1.5), duration: 9,
            spawnMaxRange: 2);
        Match.Tick(200);

        var attacks = Match.EventsOf<EventAttackCreated>().ConvertAll(created => created.attack);
        Assert.Equal(expected, attacks.Select(attack => GetTargetPosition(Frame, attack)).Distinct().Count());
        Assert.All(attacks, entity =>
        {
            var attack = Frame.Get<Attack>(entity);
            Assert.Equal((7, 9, self, 1), (attack.Damage, attack.TTL, attack.Creator, Frame.Resolve(attack.AlteredStates).Count));
            Assert.True(FPVector2.Distance(GetTargetPosition(Frame, entity), new(20, 20)) <= 2);
        });

        Frame.Destroy(hero);
        Match.Tick(200);
        Assert.Equal(0, Frame.Count<Attack>());
    }

    [Fact]
    public void Only_a_generated_attack_is_announced_before_it_is_filled_in()
    {
        var (hero, order) = (_range.Hero(), "");
        Frame.Context.Events.Subscribe<EventAttackCreated>(_ => order += "announced ");
        Frame.Context.Events.Subscribe<EventAttackDataChanged>(_ => order += "filled ");

        AttackGenerator.ConfigureAttack(Frame, AttackConfiguration.Default, hero, hero, default, _range.NewAttack("DOVEDU_BLAST"), 0);
        ConfigureAreaAttack(Frame, _range.NewAttack("DOVEDU_BLAST"), hero, hero, hero, AttackConfiguration.Default);
        Frame.Context.Events.Dispatch();

        Assert.Equal("announced filled filled announced ", order);
    }

    [Fact]
    public void Bounces_and_refreshed_auras_leave_nothing_in_the_frame()
    {
        EntityRef first = _range.Dummy(6, 0, (EStatType.Defense, 99)), second = _range.Dummy(6, 2, (EStatType.Defense, 99));
        var sizes = Enumerable.Range(0, 60).Select(_ =>
        {
            EntityRef hero = _range.Hero(), aura = _range.NewAttack("DOVEDU_PUDDLE");
            _range.Shoot(hero, first, AttackConfiguration.Default, "VOZI_BALL");
            for (var refresh = 0; refresh < 3; refresh++)
            {
                ConfigureAuraAttack(Frame, aura, hero, hero, second, false, AttackConfiguration.Default with { AreaCooldown = 1 }, 0);
                Match.Tick(20);
            }

            Frame.Destroy(hero);
            Match.Tick();
            return Frame.Size;
        }).ToList();
        Assert.Equal(sizes[10], sizes[^1]);
    }

    public void Dispose() => _range.Dispose();
}
