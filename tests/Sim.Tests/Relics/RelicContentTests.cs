using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

/// <summary>Plays a short fight of three heroes with and without each relic, passive and talent of the game's real content.</summary>
public class RelicContentTests
{
    /// <summary>Health that is low enough for relics that heal, and for those that only work at low health.</summary>
    const int Wounded = 300;

    static readonly MatchContent Content = ArenaMatch.Content;

    public static TheoryData<string> Relics => [.. Content.Data.relics.Keys];

    public static TheoryData<string> Heroes => [.. Content.HeroIds];

    [Theory]
    [MemberData(nameof(Relics))]
    public void A_relic_changes_the_fight_and_so_does_each_of_its_levels(string id)
    {
        var relic = Content.Data.GetRelicStaticModel(id)!;
        string[] needed = [.. relic.NeededRelics, .. relic.AnyNeededRelics.Take(1)];

        var outcomes = Enumerable.Range(0, relic.MaxLevel + 1)
            .Select(level => OutcomeOf(Fight("HERO_ZOVODO", withPassive: false, [.. needed, .. Enumerable.Repeat(id, level)])))
            .ToList();

        Assert.Distinct(outcomes);
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void A_passive_changes_the_fight(string hero) =>
        Assert.False(Fight(hero, withPassive: false, []).SequenceEqual(Fight(hero, withPassive: true, [])));

    /// <summary>A relic could be useless to a hero that already has a similar effect, or whose attacks work differently.</summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void No_relic_of_its_shop_is_useless_to_a_hero(string hero)
    {
        var offered = OfferedTo(hero);
        var useless = new List<string>();
        foreach (var relics in offered.GroupBy(relic => string.Join(' ', NeededFor(relic))))
        {
            string[] needed = NeededFor(relics.First());
            var plain = Fight(hero, withPassive: true, needed).ToList();
            bool ChangesNothing(string relic) => plain.SequenceEqual(Fight(hero, withPassive: true, [.. needed, relic]));
            useless.AddRange(relics.Select(relic => relic.Id).Where(ChangesNothing));
        }
        Assert.Empty(useless);

        string[] NeededFor(RelicStaticModel relic) =>
            relic.UnlockByHeroes.Contains(hero)
                ? []
                : [.. relic.NeededRelics, .. relic.AnyNeededRelics.Intersect(offered.Select(other => other.Id)).Take(1)];
    }

    /// <summary>
    /// A stat for an ultimate's damage is useless if the ultimate does no damage, or as much as the basic
    /// attack. Only the skill with that stat is tested, since other effects of the relic would hide the fault.
    /// </summary>
    [Theory]
    [MemberData(nameof(Heroes))]
    public void An_ultimate_that_is_offered_to_hit_harder_does(string hero)
    {
        var plain = Fight(hero, withPassive: true, []).ToList();
        var hardening = OfferedTo(hero).SelectMany(relic => relic.Skills).Where(id => FirstLevelOf(id).StatEffects
            .Any(effect => effect.StatType == EStatType.DefinitiveAttackDamage));

        Assert.DoesNotContain(hardening, skill => plain.SequenceEqual(Fight(hero, withPassive: true, [], [skill])));
    }

    [Theory]
    [MemberData(nameof(Heroes))]
    public void Each_talent_of_its_tree_changes_a_heros_fight_and_it_can_have_them_all(string hero)
    {
        var nodes = Content.Data.GetSkillTree(HeroOf(hero).skillTreeId)!.skillNodes!;
        string[] talents = [.. nodes.Select(id => Content.Data.GetSkillNode(id)!.skillId!)];
        var plain = Fight(hero, withPassive: true, []).ToList();

        Assert.DoesNotContain(talents, talent => plain.SequenceEqual(Fight(hero, withPassive: true, [], [talent])));
        Assert.NotEqual(plain, [.. Fight(hero, withPassive: true, [], talents)]);

        // A talent's altered state must not be one that the basic attack has already:
        // it would replace that one, which changes the fight but gains nothing.
        var ownStates = Content.Data.GetTechnique(HeroOf(hero).basicTechnique)!.alteredStateType ?? [];
        var states = talents.SelectMany(talent => FirstLevelOf(talent).AlteredStates);
        Assert.DoesNotContain(states, state => ownStates.Contains(state.Type.ToString()));
    }

    [Fact]
    public void Every_kind_of_applicator_is_used_by_some_skill()
    {
        var assets = SimContent.Load();
        var used = Content.Data.skills.Values.Select(skill => assets.Find<SkillApplicator>(SkillApplicator.Folder + skill.applicator)!);
        var kinds = typeof(SkillApplicator).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(SkillApplicator)) && !type.IsAbstract);

        Assert.Empty(kinds.Except(used.Select(applicator => applicator.GetType())));
    }

    static GameGorvashCharacterStaticModel HeroOf(string id) => Content.Data.GetGorvashCharacter(id)!;

    static List<RelicStaticModel> OfferedTo(string hero)
    {
        var banned = Content.Data.shopListGenerators[HeroOf(hero).shopGeneratorId!].banned_relics ?? [];
        return [.. Content.Data.AllRelics.Where(relic => !banned.Contains(relic.Id))];
    }

    static SkillLevelDataStaticModel FirstLevelOf(string skill) => Content.Data.GetSkillStaticModel(skill)!.LevelData[0];

    static int OutcomeOf(IEnumerable<int> fight) => fight.Aggregate(0, HashCode.Combine);

    /// <summary>
    /// Plays a fight and returns a hash for each tick of what a player could notice: health, souls, positions, and the wait
    /// for the ultimate. The first hero walks about, stands, fires its ultimate, is badly hurt, and defeats one rival.
    /// </summary>
    static IEnumerable<int> Fight(string heroId, bool withPassive, string[] relics, string[]? talents = null)
    {
        using var match = new ArenaMatch(players: 3);
        match.Join(0, new HeroLoadout(heroId) { SkillIds = talents ?? [] });
        match.Join(1, "HERO_DUZI");
        match.Join(2, "HERO_RIDADEZ");
        match.Wait(seconds: 5);

        var frame = match.Frame;
        var (hero, rival, victim) = (match.Hero(0), match.Hero(1), match.Hero(2));
        if (!withPassive) frame.Get<SkillsController>(hero).Dispose(frame, hero);
        var outOfReach = Lookout.RangeOf(frame, hero) + FP.Ratio(1, 10);
        frame.Get<CharacterCurrencies>(hero).Initialize(souls: 300, points: 0);
        if (Character.TryGetDefinitive(frame, hero, out var definitive)) definitive.Value.CooldownTimer.TimeLeft = 10;
        foreach (var id in relics)
            Assert.True(frame.Get<Inventory>(hero).TryUpgradeRelic(frame, hero, id) || ShopUseCases.AddRelic(frame, id, hero));

        var walkAndFire = new Input
        {
            MovementDirection = FPVector2.Right,
            DefinitiveActionDirection = FPVector2.Up,
            DefinitiveActionMagnitude = 5,
            DefinitiveActionButton = true,
        };
        var inputs = new Input[Input.MAX_COUNT];
        match.Session.PollInput = player => inputs[player].ToBits();
        EntityRef[] heroes = [hero, rival, victim];
        for (var second = 0; second < 28 && frame.Exists(hero); second++)
        {
            inputs[0] = second % 4 == 1 ? walkAndFire : default;
            inputs[1] = second % 4 is 0 or 3 ? default : new() { MovementDirection = FPVector2.Up };

            // In turn, the rival stands where the hero has walked, 1 and 2 away from it, farther away each time, and just out of reach.
            Place(hero, 0, 0);
            var far = FP.Ratio(46, 10) + FP.Ratio(second, 14);
            if (second % 8 == 7) far = FPMath.Min(far, outOfReach);
            if (second % 4 == 0) Place(rival, 2, 0);
            else Place(rival, 0, second % 4 == 3 ? far : second % 4);
            Place(victim, second % 4 == 3 ? -9 : 1, 1);

            // A hero with a long cooldown must also be ready to attack while the rival is at the edge of its reach.
            if (second % 8 == 3) frame.Get<AutoTechnique>(frame.Get<AutoAttack>(hero).Technique).CooldownTimer.Finish();

            if (second == 14) Hurt(victim, to: 0, byHero: true);
            if (second % 4 == 1 || second == 14) Hurt(hero, to: Wounded);
            if (second == 26) Hurt(hero, to: 0);
            if (second is > 1 and < 26) StatusStatsHelper.AddModifier(frame, hero, hero, hero, Mending);
            StatusStatsHelper.AddModifier(frame, rival, rival, rival, Mending);

            for (var tick = 0; tick < Frame.TicksPerSecond; tick++)
            {
                match.Session.Step();
                yield return heroes.Where(frame.Exists).Aggregate(0, (hash, who) => HashCode.Combine(hash, Describe(who)));
            }
        }

        Assert.Empty(match.Logs);

        void Place(EntityRef who, FP x, FP y)
        {
            if (frame.Exists(who)) frame.Get<Transform2D>(who).Position = new(x, y);
        }

        void Hurt(EntityRef who, FP to, bool byHero = false)
        {
            if (frame.Exists(who))
                StatusStatsHelper.OnAttack(frame, default, Health.GetCurrentHealth(frame, who) - to, byHero ? hero : rival, who);
        }

        object Describe(EntityRef who) => (
            Health.GetCurrentHealth(frame, who),
            frame.Get<CharacterCurrencies>(who).GetAmount(eGameplayCurrencyType.SOULS),
            frame.Get<Transform2D>(who).Position,
            Character.TryGetDefinitive(frame, who, out var ultimate) ? FPMath.Max(0, ultimate.Value.CooldownTimer.TimeLeft) : 0);
    }

    static StatusStatEffect Mending => StatusStatsHelper.OneTime(EStatusStatType.Health, EOperation.AddFlat, 70);
}
