using Gorvash.Economy;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class UpkeepTests : ServerTest
{
    static string[] Tables(JObject reply) => [.. reply.Ok()["dynamicData"]?.Children<JProperty>().Select(table => table.Name) ?? []];

    [Fact]
    public async Task A_reply_carries_only_what_changed()
    {
        var client = await NewPlayer();

        var bought = await client.Call("Buy/InGame", new { inGame = "POUCH" });
        var progressed = await client.Call("Progress/Set", new { chapter = "A", current_level = 1 });

        Assert.Empty(Tables(bought));
        Assert.Equal(["progress"], Tables(progressed));
        Assert.Null(progressed["player"]);
    }

    [Fact]
    public async Task A_new_season_reaches_the_player_once_through_refusals_and_lost_replies()
    {
        Game["seasonPass"]!["TWO"] = JObject.Parse("""{ "id": "TWO", "start_date": 2000000000, "end_date": 2100000000 }""");
        await Restart();
        var client = await NewPlayer();
        Clock.Now = DateTimeOffset.FromUnixTimeSeconds(2000000000);

        (await client.Call("Buy/InGame", new { inGame = "NO_SUCH" })).Refused(801);
        await client.Call("InBox/Refresh", callId: "lost");

        Assert.Equal("TWO", (await client.Call("InBox/Refresh", callId: "lost")).At<string>("dynamicData.seasonPass.id"));
        Assert.Equal(["inbox"], Tables(await client.Call("InBox/Refresh")));
        Assert.DoesNotContain(Tables(await client.SignIn()), table => table.Contains("dailyPoints"));
    }

    [Theory]
    [InlineData(-60, ErrorCodes.None)]
    [InlineData(60, ErrorCodes.None)]
    [InlineData(-3600, GameErrorCodes.InvalidTime)]
    [InlineData(3600, GameErrorCodes.InvalidTime)]
    public async Task The_time_that_a_client_sends_must_be_near_the_servers(int secondsOff, int code)
    {
        var client = await NewPlayer();
        var time = Clock.Now.ToUnixTimeSeconds() + secondsOff;

        Assert.Equal(code, (await client.Call("InBox/Refresh", new { time })).At<int>("errorCode"));
    }
}
