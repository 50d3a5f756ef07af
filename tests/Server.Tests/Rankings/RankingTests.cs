/*
 * Checks the global and local boards for accounts and heroes, the tie rule, the cut after a
 * hundred rows, the gilded names and what an inspection reveals. Ranked makes a player with a
 * given nick, country and trophies by way of Change, which moves the clock one second and edits
 * the player inside the server. Fetch then asks for a board as a client would, and Board turns it
 * into one line of text to compare. The order of the Ranked and Change calls therefore decides who
 * reached a score first.
 */
using Gorvash.Economy;
using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class RankingTests : ServerTest
{
    [Fact]
    public async Task Each_board_holds_its_own_players_by_its_own_trophies_and_ties_go_to_the_earlier()
    {
        // Ann and Cat tie at 50 trophies, and Ann got there two seconds earlier. Dan has none and
        // must appear on no board.
        var ann = await Ranked("Ann", "ES", elo: 50, withFirst: 10);
        var bob = await Ranked("Bob", "PT", elo: 90, withFirst: 30);
        var cat = await Ranked("Cat", "ES", elo: 50, withFirst: 20);
        var idle = await Ranked("Dan", "ES", elo: 0, withFirst: 0);

        // Saving the same trophies again must not count as reaching them later.
        await Change(ann, player => player.Account.Receive("money", 1));

        // Positions count from 0, so Cat in third place reads "own 2 50".
        Assert.Equal("Bob 90, Ann 50, Cat 50; own 2 50", await Board(cat, "UsersGlobal", "users_global_ranking"));
        Assert.Equal("Ann 50, Cat 50; own 1 50", await Board(cat, "UsersLocal", "users_local_ranking_ES"));
        // The hero boards go by the trophies of FIRST alone, which puts Ann behind Cat although
        // she leads her by account.
        Assert.Equal("Bob 30, Cat 20, Ann 10; own 2 10", await Board(ann, "HeroGlobal", "hollowkins_global_ranking_FIRST"));
        // A player without trophies gets position -1 and score 0.
        Assert.Equal("Cat 20, Ann 10; own -1 0", await Board(idle, "HeroLocal", "hollowkins_local_ranking_FIRST_ES"));
        Assert.Equal(["users_global_ranking", "users_local_ranking_ES"],
            (await cat.Call("User/RefreshRanking")).At<JObject>("rankingData.rankings").Properties().Select(board => board.Name));
        (await ann.Call("Rankings/RetrieveHeroGlobalRanking", new { id = "NOBODY" })).Refused(GameErrorCodes.StaticIdNotFound);

        // Moving to another country and taking a new nick must reach the boards without any change
        // in trophies. Setting Ann's hero to 0 takes her off again.
        await Change(bob, player => (player.Account.Country, player.Account.Nick) = ("ES", "Rob"));
        await Change(ann, player => player.Data.Heroes["FIRST"].Elo = 0);
        Assert.Equal("Rob 30, Cat 20; own -1 0", await Board(ann, "HeroLocal", "hollowkins_local_ranking_FIRST_ES"));
    }

    [Fact]
    public async Task A_board_has_a_hundred_rows_and_a_position_for_whoever_is_below_them()
    {
        var last = await Ranked("Last", "ES", elo: 1, withFirst: 0);
        // Adds 120 players with 2 to 121 trophies, all above the last one. ToList is needed
        // because Select is lazy and would otherwise create nobody.
        await Server.Dispatcher.Visit(last.PlayerId, (call, _) =>
            Enumerable.Range(2, 120).Select(elo => call.Players.Create($"installation {elo}", $"P{elo}").Account.Elo = elo).ToList());

        var board = await Fetch(last, "UsersGlobal", "users_global_ranking");

        // Only 100 rows come, led by 121 trophies, yet the player asking learns a position far
        // below them: 120, the 121st place.
        Assert.Equal((100, 121, 120), (board.Ranking.Count, board.Ranking[0].RankingScore, board.Position));
    }

    [Fact]
    public async Task Only_a_pass_of_the_running_season_gilds_a_name()
    {
        // The trophies 3, 2 and 1 fix the order of the rows, so the expected flags can be listed
        // by position.
        var (owner, former, plain) = (await Ranked("A", "", 3, 0), await Ranked("B", "", 2, 0), await Ranked("C", "", 1, 0));
        await Change(owner, player => player.Data.SeasonPass.IsPremiumPassUnlocked = true);
        // This pass is paid for but belongs to a season other than the running one, so it must not
        // gild the name.
        await Change(former, player => player.Data.SeasonPass = new() { Id = "ONE", StartDate = -5, IsPremiumPassUnlocked = true });

        var board = await Fetch(plain, "UsersGlobal", "users_global_ranking");

        Assert.Equal([true, false, false], board.Select(row => row.PremiumSeasonPass));
    }

    [Fact]
    public async Task Trophies_from_before_there_were_rankings_count()
    {
        var ann = await Ranked("Ann", "ES", elo: 50, withFirst: 10);
        await Server.Dispatcher.Visit(ann.PlayerId, (call, _) =>
        {
            // Dropping the table and running its schema step again imitates a database from before
            // the boards. The step itself has to fill the table from the stored players, for
            // otherwise both boards would come back empty.
            call.Database.RunScript("DROP TABLE standings");
            call.Database.RunScript(Schema.Steps.First(step => step.Contains("CREATE TABLE standings")));
            return 0;
        });

        Assert.Equal("Ann 50; own 0 50", await Board(ann, "UsersLocal", "users_local_ranking_ES"));
        Assert.Equal("Ann 10; own 0 10", await Board(ann, "HeroLocal", "hollowkins_local_ranking_FIRST_ES"));
    }

    [Fact]
    public async Task An_inspection_tells_nothing_of_the_account_but_name_and_trophies()
    {
        var (ann, curious) = (await Ranked("Ann", "ES", elo: 50, withFirst: 10), await NewPlayer());
        await Change(ann, player => player.Data.Statistics["PLAY_FIRST"].IntValue = 4);

        var seen = (await curious.Call("User/Inspect", new { id = ann.PlayerId })).Ok()["userInspectDynamicData"]!;

        // DeepEquals demands exactly these two fields, so any further account field that leaks
        // into the reply fails the test.
        Assert.True(JToken.DeepEquals(JObject.Parse("{ nick: 'Ann', elo: 50 }"), seen["userModel"]));
        Assert.Equal((4, 10), (seen.At<int>("statistics.PLAY_FIRST.int_value"), seen.At<int>("gorvashCharacters.FIRST.elo")));
        (await curious.Call("User/Inspect", new { id = "nobody" })).Refused(UserInspectErrorCodes.USER_DOES_NOT_EXISTS);
    }

    async Task<WireClient> Ranked(string nick, string country, int elo, int withFirst)
    {
        var client = await NewPlayer();
        await Change(client, player =>
        {
            (player.Account.Nick, player.Account.Country, player.Account.Elo) = (nick, country, elo);
            player.Data.Heroes["FIRST"].Elo = withFirst;
        });
        return client;
    }

    /// <summary>Changes a player, one second after the previous change.</summary>
    Task Change(WireClient client, Action<Player> change)
    {
        // The step in time comes before the visit, so each change falls in a second of its own and
        // ties have a clear order.
        Clock.Now += TimeSpan.FromSeconds(1);
        return Server.Dispatcher.Visit(client.PlayerId, (_, player) =>
        {
            change(player);
            return player;
        });
    }

    /// <summary>
    /// FIRST is sent for each kind of board, including the account boards, which are found by their
    /// own names in the reply.
    /// </summary>
    static async Task<GorvashRankingModel> Fetch(WireClient client, string kind, string id) =>
        (await client.Call($"Rankings/Retrieve{kind}Ranking", new { id = "FIRST" })).At<GorvashRankingModel>($"rankingData.rankings.{id}");

    /// <summary>
    /// Gives for example "Ann 50, Cat 50; own 1 50": the rows in order, then the asking player's
    /// position and score.
    /// </summary>
    static async Task<string> Board(WireClient client, string kind, string id)
    {
        var board = await Fetch(client, kind, id);
        return $"{string.Join(", ", board.Select(row => $"{row.Nick} {row.RankingScore}"))}; own {board.Position} {board.Score}";
    }
}
