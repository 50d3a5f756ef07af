using Gorvash.Load;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class AccountTests : ServerTest
{
    [Fact]
    public async Task Two_players_can_have_one_name()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        var nick = (await one.Call("User/UpdateNick", new { nick = "Möss7" })).Nick();

        Assert.Matches(@"^Möss7#\d{4}$", nick);
        Assert.NotEqual(nick, (await other.Call("User/UpdateNick", new { nick = "Möss7" })).Nick());
        Assert.Equal(nick, (await one.Call("User/UpdateNick", new { nick = "Möss7" })).Nick());
        Assert.Equal(nick, (await one.SignIn()).Nick());
    }

    [Theory]
    [InlineData("")]
    [InlineData("Al")]
    [InlineData("SixteenLettersXY")]
    [InlineData("Moss#1234")]
    [InlineData("<b>Moss")]
    public async Task A_bad_name_is_refused(string nick) => (await (await NewPlayer()).Call("User/UpdateNick", new { nick })).Refused(900);

    [Fact]
    public async Task Progress_is_kept_under_any_harmless_name()
    {
        const string odd = "'); DROP TABLE players; --";
        var client = await NewPlayer();

        var reply = (await client.Call("Progress/Set", new { chapter = "INTRO", current_level = -1 })).Ok();
        (await client.Call("Progress/Set", new { chapter = odd, current_level = 3 })).Ok();
        (await client.Call("Progress/Set", new { chapter = "$type", current_level = 1 })).Refused(11);
        (await client.Call("Progress/Set", new { chapter = "INTRO", current_level = -2 })).Refused(11);

        Assert.Equal(-1, reply.At<int>("dynamicData.progress.INTRO.currentLevel"));
        var kept = (await client.SignIn()).At<JObject>("dynamicData.progress").Properties();
        Assert.Equal([("INTRO", -1), (odd, 3)], kept.Select(entry => (entry.Name, entry.Value.At<int>("currentLevel"))));
    }

    [Fact]
    public async Task A_push_token_is_noted_for_the_sessions_own_player()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());

        (await one.Call("User/UpdateToken", new { id_user = other.PlayerId, platform = "ANDROID", token = "T" })).Ok();

        using var file = new SqliteConnection($"Data Source={Options.DatabasePath};Pooling=false");
        file.Open();
        Assert.Equal(one.PlayerId + "T", new SqliteCommand("SELECT group_concat(player || token) FROM push_tokens", file).ExecuteScalar());
    }

    [Fact]
    public async Task A_platform_account_is_linked_to_one_player_and_cannot_be_taken()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        static Task<JObject> Link(WireClient by, WireClient to, string id, bool forceOverride = false) =>
            by.Call("User/UpdateLink", new { id, idUser = to.PlayerId, socialNetwork = "Editor", forceOverride });

        (await one.Call("User/CheckLink", new { id = "A" })).Refused(1902);
        Assert.Equal("A", (await Link(one, one, "A")).Ok().At<string>("player.social_network_data.Editor.id"));
        (await one.Call("User/CheckLink", new { id = "A" })).Ok();

        (await other.Call("User/CheckLink", new { id = "A" })).Refused(1901);
        (await Link(other, other, "A", forceOverride: true)).Refused(1901);
        (await Link(other, one, "B")).Refused(11);

        (await Link(one, one, "B")).Refused(1901);
        (await Link(one, one, "B", forceOverride: true)).Ok();
        (await other.Call("User/CheckLink", new { id = "A" })).Refused(1902);
    }

    [Fact]
    public async Task Registering_links_a_platform_account_that_is_free()
    {
        using var client = new WireClient(Server.BaseUrl);
        async Task<int> LinksOfNewPlayer() =>
            (await client.Call("User/Register", new { IDFV = WireClient.NewId(), socialNetworkId = "A", socialNetwork = "Editor" }))
            .Ok().At<JObject>("player.social_network_data").Count;

        Assert.Equal((1, 0), (await LinksOfNewPlayer(), await LinksOfNewPlayer()));
    }
}
