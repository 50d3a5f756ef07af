/*
 * Covers three separate pieces of support code: the help desk with its push messages, the set-up
 * of the attribution service as seen in its journal, and the server settings that depend on a
 * developer's profile. Each test builds its own objects and shares nothing with the others.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Services;

public sealed class SupportTests
{
    [Fact]
    public void The_desk_knows_the_player_of_the_moment_and_gets_only_its_own_pushes()
    {
        using var log = Log.Capture();
        using var tree = new NodeTree();
        var (bus, user, preferences) = (new MessageBus(), new UserModel(), new Preferences());
        var desk = new SupportDesk(bus, tree.Main.Scope.Resolve<DesktopNotifier>());
        var messaging = new PushMessaging(preferences, new Random(1));
        var help = new HelpshiftProvider(user, new HelpshiftSettings(), desk, preferences, messaging);
        List<string> asked = [];
        bus.Subscribe<ConversationRequestedEvent>(page => asked.Add(page.UserId));
        Assert.Null(desk.PushToken);

        // The id and the token are set after the provider was built, so the test fails if either
        // is copied at construction.
        user.Id = "moth";
        preferences.Set(FirebaseMessagingController.LastToken, "T");
        help.ShowConversation();
        // The origins differ in case alone, and each alert repeats its origin, so the single
        // notice ending in "helpshift" shows which message got through.
        foreach (var origin in (string[])["helpshift", "Helpshift"])
            messaging.Deliver(new PushMessage("desk", new Dictionary<string, string> { ["origin"] = origin, ["alert"] = origin }));

        Assert.Equal(["moth"], asked);
        Assert.Equal("T", desk.PushToken);
        Assert.EndsWith("helpshift", Assert.Single(log.Lines, line => line.Contains("#Notice#")));
    }

    [Fact]
    public void The_attribution_service_is_set_up_by_its_settings_and_its_key_is_not_written_down()
    {
        var path = Path.GetTempFileName();
        var provider = new AppsFlyerAnalyticsProvider(new AnalyticsJournal(path, TimeProvider.System), new("droid", "s3cret", "pear"));

        provider.SetupAndroid();
        provider.SetupiOS();
        var data = provider.Callbacks.OnConversionDataSuccess("""{"campaign":"spring"}""");
        // Text that is not JSON gives null, yet the call still appears in the journal, as the
        // pattern below requires.
        Assert.Null(provider.Callbacks.OnAppOpenAttribution("nonsense"));

        var written = File.ReadAllText(path);
        File.Delete(path);
        // The (?s) lets the dot cross line ends, so one pattern checks the order over the whole
        // file: Android's "droid" is set up before "pear" for iOS.
        Assert.Matches("(?s)initSDK.*droid.*startSDK.*initSDK.*pear.*startSDK.*didReceiveConversionData.*onAppOpenAttribution", written);
        Assert.DoesNotContain("s3cret", written);
        Assert.Equal("spring", (string?)data?["campaign"]);
    }

    [Theory]
    [InlineData(false, "http://live/", false)]
    [InlineData(true, "http://127.0.0.1:8470/", true)]
    public void Only_a_developers_profile_follows_the_debug_switches(bool isDevelopment, string address, bool avoidsLinking)
    {
        var settings = Newtonsoft.Json.JsonConvert.DeserializeObject<CoreServerSettings>("""
            {"servers":{"production":"http://live"},"selectedServer":"localhost","productionServer":"production","avoidSocialLinking":true}
            """)!;
        // Set after deserializing, so the address and the switch must be worked out when read.
        // Without the profile, the selected server and avoidSocialLinking are ignored in favour of
        // the production entry.
        settings.IsDevelopment = isDevelopment;

        Assert.Equal((address, avoidsLinking), (settings.Address, settings.AvoidSocialLinking));
    }
}
