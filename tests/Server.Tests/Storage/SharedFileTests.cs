using Gorvash.Load;

namespace Gorvash.Server.Tests;

public sealed class SharedFileTests : ServerTest
{
    [Fact]
    public async Task Two_servers_on_one_new_file_lose_no_change_and_make_none_twice()
    {
        var options = Options with { DatabasePath = Options.DatabasePath + ".shared" };
        var servers = await Task.WhenAll(GameServer.StartAsync(options), GameServer.StartAsync(options));
        await using var one = servers[0];
        await using var other = servers[1];
        using var here = new WireClient(one.BaseUrl);
        await here.SignIn();
        using var there = new WireClient(other.BaseUrl) { Session = here.Session };

        // Forty calls that only one server gets, and twenty that both do.
        var replies = await Task.WhenAll(
            from client in new[] { here, there }
            from number in Enumerable.Range(0, 40)
            select client.Call("User/ConvertResource", new { resource = "money", amount = 7 }, number < 20 ? $"both{number}" : null));

        Assert.All(replies, reply => reply.Ok());
        Assert.Equal((100 - 60, 500 + 60 * 7), (await here.SignIn()).Purse());
    }
}
