/*
 * Pays finished matches straight through MatchPayout.PayAll, without a running server, and checks
 * trophies, league prizes, points and statistics. The constructor opens a database in a temporary
 * folder, loads the small Game and creates one seeded player; Finish describes a match and pays
 * it. The test framework builds a new instance for each case, so trophies and the day's points
 * carry over between the Finish calls of one test but not between tests.
 */
using Gorvash.Economy;
using Gorvash.GameData;
using Microsoft.Extensions.Logging.Abstractions;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class PayoutTests : IDisposable
{
    /// <summary>
    /// The lists go by place, best first. The leagues meet between 99 and 100 trophies, only HIGH
    /// has a prize for reaching it, and LOW alone has a list for two players.
    /// </summary>
    const string Game = """
        {
          "resources": { "gorvash_points": { "id": "gorvash_points" } },
          "gorvashCharacters": { "FIRST": { "id": "FIRST" }, "OTHER": { "id": "OTHER" } },
          "relics": { "JAR": { "id": "JAR" } },
          "matchConfig": {
            "default": { "id": "default", "gorvash_points": [50, 30, 20, 10], "gorvash_points_daily_limit": 120 }
          },
          "eloRanges": {
            "LOW": { "id": "LOW", "max_elo": 99, "elo_2_players": [7, -1], "elo_4_players": [15, 8, 2, -2] },
            "HIGH": { "id": "HIGH", "min_elo": 100, "max_elo": 999, "rank_up_points": 400, "elo_4_players": [10, 3, -4, -20] }
          }
        }
        """;

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-payouts-");
    readonly Call _call;
    readonly Player _player;

    public PayoutTests()
    {
        var database = Database.Open(Path.Combine(_folder.FullName, "server.db"));
        var content = GameContent.Load(new GameDataDocument(JObject.Parse(Game)));
        // There is no relay, so a payout that reached for it would fail. The fixed seed makes
        // random choices repeatable.
        _call = new Call(new Parameters([]), null, 0, content, database, relay: null!, new Random(1));
        _player = _call.Players.Create("installation", "Moss#0001");
        Seeding.Complete(_player, _call.Content.Model);
    }

    /// <summary>
    /// Looked up on each use, so it shows the hero as the last payout left it.
    /// </summary>
    GameGorvashCharacterDynamicModel Hero => _player.Data.Heroes["FIRST"];

    public void Dispose()
    {
        // The database is closed first, because an open file can keep the folder from being
        // deleted.
        _call.Database.Dispose();
        _folder.Delete(recursive: true);
    }

    /// <summary>
    /// First of four in LOW gives 50 + 15 = 65, and last in HIGH gives 200 - 20 = 180. One trophy
    /// less two stops at 0. The underdog bonus adds 6 to a win, 71, and 2 to a loss, 50 - 2 + 2 =
    /// 50. A party match changes nothing.
    /// </summary>
    [Theory]
    [InlineData(50, 0, 4, false, false, 65)]
    [InlineData(50, 0, 2, false, false, 57)]
    [InlineData(1, 3, 4, false, false, 0)]
    [InlineData(200, 3, 4, false, false, 180)]
    [InlineData(50, 0, 4, true, false, 71)]
    [InlineData(50, 3, 4, true, false, 50)]
    [InlineData(50, 0, 4, false, true, 50)]
    public void Trophies_go_by_place_and_league(int before, int place, int players, bool underdog, bool party, int after)
    {
        Hero.Elo = before;
        // The account stands 1000 above the hero, beyond both leagues, so the case fails if the
        // league is chosen by the account. It must move by what the hero really gained or lost:
        // from 1 trophy that is -1, not -2.
        _player.Account.Elo = _player.Account.HighestElo = before + 1000;

        Finish(place, players, underdog, party);

        Assert.Equal((after, after + 1000), (Hero.Elo, _player.Account.Elo));
        Assert.Equal(Math.Max(before, after) + 1000, _player.Account.HighestElo);
    }

    [Fact]
    public void A_league_pays_its_prize_once_and_places_pay_up_to_the_days_limit()
    {
        Hero.Elo = 95;

        // The hero goes 95, 110, 90, 105: it enters HIGH, drops out and enters again, but the 400
        // are paid only the first time.
        MultiplayerMatchResultModel[] results = [Finish(place: 0), Finish(place: 3), Finish(place: 0), Finish(place: 0), Finish(place: 0)];

        Assert.Equal([400, 0, 0, 0, 0], results.Select(result => result.eloRankUpPrizes.Sum(prize => prize.Value)));
        // 50 + 10 + 50 makes 110 of the daily 120, so the fourth match pays only the remaining 10
        // and the fifth nothing.
        Assert.Equal([50, 10, 50, 10, 0], results.Select(result => result.gorvashPointsReward));
        // 120 points for places and 400 for the league: the prize does not count towards the daily
        // limit.
        Assert.Equal(520, _player.Account.Resources["gorvash_points"]);
    }

    [Fact]
    public void Statistics_add_up_for_the_hero_and_for_any_and_keep_their_best()
    {
        Finish(place: 0, score: 900, discovered: 1);
        var result = Finish(place: 1, score: 300);

        string[] ids = ["PLAY_ANY", "PLAY_FIRST", "PLAY_OTHER", "WIN_ANY", "DEFEAT_ENEMIES_FIRST", "MAX_SCORE", "JAR_DISCOVERED"];
        // Ordinary counts add up, 12 + 12 = 24, while the best score stays 900 after a match with
        // 300. Second place is no win, so WIN_ANY stays at 1 and is missing from the second
        // result, which names only what that match changed.
        Assert.Equal([2, 2, 0, 1, 24, 900, 1], ids.Select(id => _player.Data.Statistics[id].IntValue));
        Assert.Contains("PLAY_ANY", result.statistics);
        Assert.DoesNotContain("WIN_ANY", result.statistics);
    }

    MultiplayerMatchResultModel Finish(int place, int players = 4, bool underdog = false, bool party = false, int score = 0,
        int discovered = 0)
    {
        // The entry takes the hero's present trophies, so matches played in a row build on each
        // other. Places count from 0.
        var entry = new MatchEntry { Hero = Hero.Id, Elo = Hero.Elo, IsFriendly = party, Match = { configId = "default" } };
        if (underdog) (entry.Match.underdogVictoryBonus, entry.Match.underdogLossBonus) = (6, 2);

        return MatchPayout.PayAll(_call, _player, new FinishedMatch(entry, place, players)
        {
            Statistics = new Dictionary<string, int> { ["DEFEAT_ENEMIES"] = 12 },
            StatisticsMax = new Dictionary<string, int> { ["MAX_SCORE"] = score },
            StatisticsRaw = new Dictionary<string, int> { ["JAR_DISCOVERED"] = discovered },
        });
    }
}
