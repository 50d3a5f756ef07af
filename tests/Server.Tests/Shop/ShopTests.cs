using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class ShopTests : ServerTest
{
    [Theory]
    [InlineData("POUCH", 99, 80, 1000)]
    [InlineData("ALL_IN", 99, 0, 501)]
    [InlineData("NO_SUCH", 801, 100, 500)]
    [InlineData("FLOOD", 905, 100, 500)]
    [InlineData("BROKEN", 3, 100, 500)]
    public async Task A_pack_is_bought_whole_or_not_at_all(string inGame, int code, int gems, int money)
    {
        var client = await NewPlayer();

        Assert.Equal(code, (await client.Call("Buy/InGame", new { inGame })).At<int>("errorCode"));
        Assert.Equal((gems, money), (await client.SignIn()).Purse());
    }

    [Fact]
    public async Task Purchases_side_by_side_cannot_overdraw()
    {
        var client = await NewPlayer();

        var replies = await Task.WhenAll(Enumerable.Range(0, 12).Select(_ => client.Call("Buy/InGame", new { inGame = "POUCH" })));

        Assert.Equal([(99, 5), (802, 7)], replies.CountBy(reply => reply.At<int>("errorCode")).Select(c => (c.Key, c.Value)).Order());
        Assert.Equal((0, 3000), (await client.SignIn()).Purse());
    }

    [Theory]
    [InlineData("money", 1, 99, 99, 501)]
    [InlineData("money", 550, 99, 75, 1050)]
    [InlineData("money", 0, 99, 100, 500)]
    [InlineData("money", 5000, 2729, 100, 500)]
    [InlineData("money", int.MaxValue, 2729, 100, 500)]
    [InlineData("money", -50, 11, 100, 500)]
    [InlineData("money", 4294967297, 11, 100, 500)]
    [InlineData("money", 1.5, 11, 100, 500)]
    [InlineData("gems", 50, 902, 100, 500)]
    [InlineData("points", 50, 902, 100, 500)]
    [InlineData("time", 50, 902, 100, 500)]
    public async Task A_conversion_costs_what_the_rules_say(string resource, object amount, int code, int gems, int money)
    {
        var client = await NewPlayer();

        Assert.Equal(code, (await client.Call("User/ConvertResource", new { resource, amount })).At<int>("errorCode"));
        Assert.Equal((gems, money), (await client.SignIn()).Purse());
    }

    [Theory]
    [InlineData("money", null, 99, 75, 1050)]
    [InlineData("money", 48, 99, 99, 504)]
    [InlineData("money", 40, 905, 100, 500)]
    [InlineData("money", 101, 11, 100, 500)]
    [InlineData("gems", null, 902, 100, 500)]
    [InlineData("points", null, 904, 100, 500)]
    public async Task A_store_is_filled_at_the_price_of_what_is_missing(string resource, object? percentage, int code, int gems, int money)
    {
        foreach (var currency in Game["resources"]!.Children<JProperty>()) currency.Value["min_warehouse_capacity"] = 1050;
        await Restart();
        var client = await NewPlayer();

        Assert.Equal(code, (await client.Call("User/FillWarehouse", new { resource, percentage })).At<int>("errorCode"));
        Assert.Equal((gems, money), (await client.SignIn()).Purse());
    }

    [Fact]
    public void Every_pack_of_the_game_is_a_better_bargain_than_converting()
    {
        var content = GameContent.Load(null);

        Assert.NotEmpty(content.Model.inGames);
        Assert.All(content.Model.inGames.Values, pack =>
            Assert.InRange(pack.amount, 1, content.Prices.CalculateConversionToPremium(pack.result_resource!, pack.amount_result) - 1));
    }
}
