using System.Text.RegularExpressions;
using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Newtonsoft.Json;
using IMessageBus = Gorvash.Client.Kernel.IMessageBus;

namespace Gorvash.Game.Tests.Backend;

public sealed class SignInTests : IDisposable
{
    sealed class TimedCall(CallContext context) : CallSessionBinded(context, Wire.RefreshOffers.Path);

    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    string PlayerOf(string profile)
    {
        using var client = TestClient.SignedIn(_server, profile);
        Assert.Empty(client.Log.Problems);
        return client.User.Id;
    }

    [Fact]
    public void A_profile_is_one_player_for_good()
    {
        var first = PlayerOf("one");
        _server.Start();
        Assert.Equal(first, PlayerOf("one"));
        Assert.NotEqual(first, PlayerOf("two"));
        Assert.Equal((2, 1, 2), (_server.Link.Count("User/Register"), _server.Link.Count("User/Login"), _server.Link.Count("files/")));
    }

    [Fact]
    public void Who_signs_in_after_another_player_finds_nothing_of_theirs()
    {
        string whileRunning;
        using (var client = TestClient.SignedIn(_server))
        {
            var installation = client.Resolve<Installation>();
            client.Call<CallProgressSet>(call => (call.Chapter, call.CurrentLevel) = ("INTRO", 3));
            client.User.SocialNetworkData["Editor"] = new SocialNetworkData();
            installation.ChangeKey(null);
            installation.LocalUserId = "";
            client.Restart();
            whileRunning = RecordsOf(client);
        }

        using var afresh = TestClient.SignedIn(_server);
        Assert.Equal(RecordsOf(afresh), whileRunning);

        static string RecordsOf(TestClient client) => Regex.Replace(
            JsonConvert.SerializeObject(new { client.User.SocialNetworkData, Records = client.Resolve<IGameDynamicModel>() }),
            "\"last_refresh\":[0-9]+", "");
    }

    [Theory]
    [InlineData(-5)]
    [InlineData(26)]
    public void A_clock_that_is_set_while_the_game_runs_costs_no_call(int hours)
    {
        using var client = TestClient.SignedIn(_server);
        var clock = client.Resolve<ServerTimeController>();
        var before = clock.Time;
        clock.ServerReferenceTime += hours * 3600;

        var call = client.Call<TimedCall>(call => call.AddParameter(Wire.Time, clock.Time));

        Assert.True(call.Succeeded);
        Assert.InRange(clock.Time, before, before + 60);
        Assert.Empty(client.Log.Problems);
    }

    [Fact]
    public void The_login_is_announced_only_with_everything_in_place()
    {
        using var client = new TestClient(_server);
        List<string> heard = [];
        var bus = client.Resolve<IMessageBus>();
        bus.Subscribe<LoginOkEvent>(_ => heard.Add("ok " + client.Resolve<GameData.IGameStaticModel>().GetPremiumResourceId()));
        bus.Subscribe<EventUserLoaded>(_ => heard.Add("loaded"));
        client.Boot();

        Assert.Equal(["ok gems", "loaded"], heard);
        Assert.True(client.User.IsFirstSessionOfDay);
        Assert.NotEmpty(client.Resolve<GorvashGameDynamicModel>().GorvashCharacters);
        Assert.NotEqual(0, client.Resolve<ServerTimeController>().ServerReferenceTime);

        // The player's id must be on the disk already, in case the program is killed now.
        Assert.Equal(client.User.Id, new Preferences(client.Profile.PreferencesPath).Get(new Setting<string>("lpid", "")));
    }

    [Theory]
    [InlineData("gone", ErrorCodes.ConnectionError, 3)]
    [InlineData("slow", ErrorCodes.ConnectionError, null)]
    [InlineData("cut off", ErrorCodes.ConnectionError, 3)]
    [InlineData("not HTTP", ErrorCodes.ConnectionError, 3)]
    [InlineData("halved", ErrorCodes.NotImplemented, 1)]
    [InlineData("noise", ErrorCodes.ConnectionError, 1)]
    [InlineData("web page", ErrorCodes.ProxyError, 1)]
    [InlineData("hollow success", ErrorCodes.NotImplemented, 1)]
    [InlineData("maintenance", ErrorCodes.ServerUnderMaintenance, 1)]
    [InlineData("other secret", ErrorCodes.BadSign, 1)]
    public void A_failed_login_is_explained_and_the_account_survives_it(string fault, int errorCode, int? requests)
    {
        var player = PlayerOf("one");
        using var client = new TestClient(_server);
        var settings = client.Resolve<CoreServerSettings>();
        switch (fault)
        {
            case "gone": _server.Stop(); break;
            case "slow": _server.Link.Spoil("Login", Fault.Stall); settings.TimeoutSeconds = .1f; break;
            case "cut off": _server.Link.Spoil("Login", Fault.CutOff); break;
            case "not HTTP": _server.Link.Spoil("Login", Fault.Behead); break;
            case "halved": _server.Link.Spoil("Login", Fault.Halve); break;
            case "noise": _server.Link.Rewrite("Login", _ => "\0\u0001 garbage"); break;
            case "web page": _server.Link.Rewrite("Login", _ => "<html>502</html>"); break;
            case "hollow success": _server.Link.Rewrite("Login", _ => """{"result":1,"errorCode":99}"""); break;
            case "maintenance": _server.Start(maintenance: true); break;
            case "other secret": settings.ServerHash = "wrong"; break;
        }

        client.Boot();
        Assert.Equal((false, errorCode, ""), (client.IsSignedIn, client.Trouble!.ErrorCode, client.User.Id));
        Assert.DoesNotContain("UI_", client.Trouble.Title + client.Trouble.Message);
        Assert.DoesNotContain(client.Log.Lines, line => line.Contains("\"session\":"));
        if (requests is not null) Assert.Equal(requests, _server.Link.Count("User/Login"));

        _server.Link.Mend();
        _server.Start();
        (settings.TimeoutSeconds, settings.ServerHash) = (30, Protocol.DefaultSecret);
        client.Restart();
        Assert.Equal((true, null, player), (client.IsSignedIn, client.Trouble, client.User.Id));
    }

    [Fact]
    public void Two_lost_replies_go_unnoticed()
    {
        _server.Link.Spoil("Register", Fault.LoseReply, times: 2);
        using var client = TestClient.SignedIn(_server);
        Assert.True(client.Call<CallUpdateNick>(call => call.Nick = "Ember").Succeeded);
        Assert.StartsWith("Ember#", client.User.Nick.Value);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"lpid\": \"ab")]
    public void No_damaged_file_loses_the_account(string remains)
    {
        var player = PlayerOf("one");
        foreach (var file in (string[])["preferences.json", "key.json", "preferences.json"])
        {
            File.WriteAllText(Path.Combine(_server.Folder, "one", file), remains);
            using var client = TestClient.SignedIn(_server);
            Assert.Equal(player, client.User.Id);
        }
    }

    [Fact]
    public async Task Games_that_start_together_on_a_new_profile_share_one_key()
    {
        using var together = new Barrier(4);
        string Key()
        {
            together.SignalAndWait();
            return new Installation(new Preferences(), new SecretChance(), Path.Combine(_server.Folder, "one", "key.json")).IDFV;
        }

        var games = Enumerable.Range(0, together.ParticipantCount).Select(_ => Task.Factory.StartNew(Key, TaskCreationOptions.LongRunning));
        Assert.Single((await Task.WhenAll(games)).Distinct());
    }

    sealed class BrokenAnalytics : Client.Kernel.IAnalyticsProvider
    {
        public bool SendEvent(Client.Kernel.AnalyticsEvent sent) => throw new IOException("No room.");

        public void SetUserId(string userId) { }
    }

    [Fact]
    public void What_throws_after_the_download_fails_the_login()
    {
        using var client = new TestClient(_server, adjust: setup =>
            setup with { Install = builder => builder.RegisterType<BrokenAnalytics>().AsImplementedInterfaces() });
        client.Game.Tree.Strict = false;
        Assert.False(client.Boot().IsSignedIn);
    }

    [Fact]
    public void Knowing_a_players_id_opens_nothing()
    {
        var victim = PlayerOf("one");
        using var thief = new TestClient(_server, "two");
        thief.Resolve<Installation>().LocalUserId = victim;
        Assert.Equal(ErrorCodes.UnableToLoadUser, thief.Boot().Trouble!.ErrorCode);
    }

    [Fact]
    public void Nobody_is_registered_whose_key_cannot_be_kept()
    {
        File.WriteAllText(Path.Combine(_server.Folder, "one"), "a file where the profile's folder should be");
        using var client = new TestClient(_server).Boot();
        Assert.Equal((ErrorCodes.ResultFatalError, 0), (client.Trouble!.ErrorCode, _server.Link.Count("User/")));
    }

    [Fact]
    public void A_newer_login_prompts_the_older_for_a_restart()
    {
        using var older = TestClient.SignedIn(_server);
        using var newer = TestClient.SignedIn(_server);
        older.Resolve<ICallUserController>().ChangeNick("Stale");
        older.Until(() => older.Trouble is not null);
        Assert.Equal(ErrorCodes.ResultSessionAnotherDevice, older.Trouble!.ErrorCode);

        older.Restart();
        Assert.DoesNotContain("Stale", older.User.Nick.Value);
        Assert.True(older.Call<CallUpdateNick>(call => call.Nick = "Back").Succeeded);
    }

    [Fact]
    public void Only_failures_that_need_a_restart_are_trouble()
    {
        using var client = TestClient.SignedIn(_server);
        Assert.Equal(ErrorCodes.UsedOrInvalidNick, client.Call<CallUpdateNick>(call => call.Nick = "?").ErrorCode);
        Assert.Null(client.Trouble);

        _server.Stop();
        client.Call<CallUpdateNick>(call => call.Nick = "Ember");
        Assert.Equal(ErrorCodes.ConnectionError, client.Trouble!.ErrorCode);
    }

    [Fact]
    public void A_platform_account_is_linked_after_the_login()
    {
        PlayerOf("one");
        using var client = new TestClient(_server);
        client.Resolve<CoreServerSettings>().ForcedSocialUserId = "platform-7";
        client.Resolve<Preferences>().Delete(new Setting<bool>("HasTriedAuthentication", false));
        client.Boot().Until(() => client.User.IsUserModelLinked);
        Assert.Equal("platform-7", client.User.SocialNetworkData["Editor"].Id);
    }

    [Fact]
    public void A_server_that_fails_to_start_is_explained_and_tried_again()
    {
        var starts = 0;
        Task<string> Start() =>
            starts++ == 0 ? Task.FromException<string>(new IOException("The disk is full.")) : Task.FromResult(_server.Link.Url);

        using var client = new TestClient(_server, adjust: setup => setup with { Server = new(), StartServer = Start }).Boot();
        Assert.Equal("The disk is full.", client.Trouble!.Message);
        client.Restart();
        Assert.True(client.IsSignedIn);
    }
}
