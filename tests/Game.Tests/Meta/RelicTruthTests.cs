using System.Globalization;
using System.Text.RegularExpressions;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Gorvash.MatchView;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Meta;

/// <summary>
/// Compares the figures in a relic's texts, which come from the game data, with what the relic does to a hero in a match.
/// </summary>
public sealed partial class RelicTruthTests
{
    static readonly MatchContent Content = MatchContent.BuiltIn;
    static readonly Texts Texts = new(new ContentFiles(ContentFolder.Root));
    static readonly RelicLocalizationService Descriptions = new(Content.Data, Texts);

    /// <summary>Words that a text can use instead of a figure.</summary>
    static readonly string[] Words = ["wider", "farther", "once more"];

    static readonly List<string> Ids = [.. Content.Data.AllRelics.Select(relic => relic.Id)];

    public static TheoryData<string> Relics => [.. Ids];

    /// <summary>Relics that do something in a fight. Loaded Die and Dragon Pepper have tests of their own.</summary>
    public static TheoryData<string> ActingRelics =>
        [.. Ids.Where(id => FiguresOfAFight(id).Count > 0).Except(["RELIC_019", "RELIC_042"])];

    [Theory]
    [MemberData(nameof(Relics))]
    public void A_hero_changes_by_what_the_text_says(string relicId)
    {
        using var session = LocalMatch.Start(Content, seed: 1, [new Seat("Bram", "HERO_DIZ")]);
        while (!PlayerLink.HeroOf(session.Verified, 0).IsValid) session.Step();
        var (frame, hero) = (session.Verified, PlayerLink.HeroOf(session.Verified, 0));
        var relic = Content.Data.GetRelicStaticModel(relicId)!;
        var stats = Enum.GetValues<EStatType>();
        var first = Measure();

        for (var owned = 0; owned < relic.MaxLevel; owned++)
        {
            var before = Measure();
            if (owned == 0) Assert.True(ShopUseCases.AddRelic(frame, relicId, hero));
            else Assert.True(frame.Get<Inventory>(hero).TryUpgradeRelic(frame, hero, relicId));
            var after = Measure();

            foreach (var (figure, said) in FiguresOf(relicId, owned))
            {
                if (PermanentEffect(relic, figure, owned) is not { } effect) continue;

                var change = MathF.Abs(after[effect.StatType] - before[effect.StatType]);
                var done = effect.Operation == EOperation.Multiply ? 100 * change / first[effect.StatType]
                    : figure.IsShare ? 100 * change
                    : change;
                Assert.True(MathF.Abs(done - said) < .02f + said * .01f,
                    $"At level {owned + 1}, {effect.StatType} changes by {done:0.##}, "
                        + $"but \"{Descriptions.GetRelicDescription(relicId, owned)}\"");
            }
        }

        Dictionary<EStatType, float> Measure() =>
            stats.ToDictionary(stat => stat, stat => StatsHelper.GetCurrentValueOrZero(frame, hero, stat).ToFloat());
    }

    [Theory]
    [MemberData(nameof(ActingRelics))]
    public void What_a_relic_does_in_a_fight_is_what_the_text_says(string relicId)
    {
        var figures = FiguresOfAFight(relicId);
        var before = Measure(0);
        for (var owned = 0; owned < Content.Data.GetRelicStaticModel(relicId)!.MaxLevel; owned++)
        {
            var after = Measure(owned + 1);
            foreach (var (figure, said) in FiguresOf(relicId, owned).Where(named => figures.Contains(named.Figure)))
            {
                var index = figures.IndexOf(figure);
                var done = MathF.Abs(after[index] - before[index]);

                // Chances can't be measured as precisely, even with many hits.
                var slack = figure.IsShare ? 1.5f : .03f + said * .01f;
                Assert.True(MathF.Abs(done - said) < slack,
                    $"{figure} changes by {done:0.##} at level {owned + 1}, but \"{Descriptions.GetRelicDescription(relicId, owned)}\"");
            }

            before = after;
        }

        float[] Measure(int level)
        {
            using var trial = new RelicTrial(relicId, level);
            var measured = RelicTrials.ById[relicId](trial);
            Assert.Equal(figures.Count, measured.Length);
            return measured;
        }
    }

    /// <summary>The shop also offers the feather's next level to a hero that has already risen once.</summary>
    [Fact]
    public void A_spent_phoenix_feather_rises_again_once_it_gains_a_level()
    {
        const string Feather = "RELIC_039";
        using var trial = new RelicTrial(Feather, level: 1);
        trial.SetHealth(trial.Hero, 0);
        var first = trial.PercentOfHealth;
        trial.Give(Feather);
        trial.Wait(3);

        trial.SetHealth(trial.Hero, 0);

        Assert.True(first > 0);
        Assert.True(trial.PercentOfHealth > first);
    }

    /// <summary>
    /// The Loaded Die improves two random stats, and worsens the two others. One of the stats is a cooldown, which improves when it falls.
    /// </summary>
    [Fact]
    public void The_die_gives_and_takes_what_it_says()
    {
        const string Die = "RELIC_019";
        EStatType[] stats = [EStatType.MaxHealth, EStatType.AutoAttackDamage, EStatType.MaxSpeed, EStatType.AutoAttackCooldown];
        float[] said = [.. FiguresOf(Die, owned: 0).Select(figure => figure.Said)];

        for (var seed = 1; seed <= 8; seed++)
        {
            using var session = LocalMatch.Start(Content, seed, [new Seat("Bram", "HERO_DIZ")]);
            while (!PlayerLink.HeroOf(session.Verified, 0).IsValid) session.Step();
            var (frame, hero) = (session.Verified, PlayerLink.HeroOf(session.Verified, 0));
            float[] before = [.. stats.Select(Value)];
            ShopUseCases.AddRelic(frame, Die, hero);

            float[] changes = [.. stats.Select((stat, i) => MathF.Round(100 * Value(stat) / before[i] - 100, 1))];
            Assert.All(changes, change => Assert.Contains(change, new[] { said[0], -said[1] }));
            Assert.Equal(2, stats.Index().Count(stat => changes[stat.Index] > 0 != (stat.Item == EStatType.AutoAttackCooldown)));

            float Value(EStatType stat) => StatsHelper.GetCurrentValueOrZero(frame, hero, stat).ToFloat();
        }
    }

    /// <summary>Tests the Dragon Pepper on a hero that has the Ember Horn, which the pepper needs.</summary>
    [Fact]
    public void Fiery_attacks_hit_and_burst_as_hard_as_the_pepper_says()
    {
        const string Horn = "RELIC_003", Pepper = "RELIC_042";
        var blows = new BlowSystem();
        using var session = LocalMatch.Start(
            Content, new RulesWith(blows, MatchContent.Competitive(seed: 1)), [new Seat("Bram", "HERO_DIZ", new FighterPilot())]);
        while (!PlayerLink.HeroOf(session.Verified, 0).IsValid) session.Step();
        foreach (var id in (string[])[Horn, Pepper]) ShopUseCases.AddRelic(session.Verified, id, PlayerLink.HeroOf(session.Verified, 0));
        // Without souls, the hero can't buy relics that would change its attacks.
        session.Verified.Get<CharacterCurrencies>(PlayerLink.HeroOf(session.Verified, 0)).Initialize(souls: 0, points: 0);

        for (var second = 0; second < 60; second++) session.Step(Frame.TicksPerSecond);

        float[] said = [.. FiguresOf(Pepper, owned: 0).Select(figure => figure.Said)];
        Assert.Equal([said[1], 100 + said[0]], blows.Shares.Distinct().Order());
    }

    /// <summary>Records the damage of each attack of a hero, in per cent of the hero's basic damage.</summary>
    sealed class BlowSystem : SignalSystem, ISignalOnCreateAttack
    {
        public readonly List<float> Shares = [];

        public void OnCreateAttack(Frame frame, EntityRef attackEntity, EntityRef sourceEntity)
        {
            if (!frame.Has<PlayerLink>(sourceEntity) || frame.Has<DefinitiveTechnique>(frame.Get<Attack>(attackEntity).Creator)) return;

            var basic = StatsHelper.GetCurrentValueOrZero(frame, sourceEntity, EStatType.AutoAttackDamage);
            Shares.Add(MathF.Round(100 * (frame.Get<Attack>(attackEntity).Damage / basic).ToFloat()));
        }
    }

    sealed class RulesWith(SystemBase system, RuntimeConfig config) : MatchRules(config)
    {
        public override IEnumerable<SystemBase> CreateSystems() => [.. base.CreateSystems(), system];
    }

    /// <summary>
    /// If an attack has two states of one type, only the longer one counts. So a relic with a shorter state would do nothing for a hero
    /// whose attacks have that state anyway.
    /// </summary>
    [Fact]
    public void What_a_relic_lends_to_attacks_outlasts_what_any_hero_gives()
    {
        var own = Content.Data.techniques.Values.SelectMany(record => new TechniqueStaticModel(record).AlteredStates)
            .ToLookup(state => state.Type, state => state.Duration);
        var lent = from relic in Content.Data.AllRelics
                   from id in relic.Skills
                   let skill = Content.Data.GetSkillStaticModel(id)!
                   where skill.Applicator is "GiveStates" or "AddStatesToAttack" or "RandomElement"
                   from level in skill.LevelData
                   from state in level.AlteredStates
                   select (Relic: relic.Id, state.Type, state.Duration);

        Assert.All(lent, state => Assert.All(own[state.Type], duration => Assert.True(state.Duration > duration, $"{state}")));
        Assert.Contains(lent, state => own[state.Type].Any());
    }

    /// <summary>Everything that a further level changes must be in its text, either as a figure or as one of the `Words`.</summary>
    [Theory]
    [MemberData(nameof(Relics))]
    public void A_level_keeps_quiet_about_nothing(string relicId)
    {
        // This relic raises the health together with its maximum. Its text names that figure only once.
        if (relicId == "RELIC_002") return;

        var relic = Content.Data.GetRelicStaticModel(relicId)!;
        for (var owned = 1; owned < relic.MaxLevel; owned++)
        {
            var template = TemplateOf(relicId, owned);
            var named = FiguresIn(template).Select(figure => (figure.Skill, figure.List, figure.Index)).ToHashSet();
            var changed = relic.Skills.Index()
                .SelectMany(skill => Changes(Content.Data.GetSkillStaticModel(skill.Item)!, skill.Index, owned));
            if (!Words.Any(template.Contains)) Assert.Subset(named, changed.ToHashSet());
        }
    }

    static IEnumerable<(int Skill, string List, int Index)> Changes(SkillStaticModel skill, int place, int owned)
    {
        if (owned >= skill.LevelData.Count) yield break;
        var (before, after) = (ListsOf(skill.LevelData[owned - 1]), ListsOf(skill.LevelData[owned]));
        foreach (var ((name, old), (_, now)) in before.Zip(after))
            for (var i = 0; i < now.Length; i++)
                if (old[i] != now[i]) yield return (place, name, i);
    }

    static (string, float[])[] ListsOf(SkillLevelDataStaticModel level) =>
    [
        ("STAT_VALUE", [.. level.StatEffects.Select(effect => effect.Amount.ToFloat())]),
        ("STATUS_EFFECT", [.. level.StatusStatEffects.Select(effect => effect.Amount.ToFloat())]),
        ("ALT_STATE_DURATION", [.. level.AlteredStates.Select(state => state.Duration.ToFloat())]),
        ("APPLICATOR_VALUES", level.ApplicatorValues),
        ("TRIGGER_CONDITION_VALUES", level.TriggerConditionValues),
    ];

    /// <summary>
    /// Returns the stat effect behind a figure, if the relic has that effect from the moment of buying and for good. Otherwise returns
    /// null.
    /// </summary>
    static StatEffect? PermanentEffect(RelicStaticModel relic, Figure figure, int owned)
    {
        var skill = Content.Data.GetSkillStaticModel(relic.Skills[figure.Skill])!;
        var isAtOnce = skill.Triggers is [eSkillTrigger.SIGNAL_INITIALIZE] && skill.Conditional == "AlwaysTrue";
        var isOwn = skill.Applicator is "ApplyStatModifiers" or "Trade";
        return isAtOnce && isOwn && figure.List == "STAT_VALUE"
            ? skill.LevelData[Math.Min(owned, skill.LevelData.Count - 1)].StatEffects[figure.Index]
            : null;
    }

    /// <summary>Returns the figures that don't belong to a permanent effect, in the order in which the texts first name them.</summary>
    static List<Figure> FiguresOfAFight(string relicId)
    {
        var relic = Content.Data.GetRelicStaticModel(relicId)!;
        var figures = from owned in Enumerable.Range(0, relic.MaxLevel)
                      from figure in FiguresIn(TemplateOf(relicId, owned))
                      where PermanentEffect(relic, figure, owned) is null
                      select figure;
        return [.. figures.Distinct()];
    }

    static IEnumerable<(Figure Figure, float Said)> FiguresOf(string relicId, int owned)
    {
        var numbers = Bold().Matches(Descriptions.GetRelicDescription(relicId, owned)).Select(number => number.Groups[1].Value);
        return FiguresIn(TemplateOf(relicId, owned)).Zip(numbers.Select(number => float.Parse(number, CultureInfo.CurrentCulture)));
    }

    static string TemplateOf(string relicId, int owned)
    {
        var table = Texts.In("RELICS");
        while (owned > 1 && !table.Has($"{relicId}_LVL_{owned}_DESC")) owned--;
        return table.Get($"{relicId}_LVL_{owned}_DESC");
    }

    /// <summary>
    /// Returns the figures in a template. One that tells what an altered state does becomes `default`, since it isn't the relic's own.
    /// </summary>
    static IEnumerable<Figure> FiguresIn(string template) =>
        from found in Placeholder().Matches(template)
        let parts = found.Groups
        select parts["list"].Success
            ? new Figure(
                int.Parse(parts["skill"].Value),
                parts["list"].Value,
                int.Parse(parts["index"].Value),
                parts["form"].Value == "_PERC_DIRECT")
            : default;

    readonly record struct Figure(int Skill, string List, int Index, bool IsShare);

    [GeneratedRegex(@"\{STATE:[A-Z]+\}|\{SKILL:(?<skill>\d+),\s?(?<list>[A-Z_]+?)(?<form>_FLAT|_PERC|_PERC_DIRECT)?:(?<index>\d+)\}")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"<b>([0-9.,]+)%?</b>")]
    private static partial Regex Bold();
}
