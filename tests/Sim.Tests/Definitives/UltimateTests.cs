namespace Gorvash.Sim.Tests;

/// <summary>Tests the nine ultimates of the game's real content, each on a rival that stands still.</summary>
public sealed class UltimateTests : IDisposable
{
    /// <summary>Far from every wall of the arena.</summary>
    static readonly FPVector2 Here = new(500, 500);

    readonly ArenaMatch _match = new(players: 2);
    EntityRef _hero, _rival;

    Frame Frame => _match.Frame;
    ref DefinitiveTechnique Technique => ref Frame.Get<DefinitiveTechnique>(Frame.Get<CharacterTechniques>(_hero).DefinitiveTechnique);
    DefinitiveTechniqueData Data => Technique.FindData(Frame)!;

    public void Dispose() => _match.Dispose();

    [Theory]
    [InlineData("DIZ", 4, null)]
    [InlineData("DUZI", 6, eAlteredStateType.DuziDefi)]
    [InlineData("DOVEDU", 5, eAlteredStateType.Sticky)]
    [InlineData("VOZI", 5, eAlteredStateType.VoziDefi)]
    [InlineData("ZODO", 5, null)]
    [InlineData("ZUVOD", 2, null)]
    [InlineData("ZOVODO", 2, null)]
    [InlineData("RIDADEZ", 3, eAlteredStateType.Ridadez)]
    public void It_hurts_whom_it_is_aimed_at_and_leaves_nothing_behind(string name, int distance, eAlteredStateType? state)
    {
        Meet(name, new(distance, 0));
        var states = new List<eAlteredStateType>();
        _match.Session.Events.Subscribe<EventAlteredStateApplied>(applied => states.Add(applied.type));
        var (health, speed) = (HealthOf(_rival), StatOf(_rival, EStatType.MaxSpeed));

        Fire(Data.AimAt(Frame, _hero, new(distance, 0)));
        _match.Wait(seconds: 8);

        Assert.True(HealthOf(_rival) < health);
        if (state is { } expected) Assert.Contains(expected, states);
        Assert.Equal(speed, StatOf(_rival, EStatType.MaxSpeed));
        Assert.Empty(Attacks());
        Assert.False(Technique.IsTriggered || Frame.Get<Invincibility>(_hero).IsActive);
    }

    [Fact]
    public void Diz_fires_in_pairs_that_fan_out_from_the_aim()
    {
        Meet("DIZ", new(-20, 0));
        var fan = (DizDefinitiveTechniqueData)Data;
        var damage = StatOf(_hero, EStatType.AutoAttackDamage);

        Fire(FPVector2.Up);

        var steps = Attacks().Select(shot => (int)Math.Round((double)Frame.Get<Transform2D>(shot).Rotation.Raw / fan.projectileSpread.Raw));
        Assert.Equal([-4, -3, -2, -1, 0, 0, 1, 2, 3, 4], steps.Order());
        Assert.True(StatOf(_hero, EStatType.AutoAttackDamage) > damage);
    }

    [Fact]
    public void Duzis_shots_fly_side_by_side_within_the_shape_that_is_shown()
    {
        Meet("DUZI", new(-20, 0));

        Fire(FPVector2.Up);

        var shots = Attacks().ConvertAll(shot => Frame.Get<Transform2D>(shot));
        Assert.Equal(5, shots.DistinctBy(shot => shot.Position.X).Count());
        Assert.All(shots, shot => Assert.Equal(0, shot.Rotation));
        Assert.All(shots, shot => Assert.True(FPMath.Abs(shot.Position.X - Here.X) < Data.GetShapeValues(Frame, _hero).Breadth / 2));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(1)]
    public void Dovedus_shells_land_left_and_right_as_far_as_the_aim_is_strong(int halves)
    {
        Meet("DOVEDU", new(-20, 0));
        var carpet = (DoveduDefinitiveTechniqueData)Data;
        var step = carpet.GetShapeValues(Frame, _hero).Reach / carpet.numberOfProjectiles * halves / 2;

        Fire(FPVector2.Up * halves / 2);
        _match.Wait(seconds: 2);

        var puddles = Attacks().Select(puddle => PositionOf(puddle) - Here).OrderBy(place => place.Y).ToList();
        Assert.Equal(carpet.numberOfProjectiles, puddles.Count);
        Assert.All(puddles, (place, i) => AssertNear(new(carpet.distanceMultiplier / (i % 2 == 0 ? -2 : 2), step * i), place, tenths: 2));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(6)]
    public void Vozi_lands_where_it_is_aimed_and_cannot_be_hurt_on_the_way(int distance)
    {
        Meet("VOZI", new(-20, 0));

        Fire(Data.AimAt(Frame, _hero, new(0, distance)));
        Assert.True(Frame.Get<Invincibility>(_hero).IsActive);
        _match.Wait(seconds: 2);

        AssertNear(new(0, distance), PositionOf(_hero) - Here, tenths: 3);
    }

    [Fact]
    public void Zodo_charges_as_far_as_is_shown()
    {
        Meet("ZODO", new(-20, 0));

        Fire(FPVector2.Up);
        _match.Wait(seconds: 2);

        AssertNear(new(0, Data.GetShapeValues(Frame, _hero).Reach), PositionOf(_hero) - Here, tenths: 4);
    }

    [Fact]
    public void Zovodo_drinks_what_its_aura_takes()
    {
        Meet("ZOVODO", new(2, 0));
        StatusStatsHelper.OnAttack(Frame, _rival, 500, _rival, _hero);
        _match.Session.Step();
        var health = HealthOf(_hero);

        Fire(FPVector2.Up);
        _match.Wait(seconds: 1);

        Assert.True(HealthOf(_hero) > health);
    }

    [Fact]
    public void Vezevir_borrows_speed_without_harm_and_gives_it_back()
    {
        Meet("VEZEVIR", new(2, 0));
        var (own, theirs, health) = (StatOf(_hero, EStatType.MaxSpeed), StatOf(_rival, EStatType.MaxSpeed), HealthOf(_rival));

        Fire(FPVector2.Up);
        _match.Wait(seconds: 2);
        Assert.Equal((own + 1, theirs - 1), (StatOf(_hero, EStatType.MaxSpeed), StatOf(_rival, EStatType.MaxSpeed)));

        _match.Wait(seconds: 5);
        Assert.Equal((own, theirs, health), (StatOf(_hero, EStatType.MaxSpeed), StatOf(_rival, EStatType.MaxSpeed), HealthOf(_rival)));
    }

    /// <summary>Diz moves faster while its ultimate is ready, so its speed shows when that is.</summary>
    [Fact]
    public void One_that_outlasts_its_cooldown_is_ready_once_it_is_over()
    {
        Meet("DIZ", new(-20, 0));
        Fire(FPVector2.Up);
        var speed = StatOf(_hero, EStatType.MaxSpeed);

        Technique.Hasten(Frame, Technique.Cooldown);
        _match.Wait(seconds: 1);
        Assert.Equal((true, speed), (Technique.IsTriggered, StatOf(_hero, EStatType.MaxSpeed)));

        _match.Wait(seconds: 4);
        Assert.True(StatOf(_hero, EStatType.MaxSpeed) > speed);
    }

    [Fact]
    public void It_is_aimed_ahead_of_a_rival_who_runs()
    {
        Meet("DIZ", new(4, 0));
        Technique.CooldownTimer.Finish();
        Assert.Equal(0, DefinitiveAim.AtBestTarget(Frame, _hero)!.Value.Y);

        Frame.Get<Movement>(_rival).CurrentMovementVector = FPVector2.Up * 3;
        Assert.True(DefinitiveAim.AtBestTarget(Frame, _hero)!.Value.Y > FP.Ratio(1, 10));
    }

    [Fact]
    public void An_aura_follows_its_hero_and_falls_with_it()
    {
        Meet("ZUVOD", new(-20, 0));
        Fire(FPVector2.Up);

        Frame.Get<Transform2D>(_hero).Position += FPVector2.Up * 3;
        _match.Session.Step();
        Assert.Equal(PositionOf(_hero), PositionOf(Assert.Single(Attacks())));

        HealthSystem.EntityDefeated(Frame, _hero);
        Assert.Empty(Attacks());
    }

    /// <summary>Starts a match between the named hero and a rival at this distance. Neither uses its basic attack.</summary>
    void Meet(string name, FPVector2 wayToRival)
    {
        _match.Join(0, $"HERO_{name}");
        _match.Join(1, "HERO_DIZ");
        while (!_match.HasStarted || GameHelper.ShouldBePaused(Frame)) _match.Session.Step();

        (_hero, _rival) = (_match.Hero(0), _match.Hero(1));
        Frame.Get<Transform2D>(_hero) = new() { Position = Here };
        Frame.Get<Transform2D>(_rival).Position = Here + wayToRival;
        foreach (var hero in (EntityRef[])[_hero, _rival])
            Frame.Get<AutoTechnique>(Frame.Get<CharacterTechniques>(hero).BasicTechnique).CooldownTimer.SetMaxTime(1000);
    }

    /// <summary>Fires the ultimate, and runs the match to the end of the wind-up.</summary>
    void Fire(FPVector2 aim)
    {
        Frame.Get<Transform2D>(_hero).Rotation = aim.Heading;
        Technique.Trigger(Frame, aim);
        while (Technique.IsWaitingAnimationAttack) _match.Session.Step();
    }

    List<EntityRef> Attacks()
    {
        var attacks = new List<EntityRef>();
        foreach (var attack in Frame.With<Attack>())
        {
            if (Frame.Get<Attack>(attack).Source == _hero) attacks.Add(attack);
        }
        return attacks;
    }

    FP HealthOf(EntityRef hero) => Health.GetCurrentHealth(Frame, hero);
    FP StatOf(EntityRef hero, EStatType type) => StatsHelper.GetCurrentValueWithModifiers(Frame, hero, type);
    FPVector2 PositionOf(EntityRef entity) => Frame.Get<Transform2D>(entity).Position;

    static void AssertNear(FPVector2 expected, FPVector2 actual, int tenths) =>
        Assert.True(FPVector2.Distance(expected, actual) < FP.Ratio(tenths, 10), $"{actual} is not near {expected}.");
}
