using System.Text;
using Gorvash.Economy;
using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class SignInTests : ServerTest
{
    [Fact]
    public async Task A_new_player_has_a_record_for_everything()
    {
        var reply = (await (await NewPlayer()).SignIn()).Ok();
        var data = reply["dynamicData"]!;

        Assert.True(UserNameUtils.CheckIDValidity(reply.Nick()));
        Assert.Equal(Clock.Now.ToUnixTimeSeconds(), reply.At<long>("time_reference"));
        var resources = reply.At<Dictionary<string, int>>("player.resources");
        Assert.Equal(new() { ["money"] = 500, ["gems"] = 100, ["points"] = 0, ["gorvash_points"] = 0 }, resources);
        Assert.Equal("PLAIN", data.At<string>("gorvashCharacters.FIRST.skin"));
        Assert.All(["gorvashCharacters.FIRST.unlocked", "skins.PLAIN.unlocked"], path => Assert.True(data.At<bool>(path)));
        Assert.All(
            [
                "gorvashCharacters.DEAR.unlocked", "skins.GOLD.unlocked", "skillNodes.NODE.unlocked", "eloRewards.ELO.claimed",
                "codexRewards.CODEX.claimed", "friendshipRewards.PALS.claimed", "seasonPass.rewards.STEP.is_claimed",
            ],
            path => Assert.False(data.At<bool>(path)));
        Assert.All(
            [
                "tokenEntities.TOKEN.level", "statistics.PLAY_ANY.int_value", "statistics.WIN_DEAR.int_value", "friends.friendsCount",
                "statistics.RELIC_DISCOVERED.int_value", "statistics.MOTHS_MET.int_value", "inbox.message_count",
            ],
            path => Assert.Equal(0, data.At<int>(path)));
    }

    [Fact]
    public async Task Beyond_the_times_that_can_be_told_the_calendar_stands_still()
    {
        var client = await NewPlayer();
        var told = new List<int>();
        foreach (var year in new[] { 2037, 2040, 2110 })
        {
            Clock.Now = new DateTimeOffset(year, 2, 1, 0, 0, 0, TimeSpan.Zero);
            told.Add((await client.SignIn()).Ok().At<int>("time_reference"));
        }

        Assert.Equal(2036, DateTimeOffset.FromUnixTimeSeconds(Assert.Single(told.Distinct())).Year);
    }

    [Fact]
    public async Task New_content_reaches_an_old_player_and_leaves_the_rest()
    {
        var client = await NewPlayer();
        await client.Call("Buy/InGame", new { inGame = "POUCH" });
        Game["resources"]!["dust"] = JObject.Parse("""{ "id": "dust", "initial": 3 }""");
        Game["skins"]!["NEW"] = JObject.Parse("""{ "id": "NEW", "unlocked_by_default": true }""");
        await Restart();

        var reply = await client.SignIn();

        Assert.Equal(((80, 1000), 3), (reply.Purse(), reply.At<int>("player.resources.dust")));
        Assert.True(reply.At<bool>("dynamicData.skins.NEW.unlocked"));
    }

    [Fact]
    public async Task Knowing_an_id_opens_no_account()
    {
        var (victim, thief) = (await NewPlayer(), await NewPlayer());
        using var stranger = new WireClient(Server.BaseUrl) { PlayerId = victim.PlayerId };
        using var guessable = new WireClient(Server.BaseUrl) { Installation = "n/a" };
        thief.PlayerId = victim.PlayerId;

        (await thief.SignIn()).Refused(400);
        (await stranger.SignIn()).Refused(400);
        (await guessable.SignIn()).Refused(11);
        (await victim.Call("InBox/Refresh")).Ok();
    }

    [Fact]
    public async Task An_installation_that_never_learnt_its_id_gets_its_player_back()
    {
        var client = await NewPlayer();
        using var again = new WireClient(Server.BaseUrl) { Installation = client.Installation };

        await again.SignIn();

        Assert.Equal(client.PlayerId, again.PlayerId);
    }

    [Fact]
    public async Task A_newer_login_takes_over_but_a_late_repeat_does_not()
    {
        var client = await NewPlayer();
        await client.SignIn("first");
        var first = client.Session;
        await client.SignIn("second");
        var second = client.Session;

        await client.SignIn("first");

        Assert.Equal(first, client.Session);
        (await client.Call("InBox/Refresh")).Refused(101);
        client.Session = second;
        (await client.Call("InBox/Refresh")).Ok();
        client.Session = "' OR 1=1 --";
        (await client.Call("InBox/Refresh")).Refused(100);
    }

    [Fact]
    public async Task The_first_session_of_a_day_is_marked_even_when_asked_twice()
    {
        var client = await NewPlayer();
        async Task<bool> IsFirst(string callId) => (await client.SignIn(callId)).At<bool>("first_session_of_day");

        Assert.False(await IsFirst("noon"));
        Clock.Now += TimeSpan.FromHours(12);
        Assert.Equal((true, true, false), (await IsFirst("midnight"), await IsFirst("midnight"), await IsFirst("later")));
    }

    [Fact]
    public async Task Neither_file_nor_log_holds_what_would_open_an_account()
    {
        var client = await NewPlayer();
        await client.Call("User/UpdateNick", new { nick = "?" });
        await Server.DisposeAsync();

        var written = Encoding.UTF8.GetString(File.ReadAllBytes(Options.DatabasePath)) + string.Concat(Log);

        Assert.Contains(client.PlayerId, written);
        Assert.DoesNotContain(client.Installation, written);
        Assert.DoesNotContain(client.Session, written);
    }
}
