/*
 * Checks the life of a hero from creation to defeat: its starting state, skills, rotation, souls,
 * attack generators, and the bots that fill free slots. Tests adjust the hero or common data of
 * the shared HeroMatch first and then call Create, because creation reads that data. Expected
 * numbers such as 80 health, range 7 and 30 souls come from HeroMatch.
 */
namespace Gorvash.Sim.Tests;

public sealed class CharacterTests : IDisposable
{
    static readonly Input Left = new() { MovementDirection = new FPVector2(-1, 0) };

    /// <summary>
    /// Two bots starting at index 2 take slots 2 and 3. The test framework makes a new instance of
    /// this class for each test, so changes to the hero data do not leak from one test to the next.
    /// </summary>
    readonly HeroMatch _heroes = new(new RuntimeConfig { FillWithBots = true, BotsAmount = 2, FirstBotIndex = 2 });

    Frame Frame => _heroes.Frame;

    public void Dispose() => _heroes.Dispose();

    [Fact]
    public void A_hero_enters_the_arena_ready_to_fight()
    {
        var hero = _heroes.Create(slot: 3);

        Assert.Empty(_heroes.Match.Logs);
        Assert.Equal(3, (int)Frame.Get<PlayerLink>(hero).PlayerRef);
        Assert.Equal("SHOP_TEST", Frame.Get<CharacterShopListGenerator>(hero).GeneratorDataId.ToString());
        Assert.Equal((80, 7), (_heroes.Match.HealthOf(hero), Frame.Get<Detection>(hero).Distance));
        Assert.Equal(30, Frame.Get<CharacterCurrencies>(hero).GetAmount(eGameplayCurrencyType.SOULS));
        Assert.Equal(1, Frame.Get<Statistics>(hero).Get(Frame, eStatisticType.DEFINITIVE_ATTACK_COUNT));
        Assert.True(Frame.Has<AutoTechnique>(Frame.Get<AutoAttack>(hero).Technique));
        Assert.True(ShieldHelpers.HasShield(Frame, hero));
        // The ultimate has a cooldown of 2 in the hero's stats, so it is not ready at the moment
        // of creation.
        Assert.False(Frame.Get<CharacterTechniques>(hero).IsDefinitiveTechniqueReady(Frame));
    }

    [Fact]
    public void The_passive_skill_comes_first_and_an_unknown_one_leaves_a_gap()
    {
        _heroes.Hero.PassiveSkillId = "PASSIVE";
        _heroes.Hero.SkillTreeIds = ["UNKNOWN", "LEARNT"];
        _heroes.Match.DynamicAssets.AddRange(new SkillData { Path = "LEARNT" }, new SkillData { Path = "PASSIVE" });

        var skills = Frame.Resolve(Frame.Get<SkillsController>(_heroes.Create()).Skills).Span.ToArray();

        // The passive skill is listed first, although it is set apart from the tree. The unknown
        // id keeps its place as an entity that does not exist, so LEARNT stays at index 2 and does
        // not move up to 1.
        Assert.Equal(["PASSIVE", "", "LEARNT"],
            skills.Select(skill => Frame.Exists(skill) ? Frame.Get<Skill>(skill).SkillDataId.ToString() : ""));
        Assert.Equal(["SkillData UNKNOWN not found on skill datas."], _heroes.Match.Logs);
    }

    [Fact]
    public void A_stat_without_a_limit_is_reported_and_stays_zero()
    {
        // The limit has to go before the hero is created, because the initial values are checked
        // against the limits at creation.
        _heroes.Common.StatLimits.Remove(EStatType.MaxSpeed);

        Assert.Equal(0, _heroes.Match.Stat(_heroes.Create(), EStatType.MaxSpeed));
        Assert.Equal(["Type limit not found for stat MaxSpeed"], _heroes.Match.Logs);
    }

    [Fact]
    public void Data_that_names_no_known_hero_makes_none()
    {
        // The path stays valid, so the data is still found and it is the Id that stops the
        // creation.
        _heroes.Hero.Id = "HERO_FORGED";

        Assert.Equal(EntityRef.None, _heroes.Create());
        Assert.Contains("HERO_FORGED", Assert.Single(_heroes.Match.Logs));
    }

    /// <summary>
    /// An explicit null is refused while the asset is being read, so rules can go through both
    /// lists without a null check.
    /// </summary>
    [Theory]
    [InlineData("SkillTreeIds")]
    [InlineData("InitialStatValues")]
    public void A_hero_that_is_sent_without_its_lists_is_refused_before_any_rule_reads_it(string list) => Assert.Throws<WireException>(
        () => MatchRules.Assets.Deserialize($"[{{ '$type': 'CharacterData', 'Path': 'Player_1', '{list}': null }}]"));

    [Fact]
    public void A_hero_survives_the_way_into_a_match()
    {
        _heroes.Hero.SkillTreeIds = ["LEARNT"];

        var sent = (CharacterData)MatchRules.Assets.Deserialize(MatchRules.Assets.Serialize([_heroes.Hero]))[0];

        Assert.Equal((_heroes.Hero.Path, _heroes.Hero.Id), (sent.Path, sent.Id));
        // The lists are compared element by element, so the copy may hold lists of its own.
        Assert.Equal(_heroes.Hero.SkillTreeIds, sent.SkillTreeIds);
        Assert.Equal(_heroes.Hero.InitialStatValues, sent.InitialStatValues);
    }

    [Fact]
    public void Bots_take_their_slots_with_their_own_strategies()
    {
        // Paths count players from 1 while slots count from 0: BOT_Player_3 belongs to slot 2 and
        // BOT_Player_4 to slot 3. Both bots borrow the hero data of Player_1, which is why both
        // detect at 7.
        _heroes.Match.DynamicAssets.AddRange(
            new BotData { Path = "BOT_Player_3", CharacterDataId = "Player_1", ShoppingStrategy = eShoppingStrategy.RANDOM },
            new BotData { Path = "BOT_Player_4", CharacterDataId = "Player_1", ShoppingStrategy = eShoppingStrategy.SINGLE_RELIC });

        CharacterBotCreatorHelper.FillWithBots(Frame);

        var bots = new List<(int, eShoppingStrategy, bool, FP)>();
        foreach (var bot in Frame.With<BotBehaviour>())
        {
            var behaviour = Frame.Get<BotBehaviour>(bot);
            bots.Add((Frame.Get<PlayerLink>(bot).PlayerRef, behaviour.shoppingStrategy,
                behaviour.IsActive, Frame.Get<AIDetection>(bot).Distance));
        }
        Assert.Equal([(2, eShoppingStrategy.RANDOM, true, 7), (3, eShoppingStrategy.SINGLE_RELIC, true, 7)], bots);
        Assert.Equal(2, Frame.Global.CreatedBots);
    }

    [Fact]
    public void A_hero_turns_towards_its_way_bit_by_bit_but_faces_what_it_attacks()
    {
        var hero = _heroes.Create();
        // A reference, not a copy, so the checks below read the transform as it stands after the
        // latest tick.
        ref var transform = ref Frame.Get<Transform2D>(hero);

        _heroes.Hold(Left);
        // Left is a quarter turn counter-clockwise from up, about 1.57 radians. One tick must
        // start that turn in the positive direction without finishing it.
        Assert.True(transform.Rotation > 0 && transform.Rotation < FP.Half);
        _heroes.Hold(Left, ticks: 60);
        // Sixty ticks are about one second, so a speed of 6 carries the hero nearly 6 units to the
        // left.
        Assert.True(transform.Up.X < FP.Parse("-0.99") && transform.Position.X < -5);

        // The target is created at the origin and the hero now stands beyond x = -5, so the target
        // lies to its right. The stick still points left, which shows that the attack wins over
        // the movement.
        Frame.Get<CharacterRotationMovementData>(hero).TriggerAutoAttack(Frame, hero, _heroes.Create(slot: 1));
        _heroes.Hold(Left);
        Assert.True(transform.Up.X > FP.Parse("0.99"));
    }

    [Fact]
    public void A_defeated_hero_ignores_its_stick_and_keeps_no_stats()
    {
        var hero = _heroes.Create();
        HealthSystem.EntityDefeated(Frame, hero);

        _heroes.Hold(Left, ticks: 10);

        Assert.Equal(default, Frame.Get<Transform2D>(hero).Position);
        Assert.False(StatsHelper.Has(Frame, hero, EStatType.MaxHealth));
    }

    /// <summary>
    /// The results fit a base of 10.7 souls that is cut to 10 before the bonus is added: 10 + 2.5
    /// gives 12, whereas 10.7 + 2.5 would give 13. A bonus of -50 would lead to -40, and the payout
    /// stops at 0.
    /// </summary>
    [Theory]
    [InlineData("2.5", 12)]
    [InlineData("-50", 0)]
    public void Defeating_a_hero_pays_souls_with_the_bonus_and_then_points(string bonus, int souls)
    {
        EntityRef winner = _heroes.Create(), loser = _heroes.Create(slot: 1);
        // The loser is moved away from the origin so that the position in the events can be told
        // from a default one.
        var grave = Frame.Get<Transform2D>(loser).Position = new FPVector2(3, 4);
        _heroes.SetStat(winner, EStatType.SoulBonus, FP.Parse(bonus));

        StatusStatsHelper.OnAttack(Frame, default, 80, winner, loser);
        _heroes.Match.Tick();

        Assert.Equal(30 + souls, Frame.Get<CharacterCurrencies>(winner).GetAmount(eGameplayCurrencyType.SOULS));
        // The order matters: souls come before points. A payout of 0 souls still raises its event.
        Assert.Equal(
            [new(loser, winner, grave, souls, eGameplayCurrencyType.SOULS), new(loser, winner, grave, 100, eGameplayCurrencyType.POINTS)],
            _heroes.Match.EventsOf<EventEntityDefeatedProducedCurrency>());
    }

    [Fact]
    public void A_thief_gets_no_more_than_the_victim_has()
    {
        EntityRef thief = _heroes.Create(), victim = _heroes.Create(slot: 1);

        // Each hero starts with 30 souls, so the first theft of 50 moves only 30 and the event
        // reports 30. The second finds nothing to take and raises no event.
        CurrenciesHelper.OnCharacterCurrencySteal(Frame, thief, victim, eGameplayCurrencyType.SOULS, 50);
        CurrenciesHelper.OnCharacterCurrencySteal(Frame, thief, victim, eGameplayCurrencyType.SOULS, 50);

        Assert.Equal([60, 0],
            new[] { thief, victim }.Select(hero => Frame.Get<CharacterCurrencies>(hero).GetAmount(eGameplayCurrencyType.SOULS)));
        Assert.Equal(30, Assert.Single(_heroes.Match.EventsOf<EventHeroStoleCurrency>()).amountToSteal);
    }

    [Fact]
    public void A_creator_has_one_generator_which_goes_when_it_is_removed()
    {
        EntityRef skill = Frame.Create(), generator = Frame.Create();
        Frame.Set(generator, new AttackGenerator());
        var generators = Frame.GetOrAdd<CharacterAttackGenerators>(_heroes.Create());

        // Generators are kept by skill. A second one for the same skill is refused, and the first
        // stays in place.
        Assert.True(generators.Add(Frame, skill, generator));
        Assert.False(generators.Add(Frame, skill, Frame.Create()));
        Assert.True(generators.TryGet(Frame, skill, out _));

        // Removing the entry also destroys the generator entity, and it frees the skill for a new
        // generator.
        generators.Remove(Frame, skill);
        Assert.False(Frame.Exists(generator));
        Assert.True(generators.Add(Frame, skill, Frame.Create()));
    }
}
