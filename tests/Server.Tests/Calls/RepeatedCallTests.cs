using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class RepeatedCallTests : ServerTest
{
    static Task<JObject> Buy(WireClient client, string? callId = null) => client.Call("Buy/InGame", new { inGame = "POUCH" }, callId);

    [Fact]
    public async Task A_purchase_is_charged_once_however_and_whenever_it_is_repeated()
    {
        var client = await NewPlayer();
        var replies = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Buy(client, "one")));
        await Restart();

        Assert.All([.. replies, await Buy(client, "one")], reply => Assert.Equal(replies[0].ToString(), reply.ToString()));
        Assert.Equal((80, 1000), (await client.SignIn()).Purse());
    }

    [Fact]
    public async Task A_repeat_that_was_overtaken_does_not_bring_old_balances_back()
    {
        var client = await NewPlayer();
        await Buy(client, "lost");
        await Buy(client);

        Assert.Equal((60, 1500), (await Buy(client, "lost")).Purse());
    }

    [Fact]
    public async Task A_call_id_belongs_to_one_player_and_one_request()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        await Buy(one, "same");

        Assert.Equal(other.PlayerId, (await Buy(other, "same")).At<string>("player.id_user"));
        Assert.Equal((80, 1000), (await other.SignIn()).Purse());
        (await one.Call("User/UpdateNick", new { nick = "Moss" }, "same")).Refused(11);
        (await one.Call("Buy/InGame", new { inGame = "ALL_IN" }, "same")).Refused(11);

        await one.SignIn();
        Assert.Equal((80, 1000), (await Buy(one, "same")).Purse());
    }

    [Fact]
    public async Task A_repeat_that_was_overtaken_does_not_bring_old_records_back()
    {
        var client = await NewPlayer();
        Task<JObject> Reach(int level, string callId) => client.Call("Progress/Set", new { chapter = "A", current_level = level }, callId);
        await Reach(1, "lost");
        await Reach(2, "next");

        Assert.Equal(2, (await Reach(1, "lost")).At<int>("dynamicData.progress.A.currentLevel"));
    }

    [Fact]
    public async Task Only_the_latest_replies_are_kept()
    {
        var client = await NewPlayer();
        await Buy(client, "old");
        for (var call = 1; call < KeptReplies.Limit; call++) await client.Call("User/UpdateToken");
        Assert.Equal((80, 1000), (await Buy(client, "old")).Purse());

        await client.Call("User/UpdateToken");
        Assert.Equal((60, 1500), (await Buy(client, "old")).Purse());
    }
}
