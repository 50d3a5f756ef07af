using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;

namespace Gorvash.Game.Tests.Meta;

public sealed class SettingsTests : IDisposable
{
    readonly TestServer _server = new();
    readonly TestClient _client;

    public SettingsTests() => _client = TestClient.SignedIn(_server);

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void A_platform_account_is_linked_once_and_never_to_a_second_player()
    {
        using var other = TestClient.SignedIn(_server, "two");

        Assert.Equal(["refresh"], Authenticate(_client, ""));
        Assert.Equal(["refresh", "Linked"], Authenticate(_client, "moss"));
        Assert.Equal(["refresh", "AlreadyLinked"], Authenticate(_client, "moss"));
        Assert.Equal(["refresh", "Failed"], Authenticate(_client, "fern"));
        Assert.Equal(["refresh"], Authenticate(other, "moss"));

        _client.Resolve<SettingsService>().LogOff();
        Assert.False(_client.Resolve<Preferences>().Get(IAuthenticationSystem.HasBeenAuthenticated));
    }

    [Fact]
    public void Sharing_copies_the_words_and_the_link_but_never_the_words_alone()
    {
        var (share, clipboard) = (_client.Resolve<ShareService>(), _client.Resolve<Clipboard>());
        var text = new ShareDataField("UI_CONNECTION_ERROR_TITLE", IsLocalizationKey: true);

        share.Share(new ShareData("http://example.invalid/", Subject: new("", IsLocalizationKey: true), text));
        share.Share(" ", text: "Come and play");

        Assert.Equal($"{_client.Resolve<Texts>().Get(text.Value)}\nhttp://example.invalid/", clipboard.Text);
    }

    [Fact]
    public void The_analytics_file_tells_of_a_start_and_a_refusal_and_holds_no_secret()
    {
        _client.Call<CallInGame>(call => call.InGame = "NO_SUCH");
        var server = _client.Resolve<CoreServerSettings>();

        var written = File.ReadAllText(_client.Profile.AnalyticsPath);

        Assert.All(["af_complete_registration", "SESSION", "NO_SUCH", _client.User.Id], told => Assert.Contains(told, written));
        Assert.All([server.Session, server.ServerHash, _client.Resolve<Installation>().IDFV], key => Assert.DoesNotContain(key, written));
    }

    static List<string> Authenticate(TestClient client, string platformAccount)
    {
        List<string> heard = [];
        client.Resolve<IMessageBus>().Subscribe<SettingsChangedEvent>(_ => heard.Add("refresh"));
        client.Resolve<IMessageBus>().Subscribe<AccountLinkEvent>(link => heard.Add($"{link.Outcome}"));
        client.Resolve<CoreServerSettings>().ForcedSocialUserId = platformAccount;

        client.Resolve<SettingsService>().Authenticate();

        // Calls go one at a time, so these two end after the check and after the link.
        client.Call<CallEcho>();
        client.Call<CallEcho>();
        return [.. heard];
    }
}
