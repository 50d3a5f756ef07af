using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData.Tests;

public class BotGenerationTests
{
    const string Base = """
        {
            eloRanges: {
                B: { id: 'B', min_elo: 100, max_elo: 199, bot_generator_id: 'G', available_stages: ['X', 'Y', 'Z'] },
                A: { id: 'A', min_elo: 0, max_elo: 100, bot_generator_id: 'G' },
                C: { id: 'C', min_elo: 250, max_elo: 299, bot_generator_id: 'G' },
            },
            bots: { G: { id: 'G', name_generator: 'newcomers', characters_allowed: ['H'] } },
            gorvashCharacters: { H: { id: 'H', default_skin: 'PLAIN', skill_tree_id: 'T' }, K: { id: 'K' } },
            skins: {
                PLAIN: { id: 'PLAIN', character_id: 'H', available_for_bots: true },
                GOLD: { id: 'GOLD', character_id: 'H', available_for_bots: true },
                RARE: { id: 'RARE', character_id: 'H' },
            },
            skillTrees: { T: { skill_nodes: ['N4', 'N1', 'N3'] } },
            skillNodes: {
                N1: { skill_id: 'S1', character_level: 1 },
                N3: { skill_id: 'S3', character_level: 3 },
                N4: { skill_id: 'S4', character_level: 4 },
            },
        }
        """;

    [Theory]
    [InlineData(0, "A", 1)]
    [InlineData(100, "B", 0)]
    [InlineData(199, "B", 0)]
    [InlineData(220, "C", 2)]
    [InlineData(-5, "C", 2)]
    public void A_rating_is_in_the_first_league_that_holds_it_or_else_in_the_last(int elo, string id, int position)
    {
        var leagues = new EloRangesService(Data(""));

        Assert.Equal((id, position), (leagues.GetEloRangeStaticModel(elo)!.Id, leagues.GetEloRangeIndex(elo)));
    }

    [Fact]
    public void A_negative_seed_has_a_stage_too() =>
        Assert.Equal("Z", new EloRangesService(Data("")).GetEloRangeStaticModel("B")!.StageFor(-1));

    [Fact]
    public void The_same_seed_gives_the_same_bots_and_no_two_of_a_match_share_a_name()
    {
        const string Mixed = "characters_allowed: ['H', 'K'], special_skin_chance: 0.5";
        var matches = Enumerable.Range(0, 100).Select(seed => Describe(Bots(Mixed, seed))).ToList();

        Assert.Equal(matches[7], Describe(Bots(Mixed, seed: 7)));
        Assert.All(matches, bots => Assert.Equal(3, bots.DistinctBy(bot => bot.Name).Count()));
        Assert.Equal(["BOT_Player_2", "BOT_Player_3", "BOT_Player_4"], matches[0].Select(bot => bot.ID));
        Assert.Equal([null, "GOLD", "PLAIN"], matches.SelectMany(bots => bots).Select(bot => bot.Skin).Distinct().Order());

        static List<(string ID, string Name, string Hero, string? Skin)> Describe(IEnumerable<BotModel> bots) =>
            [.. bots.Select(bot => (bot.ID, bot.Name, bot.Hero.HeroId, bot.Hero.SkinId))];
    }

    [Fact]
    public void A_hero_that_is_listed_twice_is_drawn_twice_as_often_whoever_has_it_already()
    {
        var bots = Enumerable.Range(0, 300).SelectMany(seed => Bots("characters_allowed: ['H', 'K', 'H']", seed)).ToList();

        Assert.InRange(bots.Count(bot => bot.Hero.HeroId == "H"), 540, 660);
    }

    [Fact]
    public void No_bot_takes_a_players_name()
    {
        var others = Bots("", seed: 1).Select(bot => new HeroLoadout("") { PlayerName = bot.Name.ToUpperInvariant() }).ToList();

        var bots = new BotsDataService(Data("")).GetBotsData(seed: 1, firstSlot: 3, count: 3, roomElo: 0, others);
        Assert.Empty(bots.IntersectBy(others.Select(other => other.PlayerName), bot => bot.Name.ToUpperInvariant()));
    }

    [Theory]
    [InlineData("ONE", "LEVEL_MINUS", 1, "S1")]
    [InlineData("ROOM_LOWEST", "NONE", 3, "")]
    [InlineData("ROOM_AVERAGE_FLOOR", "LEVEL", 3, "S1 S3")]
    [InlineData("ROOM_AVERAGE_CEIL", "LEVEL", 4, "S4 S1 S3")]
    [InlineData("ROOM_AVERAGE_CEIL", "LEVEL_MINUS", 4, "S1 S3")]
    public void Level_and_skills_follow_the_players_levels(string levelType, string treeType, int level, string skills)
    {
        var hero = Bots($"level_type: '{levelType}', skill_tree_level_type: '{treeType}'")[0].Hero;

        Assert.Equal((level, skills), (hero.Level, string.Join(' ', hero.SkillIds)));
    }

    [Fact]
    public void A_heros_own_row_of_relics_goes_before_the_general_list_unless_it_is_empty()
    {
        var bot = Bots("""
            characters_allowed: ['H', 'H'], relic_type: 'RANDOM',
            relics_prioritized: ['ALL'], relics_prioritized_per_character: [['FIRST'], ['SECOND']],
            relics_banned: ['NOBODY'], relics_banned_per_character: [[], ['SECOND']]
            """)[0];

        Assert.Equal(["FIRST", "NOBODY"], [.. bot.PrioritizedRelics, .. bot.BannedRelics]);
        Assert.Equal((eShoppingStrategy.PRIORITIZE_UPGRADE, ePathfindingType.LESSER_COST), (bot.ShoppingStrategy, bot.PathfindingType));
    }

    [Fact]
    public void A_room_that_is_not_filled_forgets_the_bots_of_the_last()
    {
        var service = new BotsService(Data("")) { FillWithBots = true, BotsAmount = 3, FirstBotIndex = 1 };
        service.GenerateBotsForCurrentRoom(seed: 1, roomElo: 0, [new("")]);
        Assert.Equal((1, 3), (service.GetBotDataForBot(-1).Slot, service.GetBotDataForBot(7).Slot));

        service.FillWithBots = false;
        service.GenerateBotsForCurrentRoom(seed: 1, roomElo: 0, [new("")]);
        Assert.Empty(service.BotModels);
    }

    static IReadOnlyList<BotModel> Bots(string generator, int seed = 1) =>
        new BotsDataService(Data(generator)).GetBotsData(seed, firstSlot: 1, count: 3, roomElo: 0, players: [new("", 3), new("", 4)]);

    static GorvashGameStaticModel Data(string generator)
    {
        var gameData = JObject.Parse(Base);
        gameData.Merge(JObject.Parse($"{{ bots: {{ G: {{ {generator} }} }} }}"), new() { MergeArrayHandling = MergeArrayHandling.Replace });
        var model = new GorvashGameStaticModel();
        model.Load(gameData);
        return model;
    }
}
