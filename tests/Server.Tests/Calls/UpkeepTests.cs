/*
 * Checks what the server does around ordinary calls: which tables a reply carries, how a new
 * season is delivered, when the day's points are reset, what is kept of past replies and how far a
 * client's time may be off. Each test makes a player with NewPlayer, moves Clock.Now where time
 * matters and reads the JSON of the replies. Sql goes past the server to its database file, and
 * Tables reduces a reply to the names of its tables. Changes to Game are followed by Restart
 * before the player is made.
 */
using Gorvash.Economy;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class UpkeepTests : ServerTest
{
    /// <summary>
    /// Pooling is off so that disposing the connection closes the file instead of keeping a handle
    /// on it. An UPDATE yields no row, so the result is null there.
    /// </summary>
    object? Sql(string statement)
    {
        using var connection = new SqliteConnection($"Data Source={Options.DatabasePath};Pooling=false");
        connection.Open();
        return new SqliteCommand(statement, connection).ExecuteScalar();
    }

    /// <summary>
    /// A reply without dynamicData gives an empty array, just like one whose dynamicData is empty.
    /// </summary>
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
        // The clock is later set to exactly start_date, so the first second of a season already
        // counts as running.
        Game["seasonPass"]!["TWO"] = JObject.Parse("""{ "id": "TWO", "start_date": 2000000000, "end_date": 2100000000 }""");
        await Restart();
        var client = await NewPlayer();
        Clock.Now = DateTimeOffset.FromUnixTimeSeconds(2000000000);

        (await client.Call("Buy/InGame", new { inGame = "NO_SUCH" })).Refused(801);
        // This reply is ignored, as if it had been lost. Repeating the call id must bring the
        // season again, while the later call without that id gets the inbox alone.
        await client.Call("InBox/Refresh", callId: "lost");

        Assert.Equal("TWO", (await client.Call("InBox/Refresh", callId: "lost")).At<string>("dynamicData.seasonPass.id"));
        Assert.Equal(["inbox"], Tables(await client.Call("InBox/Refresh")));
        Assert.DoesNotContain(Tables(await client.SignIn()), table => table.Contains("dailyPoints"));
    }

    [Fact]
    public async Task The_days_points_start_again_at_midnight()
    {
        var client = await NewPlayer();
        Sql("UPDATE players SET account = json_set(account, '$.end_match_gorvash_points', 40)");

        // The sums put the test clock's start at noon: 12 hours less one second is still the same
        // day and keeps the 40 points, and one second more is midnight and gives 0.
        Clock.Now += TimeSpan.FromHours(12) - TimeSpan.FromSeconds(1);
        Assert.Equal(40, (await client.SignIn()).At<int>("player.end_match_gorvash_points"));

        Clock.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(0, (await client.Call("InBox/Refresh")).At<int>("player.end_match_gorvash_points"));
    }

    [Fact]
    public async Task Kept_replies_hold_no_records()
    {
        var client = await NewPlayer();
        await client.Call("Buy/InGame", new { inGame = "POUCH" });
        await client.Call("Progress/Set", new { chapter = "A", current_level = 1 });

        // group_concat joins the stored replies into one string, so a single pattern covers both
        // calls.
        Assert.DoesNotMatch("resources|currentLevel", (string)Sql("SELECT group_concat(reply) FROM replies")!);
    }

    /// <summary>
    /// A minute either way passes and an hour either way is refused; the exact limit between them
    /// is not pinned down.
    /// </summary>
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

    [Fact]
    public async Task A_call_that_has_told_a_client_the_time_goes_through_with_that()
    {
        var client = await NewPlayer();
        // Time 0 is refused, but the refusal carries time_reference. The retry has the same call
        // id and must be carried out with the corrected time, not answered with the stored
        // refusal.
        var refusal = await client.Call("Progress/Set", new { chapter = "A", current_level = 1, time = 0 }, callId: "one");
        var time = refusal.At<int>("time_reference");

        var reply = await client.Call("Progress/Set", new { chapter = "A", current_level = 1, time }, callId: "one");
        Assert.Equal(ErrorCodes.None, reply.At<int>("errorCode"));
    }
}
