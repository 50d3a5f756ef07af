/*
 * Each test merges the tables it needs into a small base document, turns the result into assets
 * through the static model and the asset service, and looks those up by key. Lines logged on the
 * way land in `_errors`, so a test can also check what the loader complained about. The test
 * runner makes a new instance for each case, so that list starts empty, and disposal ends the
 * capture. The tests of parts need no document: they cut a payload up and join it again.
 */
using System.IO.Compression;
using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData.Tests;

public sealed class LoaderTests : IDisposable
{
    /// <summary>
    /// The lists differ in length on purpose: H has three healths and one defense, and its missing
    /// brake must load as zero.
    /// </summary>
    const string Base = """
        {
            gorvashCharactersSettings: { DEFAULT: { character_points_on_defeat: 7 } },
            gorvashCharacters: { H: { id: 'H', default_skin: 'PLAIN' } },
            stats: { CHARACTER_LIMITS: { max_speed: [2, 9], brake: [5] }, H: { max_health: [100, 120, 150], defense: [-0.1] } },
        }
        """;

    readonly List<string> _errors = [];
    readonly IDisposable _capture;

    /// <summary>
    /// The first argument of the callback is dropped, so any captured line counts as an error.
    /// </summary>
    public LoaderTests() => _capture = Log.Capture((_, line) => _errors.Add(line));

    public void Dispose() => _capture.Dispose();

    /// <summary>
    /// `tables` holds members without the braces around them, which are added here.
    /// </summary>
    static AssetDatabase Load(string tables = "", params BotModel[] bots)
    {
        var gameData = JObject.Parse(Base);
        gameData.Merge(JObject.Parse($"{{{tables}}}"));
        var model = new GorvashGameStaticModel();
        model.Load(gameData);
        return new DynamicAssetService(model).Load(bots);
    }

    /// <summary>
    /// Level 2 reads the second entry, so levels count from one. Level 0 still gets the first
    /// entry, and level 7, past the end, the last.
    /// </summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(2, 120)]
    [InlineData(7, 150)]
    public void A_hero_has_every_stat_at_its_level(int level, int health)
    {
        var assets = Load("", new BotModel(2, "Pip", new HeroLoadout("H", level) { SkillIds = ["B", "A"] }));
        // The bot in slot 2 is stored under the number 3. The hero is reached through the bot's
        // own reference, which tests that link too.
        var hero = assets.Find<CharacterData>(assets.Find<BotData>("BOT_Player_3")!.CharacterDataId.Span)!;
        var stats = hero.InitialStatValues.ToDictionary(stat => stat.Type, stat => stat.InitialValue);

        Assert.Equal(("Player_3", "PLAIN"), (hero.Path, hero.SkinId.ToString()));
        Assert.Equal(["B", "A"], hero.SkillTreeIds.Select(id => id.ToString()));
        Assert.Equal(Enum.GetValues<EStatType>(), stats.Keys);
        // -0.1 times 65536 is -6553.6, which is cut toward zero to -6553. Rounding would give
        // -6554.
        Assert.Equal(((FP)health, FP.FromRaw(-6553), FP.Zero),
            (stats[EStatType.MaxHealth], stats[EStatType.Defense], stats[EStatType.Brake]));
        Assert.Empty(_errors);
    }

    [Fact]
    public void Each_stat_reads_a_list_of_its_own()
    {
        var record = new GameStatsStaticModel();
        // Reflection finds the lists, so a newly added one is tested without a change here.
        var lists = typeof(GameStatsStaticModel).GetFields().Where(field => field.FieldType == typeof(float[])).ToList();
        foreach (var (i, list) in lists.Index()) list.SetValue(record, new float[] { i + 1 });

        var values = Enum.GetValues<EStatType>().Select(new StatsStaticModel(record).GetStatValue);
        // Exactly one stat has no list and reads 0. With three lists the sorted values must be 0,
        // 1, 2, 3: a list read twice would repeat a number, and one never read would leave a gap.
        Assert.Equal(Enumerable.Range(0, lists.Count + 1).Select(i => (float)i), values.Order());
    }

    [Fact]
    public void Limits_are_the_first_two_entries()
    {
        var common = Load().Find<CharacterCommonData>("CHARACTER_LIMITS")!;
        (int, int) Limit(EStatType stat) => (common.StatLimits[stat].Min.AsInt, common.StatLimits[stat].Max.AsInt);

        // A single entry serves as both minimum and maximum, and a stat without an entry gets (0,
        // 0).
        Assert.Equal([(2, 9), (5, 5), (0, 0)], [Limit(EStatType.MaxSpeed), Limit(EStatType.Brake), Limit(EStatType.MaxHealth)]);
        Assert.Equal(7, common.CharacterPointsOnDefeat);
    }

    [Fact]
    public void Shorter_lists_repeat_their_last_entry_and_unknown_names_are_none()
    {
        var burn = Assert.IsType<BurnAlteredStateData>(Load("""
            alteredStates: { B: {
                id: 'B', type: 'Burn', stat_application: ['Permanent', 'Temporary', '1'], stat_type: ['Brake', 'MaxSpeed'],
                stat_amount: [0.5], status_amount: [3],
            } }
            """).Find<Asset>("B"));

        // The three applications set the number of effects, and the shorter lists repeat their
        // last entry to match. The '1' must become None and not be read as the number of an enum
        // value.
        Assert.Equal(
            [
                (EStatModifierApplication.Permanent, EStatType.Brake, FP.Half),
                (EStatModifierApplication.Temporary, EStatType.MaxSpeed, FP.Half),
                (EStatModifierApplication.None, EStatType.MaxSpeed, FP.Half),
            ],
            burn.statModifiers.Select(effect => (effect.Application, effect.StatType, effect.Amount)));
        // An amount alone makes no status modifier.
        Assert.Empty(burn.statusStatModifiers);
    }

    /// <summary>
    /// Case matters: 'melee' falls back to the projectile class and logs one error, while 'auto'
    /// makes no asset and logs nothing.
    /// </summary>
    [Theory]
    [InlineData("AUTO", "BALLISTIC", typeof(BallisticAutoTechniqueData), 0)]
    [InlineData("AUTO", "GUIDED", typeof(GuidedAutoTechniqueData), 0)]
    [InlineData("AUTO", "melee", typeof(ProjectileAutoTechniqueData), 1)]
    [InlineData("auto", "MELEE", null, 0)]
    public void A_techniques_subtype_chooses_its_class(string type, string subtype, Type? expected, int errorCount)
    {
        var assets = Load($"techniques: {{ T: {{ id: 'T', technique_type: '{type}', technique_subtype: '{subtype}' }} }}");

        Assert.Equal((expected, errorCount), (assets.Find<Asset>("T")?.GetType(), _errors.Count));
    }

    [Fact]
    public void A_missing_skill_level_is_logged_and_left_empty_in_its_place()
    {
        var skill = Load("skills: { S: { id: 'S', level_data_ids: ['GONE', 'L'] } }, skillsLevelData: { L: { applicator_values: [4] } }")
            .Find<SkillData>("S")!;

        // The empty entry keeps L at index 1. Without it, every later level would move down by
        // one.
        Assert.Equal([[], [4]], skill.levelData.Select(level => level.applicatorValues));
        Assert.EndsWith("skill level data GONE", Assert.Single(_errors));
    }

    [Fact]
    public void Of_two_assets_with_one_key_the_first_is_kept()
    {
        var assets = Load("alteredStates: { X: { id: 'X' } }, skills: { X: { id: 'X' }, nameless: {} }");

        Assert.IsType<AlteredStateData>(assets.Find<Asset>("X"));
        // The altered state X is added before the skill X and so wins. The nameless skill has no
        // id, hence the empty key.
        Assert.Equal(["Key X dupl", "Empty Key "], _errors.Select(line => line[..10]));
    }

    [Fact]
    public void An_unknown_hero_is_refused_with_the_known_ones() => Assert.Contains(
        "one of H", Assert.Throws<GameDataException>(() => Load("", new BotModel(0, "Pip", new HeroLoadout("NOBODY")))).Message);

    /// <summary>
    /// Noise does not shrink, so 10,000 bytes stay between two parts (8,192) and three (12,288).
    /// </summary>
    [Theory]
    [InlineData(100, 1)]
    [InlineData(10_000, 3)]
    public void Parts_are_full_but_the_last_and_join_to_the_payload(int size, int count)
    {
        var payload = Noise(size);
        var parts = AssetInjectionUtility.Parts("Player_1", payload);

        Assert.Equal(Enumerable.Range(1, count).Select(n => (n, count)), parts.Select(part => ((int)part.PartNumber, (int)part.Parts)));
        Assert.All(parts[..^1], part => Assert.Equal(4096, part.Data!.Length));

        using var joined = new MemoryStream();
        // The parts are slices of one compressed stream, so they must be joined in order before
        // they are unpacked.
        new GZipStream(new MemoryStream([.. parts.SelectMany(part => part.Data!)]), CompressionMode.Decompress).CopyTo(joined);
        Assert.Equal(payload, joined.ToArray());
    }

    /// <summary>
    /// One byte more than 255 full parts would need part 256.
    /// </summary>
    [Fact]
    public void An_asset_of_more_parts_than_a_command_can_count_is_refused() =>
        Assert.Throws<GameDataException>(() => AssetInjectionUtility.Parts("Big", Noise(255 * 4096 + 1)));

    /// <summary>Bytes that do not get shorter by compression.</summary>
    static byte[] Noise(int size)
    {
        // The fixed seed gives the same bytes, and so the same number of parts, on every run.
        var bytes = new byte[size];
        new Random(1).NextBytes(bytes);
        return bytes;
    }
}
