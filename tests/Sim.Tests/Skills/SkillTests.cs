using static Gorvash.Sim.eSkillTrigger;
using static Gorvash.Sim.EStatType;

namespace Gorvash.Sim.Tests;

public sealed class SkillTests : IDisposable
{
    readonly TestMatch _match = new(new StatsSystem(), new SkillsSystem())
    {
        StaticAssets = [TestMatch.Prototype(SkillsController.TemplatePath, "{ Skill: {} }")],
    };

    Frame Frame => _match.Frame;

    public void Dispose() => _match.Dispose();

    [Fact]
    public void A_later_skill_can_make_an_earlier_ones_condition_hold_and_a_failing_one_is_taken_back()
    {
        Define("FAST", SIGNAL_ENTITY_DAMAGED, new IsStatBiggerThanSkillConditional { StatToCheck = Brake }, Adding(MaxSpeed, 3));
        Define("BRAKE", SIGNAL_ENTITY_DAMAGED, new IsStatusStatLowerThanSkillConditional { StatusStat = EStatusStatType.Health },
            Adding(Brake, 1, condition: 50));
        var hero = Owner("FAST", "BRAKE");

        Hurt(hero, 50);
        Assert.Equal((1, 3), Numbers());

        StatusStatsHelper.AddModifier(Frame, hero, hero, hero, Healing(40));
        Hurt(hero, 1);
        Hurt(hero, 1);
        Assert.Equal((0, 0), Numbers());

        (FP, FP) Numbers() => (_match.Stat(hero, Brake), _match.Stat(hero, MaxSpeed));
    }

    [Fact]
    public void A_skill_does_not_answer_itself()
    {
        Define("ECHO", SIGNAL_ENTITY_HEALED, new AlwaysTrueSkillConditional(), new() { statusStatEffects = [Healing(5)] });
        var hero = Owner("ECHO");
        Hurt(hero, 50);

        StatusStatsHelper.AddModifier(Frame, hero, hero, hero, Healing(1));

        Assert.Equal(56, _match.HealthOf(hero));
    }

    [Theory]
    [InlineData(3, 0, "3 6")]
    [InlineData(3, 1, "2 4 6")]
    [InlineData(3, 5, "1 2 3 4 5 6")]
    public void Every_so_manieth_attack_comes_sooner_with_the_stat(int every, int sooner, string expected)
    {
        var counter = new CheckStatisticWithModuleSkillConditional { statistic = eStatisticType.BASIC_ATTACK_COUNT };
        Define("BEAT", SIGNAL_BASE_TECHNIQUE_USED, counter, Adding(Brake, 1, condition: every));
        var hero = Owner("BEAT");
        StatsHelper.AddStat(Frame, hero, ConditionalAutoAttackCounterSubstract, sooner, new() { Max = 10 });

        var met = Enumerable.Range(0, 7).Where(count =>
        {
            Frame.Get<Statistics>(hero).TrySetStatistic(Frame, eStatisticType.BASIC_ATTACK_COUNT, count);
            Frame.Signals.OnAutoTechniqueStart(hero, default, default);
            return _match.Stat(hero, Brake) > 0;
        });

        Assert.Equal(expected, string.Join(' ', met));
    }

    [Fact]
    public void A_trigger_without_the_parameter_is_an_error_and_no_effect()
    {
        Define("BLIND", SIGNAL_INITIALIZE, new CheckDamageTypeSkillConditional(), Adding(Brake, 1));

        Assert.Equal(0, _match.Stat(Owner("BLIND"), Brake));
        Assert.Contains("Invalid parameters passed to SkillConditional CheckDamageType", Assert.Single(_match.Logs));
    }

    [Fact]
    public void A_skill_without_data_is_named_and_the_next_one_acts()
    {
        Define("BRAKE", SIGNAL_ENTITY_DAMAGED, new AlwaysTrueSkillConditional(), Adding(Brake, 1));
        var hero = Owner("LOST", "BRAKE");
        Assert.Contains("SkillData LOST not found", Assert.Single(_match.Logs));

        Hurt(hero, 1);

        Assert.Equal(1, _match.Stat(hero, Brake));
        Assert.Contains("Couldn't get Skill component", _match.Logs[1]);
    }

    [Fact]
    public void Thorns_answer_a_basic_attack_with_at_least_one_and_count_for_their_owner()
    {
        Define("THORNS", SIGNAL_ATTACK_IMPACTED_INVERSE, new AlwaysTrueSkillConditional(), new() { applicatorValues = [FP.Half] },
            new ApplyDamagePercentageToSourceSkillApplicator());
        var (hero, attacker, attack) = (Owner("THORNS"), _match.Fighter(), Frame.Create());
        Frame.Set(attack, new Attack { Source = attacker, Damage = 1, TriggerSkillConditionalsAsAutoTechnique = true });

        Frame.Signals.OnAttackHitEntity(attack, attacker, hero);

        Assert.Equal((99, hero), (_match.HealthOf(attacker).AsInt, Frame.Get<Health>(attacker).sourceOfLastDamage));
        Assert.Equal(attacker, Assert.Single(_match.EventsOf<EventSkillAppliedTo>()).target);

        Frame.Get<Attack>(attack).TriggerSkillConditionalsAsAutoTechnique = false;
        Frame.Signals.OnAttackHitEntity(attack, attacker, hero);
        Assert.Equal(99, _match.HealthOf(attacker));
    }

    [Fact]
    public void Souls_are_pinched_from_whoever_was_hit_and_not_from_whom_the_attack_was_aimed_at()
    {
        Define("PINCH", SIGNAL_ATTACK_IMPACTED, new AlwaysTrueSkillConditional(), new() { applicatorValues = [2] },
            new HeroCurrencyStealApplicator { currency = eGameplayCurrencyType.SOULS });
        EntityRef thief = Owner("PINCH"), aimedAt = _match.Fighter(), hit = _match.Fighter(), attack = Frame.Create();
        EntityRef[] heroes = [thief, aimedAt, hit];
        foreach (var hero in heroes) Frame.GetOrAdd<CharacterCurrencies>(hero).Initialize(souls: 10, points: 0);
        Frame.Set(attack, new Attack { Source = thief, Target = aimedAt });

        Frame.Signals.OnAttackHitEntity(attack, thief, hit);

        Assert.Equal([12, 10, 8], heroes.Select(hero => Frame.Get<CharacterCurrencies>(hero).GetAmount(eGameplayCurrencyType.SOULS)));
    }

    [Fact]
    public void A_falling_star_hits_as_hard_as_the_heros_attack_did_when_the_relic_was_bought_or_last_upgraded()
    {
        using var match = ArenaMatch.Started();
        var (frame, hero) = (match.Frame, match.Hero(0));
        ShopUseCases.AddRelic(frame, "RELIC_040", hero);
        var stars = new List<FP>();
        match.Session.Events.Subscribe<EventAttackDataChanged>(changed => stars.Add(frame.Get<Attack>(changed.attack).Damage));
        var bought = Damage() * FP.Parse("2.4");

        match.Wait(seconds: 2);
        ShopUseCases.AddRelic(frame, "RELIC_001", hero);
        match.Wait(seconds: 2);
        Assert.Equal(bought, Assert.Single(stars.Distinct()));

        frame.Get<Inventory>(hero).TryUpgradeRelic(frame, hero, "RELIC_040");
        match.Wait(seconds: 2);
        Assert.Equal(Damage() * 3, stars[^1]);

        FP Damage() => StatsHelper.GetCurrentValueOrZero(frame, hero, AutoAttackDamage);
    }

    [Fact]
    public void A_gamble_keeps_the_share_of_health_through_every_level()
    {
        Define("DIE", SIGNAL_INITIALIZE, new AlwaysTrueSkillConditional(), new() { applicatorValues = [2, FP.Half] },
            new ApplyRandomSpecificStatModifiersSkillApplicator());
        var hero = Owner("DIE");
        var skill = Frame.Resolve(Frame.Get<SkillsController>(hero).Skills)[0];
        Hurt(hero, _match.HealthOf(hero) / 2);

        var maxima = new HashSet<FP>();
        for (var level = 2; level < 12; level++)
        {
            Frame.Get<Skill>(skill).level = level;
            Frame.Signals.OnCharacterSkillAddedFromSpawn(hero, skill);
            maxima.Add(_match.Stat(hero, MaxHealth));
            Assert.Equal(_match.Stat(hero, MaxHealth) / 2, _match.HealthOf(hero));
        }

        Assert.Equal([50, 200], maxima.Select(max => max.AsInt).Order());
    }

    [Fact]
    public void A_gamble_that_improves_a_cooldown_takes_the_lower_factor()
    {
        Define("DIE", SIGNAL_INITIALIZE, new AlwaysTrueSkillConditional(), new() { applicatorValues = [FP.Parse("1.25"), FP.Half] },
            new ApplyRandomSpecificStatModifiersSkillApplicator());
        var cooldowns = Enumerable.Range(0, 10).Select(_ =>
        {
            var hero = _match.Fighter((AutoAttackCooldown, 8));
            Frame.GetOrAdd<SkillsController>(hero).Initialize(Frame, hero, ["DIE"]);
            return _match.Stat(hero, AutoAttackCooldown).AsInt;
        });

        Assert.Equal([4, 10], cooldowns.Distinct().Order());
    }

    [Theory]
    [InlineData("1.5", 55)]
    [InlineData("0.5", 20)]
    public void Anti_heal_cuts_only_what_a_factor_gains(string factor, int expected)
    {
        var hero = _match.Fighter((AntiHeal, FP.Ratio(1, 4)));
        Hurt(hero, 60);

        StatusStatsHelper.AddModifier(Frame, hero, hero, hero, Healing(FP.Parse(factor)) with { Operation = EOperation.Multiply });

        Assert.Equal(expected, _match.HealthOf(hero));
    }

    [Fact]
    public void Skills_and_their_auras_and_generators_end_with_their_hero()
    {
        using var match = ArenaMatch.Started();
        var (frame, hero) = (match.Frame, match.Hero(0));
        var others = frame.Count<Skill>() * 3 / 4;
        foreach (var id in new[] { "RELIC_029", "RELIC_035", "RELIC_040" }) ShopUseCases.AddRelic(frame, id, hero);
        Assert.True(frame.Get<Inventory>(hero).TryUpgradeRelic(frame, hero, "RELIC_029"));
        Assert.Equal((1, 2), (frame.Count<Attack>(), frame.Count<AttackGenerator>()));

        match.Leave(0);

        Assert.Equal((others, 0, 0), (frame.Count<Skill>(), frame.Count<Attack>(), frame.Count<AttackGenerator>()));
    }

    static StatusStatEffect Healing(FP amount) => StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, amount);

    static SkillLevelData Adding(EStatType stat, FP amount, int condition = 0) => new()
    {
        triggerConditionValues = [condition],
        statEffects =
            [new() { Application = EStatModifierApplication.Permanent, StatType = stat, Operation = EOperation.AddFlat, Amount = amount }],
    };

    void Define(string id, eSkillTrigger trigger, SkillConditional conditional, SkillLevelData level, SkillApplicator? applicator = null)
    {
        applicator ??= new ApplyStatModifiersSkillApplicator();
        (conditional.Path, applicator.Path) = (id + "?", id + "!");
        _match.StaticAssets.AddRange([conditional, applicator]);
        _match.DynamicAssets.Add(new SkillData
        {
            Path = id, id = id, triggers = [trigger], levelData = [level], conditionalPath = id + "?", applicatorPath = id + "!",
        });
    }

    EntityRef Owner(params QStringUtf8_27[] skills)
    {
        var owner = _match.Fighter();
        Frame.GetOrAdd<SkillsController>(owner).Initialize(Frame, owner, skills);
        return owner;
    }

    void Hurt(EntityRef target, FP damage) => StatusStatsHelper.OnAttack(Frame, default, damage, default, target);
}
