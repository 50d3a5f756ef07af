/*
 * Starts a client four times on one server and counts the requests that carry the push token. The
 * server and the stored preferences last from start to start, the client doesn't.
 */
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;

namespace Gorvash.Game.Tests.Services;

public sealed class PushTests
{
    const string Path = "User/UpdateToken";

    [Fact]
    public void The_token_is_sent_until_it_is_accepted_and_again_by_a_new_version_and_never_logged()
    {
        using var server = new TestServer();
        server.Link.Rewrite(Path, _ => """{"result":2,"errorCode":1}""", times: 1);

        // The counts add up: the first request is refused, the second accepted, the third start
        // sends none, and version .2 sends again.
        Assert.Equal([1, 2, 2, 3], [Start(.1f), Start(.1f), Start(.1f), Start(.2f)]);

        int Start(float version)
        {
            using var client = TestClient.SignedIn(server, adjust: setup => setup with { Settings = new() { APP_VERSION = version } });
            client.Call<CallEcho>();

            var token = client.Resolve<Preferences>().Get(new Setting<string>("push_token", ""));
            Assert.Null(client.Trouble);
            Assert.DoesNotContain(token, string.Concat(client.Log.Lines) + File.ReadAllText(client.Profile.AnalyticsPath));
            return server.Link.Count(Path);
        }
    }
}
