/*
 * Checks where a client takes its game data from (cache, download or backend) and what it keeps
 * when that data is damaged, changed, forged or unreadable. SignIn starts a new client on the same
 * server folder and returns the source it used, so a series of calls shows what the earlier
 * clients left behind. Faults and replaced replies come from the server's link, which matches them
 * by text in the request's path.
 */
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Backend;

public sealed class GameDataCacheTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    GameDataSource SignIn()
    {
        using var client = TestClient.SignedIn(_server);
        Assert.NotNull(client.Resolve<IGameStaticModel>().GetInGame("MONEY_POUCH"));
        return client.Resolve<GameDataLoader>().Source;
    }

    [Fact]
    public void A_damaged_cache_is_replaced()
    {
        Assert.Equal([GameDataSource.Download, GameDataSource.Cache], [SignIn(), SignIn()]);
        // The change of one letter's case keeps the text's length and leaves it valid JSON, so
        // only a check of the content can notice it. The block closes the preferences before the
        // next client opens them.
        using (var preferences = new Preferences(Path.Combine(_server.Folder, "one", "preferences.json")))
            preferences.Set(GameDataCache.Content, preferences.Get(GameDataCache.Content).Replace("MONEY_POUCH", "MONEY_POUCh"));

        Assert.Equal([GameDataSource.Download, GameDataSource.Cache], [SignIn(), SignIn()]);
    }

    [Fact]
    public void A_changed_document_leaves_nothing_of_the_old_one_in_a_running_client()
    {
        using var client = TestClient.SignedIn(_server);
        var changed = GameDataDocument.Assemble().GameData;
        ((JObject)changed["inGames"]!).Remove("MONEY_SACK");
        changed["inGames"]!["MONEY_POUCH"]!["amount"] = 21;
        _server.Start(new GameDataDocument(changed));
        client.Restart();

        var gameData = client.Resolve<IGameStaticModel>();
        Assert.DoesNotContain("MONEY_SACK", gameData.InGames);
        Assert.Equal(21, client.Resolve<GorvashGameStaticModel>().inGames["MONEY_POUCH"].amount);
        // A further client finds the changed document in the cache, so the restarted one has
        // stored it.
        Assert.Equal(GameDataSource.Cache, SignIn());
    }

    /// <summary>
    /// A reply cut off is asked for again, up to three requests: two faults leave the third to
    /// succeed, three lead to the backend. A halved reply looks complete to HTTP, so one request is
    /// enough to turn to the backend.
    /// </summary>
    [Theory]
    [InlineData(Fault.CutOff, 2, 3, GameDataSource.Download)]
    [InlineData(Fault.CutOff, 3, 3, GameDataSource.Backend)]
    [InlineData(Fault.Halve, 1, 1, GameDataSource.Backend)]
    internal void AFailedDownloadIsRetriedAndThenLeftToTheBackend(Fault fault, int times, int requests, GameDataSource source)
    {
        _server.Link.Spoil("files/", fault, times);
        Assert.Equal((source, requests), (SignIn(), _server.Link.Count("files/")));
        // By now the fault is used up. A downloaded document comes from the cache this time, but
        // one from the backend was not cached and is downloaded.
        Assert.Equal(source == GameDataSource.Download ? GameDataSource.Cache : GameDataSource.Download, SignIn());
    }

    [Fact]
    public void A_readable_document_that_is_not_the_one_of_the_login_is_not_used()
    {
        _server.Link.Rewrite("files/", text => text.Replace("MONEY_POUCH", "MONEY_PURSE"));
        Assert.Equal(GameDataSource.Backend, SignIn());
    }

    [Theory]
    [InlineData("<html>404</html>")]
    [InlineData("""{"result":1,"errorCode":99}""")]
    [InlineData("""{"result":1,"gameData":{"inGames":{"A":{}},"resources":{"gems":{"initial":"many"}}}}""")]
    public void Without_readable_game_data_the_login_fails_and_nothing_is_half_loaded(string text)
    {
        _server.Link.Rewrite("files/", _ => text);
        // The backend's reply must be spoiled as well, or the client would fall back on it. The
        // third text has a readable inGames part before its bad number, so the empty InGames below
        // shows that no part was kept.
        _server.Link.Rewrite("GameData/Refresh", _ => text);
        using var client = new TestClient(_server).Boot();
        Assert.Equal(ErrorCodes.ErrorDownloadingGameData, client.Trouble!.ErrorCode);
        Assert.Empty(client.Resolve<IGameStaticModel>().InGames);
        Assert.Contains(client.Log.Errors, line => line.StartsWith("FATAL ERROR: Unable to download gameData bundle"));

        var registered = client.User.Id;
        _server.Link.Mend();
        client.Restart();
        // The failed login had already registered a player, and the restart must return to that
        // one instead of adding another.
        Assert.Equal((true, registered), (client.IsSignedIn, client.User.Id));
    }

    [Fact]
    public void A_document_cannot_overwrite_the_account()
    {
        using var client = TestClient.SignedIn(_server);
        // Dropping the opening brace of the cached document lets its members follow the forged
        // ones in a single object.
        var forged = """{"session":"forged","player":{"nick":"Forged"},""" + client.Resolve<Preferences>().Get(GameDataCache.Content)[1..];
        // The hash is taken from the forged text itself, so it matches and the document gets as
        // far as being loaded.
        Assert.True(client.Resolve<GameDataCache>().SetAndSave(new("forged", RequestSignature.Md5(forged)), forged));
        Assert.NotEqual("Forged", client.User.Nick.Value);
        Assert.True(client.Call<CallUpdateNick>(call => call.Nick = "Ember").Succeeded);
    }
}
