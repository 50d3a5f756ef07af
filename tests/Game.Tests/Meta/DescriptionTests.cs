using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.MatchView;
using Gorvash.Menus;
using Gorvash.Sim;

namespace Gorvash.Game.Tests.Meta;

/// <summary>What the player reads and sees of relics, passives and stats.</summary>
public sealed class DescriptionTests
{
    readonly GorvashGameStaticModel _game = GorvashGameStaticModel.From(GameDataDocument.Assemble());
    readonly Texts _texts = new(new ContentFiles(ContentFolder.Root));

    [Theory]
    [InlineData(0, "Your basic attack comes twice, each blow <b>20%</b> weaker.")]
    [InlineData(1, "Both ripen: <b>5%</b> stronger.")]
    [InlineData(2, "Both ripen: <b>25%</b> stronger.")]
    public void A_relic_tells_what_it_does_and_then_what_each_level_adds(int owned, string expected)
    {
        foreach (var (level, factor) in new[] { 0.8f, 0.85f, 1.1f }.Index())
            _game.skillsLevelData[$"RELIC_SKILL_026_{level + 1}"].statEffectAmount = [1, factor];

        Assert.Equal(expected, new RelicLocalizationService(_game, _texts).GetRelicDescription("RELIC_026", owned));
    }

    [Fact]
    public void A_missing_number_is_logged_and_reads_as_zero()
    {
        var logged = new List<string>();
        using var capture = Log.Capture((_, line) => logged.Add(line));
        _game.skillsLevelData["PASSIVE_ZUVOD_1"].applicatorValues = null;

        Assert.Contains("<b>0%</b>", new SkillLocalizationService(_game, _texts).GetSkillDescription("PASSIVE_ZUVOD", level: 7));
        Assert.Collection(logged, line => Assert.Contains("7 is out of bounds", line), line => Assert.Contains("Applicator Values", line));
    }

    [Fact]
    public void Every_relic_and_passive_has_its_texts_its_numbers_and_its_icon()
    {
        var logged = new List<string>();
        using var capture = Log.Capture((_, line) => logged.Add(line));
        var (relics, skills) = (new RelicLocalizationService(_game, _texts), new SkillLocalizationService(_game, _texts));
        var passives = _game.gorvashCharacters.Values.Select(hero => _game.GetSkillStaticModel(hero.pasiveSkill)!).ToList();

        string[] texts =
        [
            .. _game.AllRelics.Select(relic => relics.GetRelicName(relic.Id)),
            .. _game.AllRelics.SelectMany(relic => Enumerable.Range(0, relic.MaxLevel), (relic, owned) =>
                relics.GetRelicDescription(relic.Id, owned)),
            .. passives.Select(skill => skills.GetSkillName(skill.Id) + skills.GetSkillDescription(skill.Id)),
        ];
        Assert.All(texts, text => Assert.DoesNotMatch("[{_]|<b>0%?</b>", text));
        Assert.Empty(logged);

        var pictures = new SpriteBook(new ContentFiles(ContentFolder.Root));
        var icons = _game.AllRelics.Select(relic => relic.IconName).Concat(passives.Select(skill => skill.IconName!));
        Assert.All(icons, icon => Assert.True(pictures.Has(icon)));
    }

    [Fact]
    public void Every_effect_that_a_skill_names_exists()
    {
        var named = _game.skills.Values.SelectMany(skill => new[] { skill.particleOnApply, skill.particleOnApplyTarget }).OfType<string>();

        Assert.Empty(named.Except([.. EffectTemplates.Settings.ParticleSetups.Select(effect => effect.Type), "NONE"]));
    }

    [Fact]
    public void Every_hero_has_rows_for_its_stats_and_its_ultimate()
    {
        using var server = new TestServer();
        using var client = TestClient.SignedIn(server);
        var logged = new List<string>();
        using var capture = Log.Capture((_, line) => logged.Add(line));
        var factory = new StatProviderFactory(_texts);

        foreach (var hero in client.Resolve<GorvashCharacterSystem>().GetCharacters())
        {
            var health = factory.CreateStatProvidersForCharacter(hero)[EStatType.MaxHealth];
            Assert.Distinct([health.Amount, health.NextAmount, health.DeltaAmount]);

            var rows = factory.CreateDefinitiveStatProvidersForCharacter(hero);
            Assert.NotEmpty(rows);
            Assert.All(rows, row => Assert.DoesNotMatch(@"(^|[> ])0(s|%|$)", row.Amount));
        }

        Assert.Empty(logged);
    }

    [Fact]
    public void An_enemys_rows_have_no_next_level_and_its_speed_is_a_word()
    {
        var id = _game.enemies.Keys.First();
        _game.stats[id].MaxHealth = [12.5f];
        _game.stats[id].MaxSpeed = [1];

        var rows = new StatProviderFactory(_texts).CreateStatProvidersForEnemy(_game.FindEnemy(id)!);

        var health = rows[EStatType.MaxHealth];
        Assert.Equal(("Health", "12", "12", ""), (health.Name, health.Amount, health.NextAmount, health.DeltaAmount));
        Assert.Equal("Slow", rows[EStatType.MaxSpeed].Amount);
    }
}
