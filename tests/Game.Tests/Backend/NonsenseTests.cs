using Gorvash.Client;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Backend;

/// <summary>Gives the client real replies in which one value is wrong. As in the game, the client logs errors and goes on.</summary>
public sealed class NonsenseTests
{
    static readonly string[] Nonsense =
        ["null", "-1", "1e300", "99999999999999999999", "true", "\"\"", "\"/Date(99999999999999999)/\"", "[null]", "{}", """{"a":null}"""];

    [Theory]
    [InlineData("User/Login")]
    [InlineData("files/")]
    public void A_login_ends_one_way_or_the_other_and_the_next_one_finds_the_account(string path)
    {
        using var server = new TestServer();
        using var client = TestClient.SignedIn(server);
        var (player, random) = (client.User.Id, new Random(5));
        client.Game.Tree.Strict = false;
        server.Link.Rewrite(path, reply => Spoil(reply, random));

        for (var round = 0; round < 30; round++)
        {
            client.Resolve<Engine.Preferences>().Delete(GameDataCache.Name);
            client.Restart();
            Assert.DoesNotContain("failed in its step", client.Trouble?.Message ?? "");
        }

        server.Link.Mend();
        client.Restart();
        Assert.Equal((true, player), (client.IsSignedIn, client.User.Id));
    }

    /// <summary>
    /// Replaces one value of a reply with nonsense. Picks it level by level from the top, so that the few outer values are hit as often as
    /// the many inner ones.
    /// </summary>
    static string Spoil(string reply, Random random)
    {
        var whole = JToken.Parse(reply);
        var victim = whole;
        do victim = random.GetItems([.. victim.Children().Select(child => child is JProperty member ? member.Value : child)], 1)[0];
        while (victim.HasValues && random.Next(4) > 0);
        victim.Replace(new JRaw(Nonsense[random.Next(Nonsense.Length)]));
        return whole.ToString(Formatting.None);
    }
}
