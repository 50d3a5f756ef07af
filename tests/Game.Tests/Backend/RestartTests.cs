using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.MatchView;
using Gorvash.Menus;

namespace Gorvash.Game.Tests.Backend;

/// <summary>Runs the client with its screens, and with a first scene that only notes for which player it was built.</summary>
public sealed class RestartTests : IDisposable, ISample, IPremiumPrices
{
    readonly TestServer _server = new();
    readonly TestClient _client;
    readonly List<string> _entries = [];
    bool _sceneIsBroken;

    public RestartTests() => _client = new TestClient(_server, adjust: setup => setup with
    {
        Screens = new GameScreens { FirstScene = this },
        Install = builder => builder.RegisterInstance<IPremiumPrices>(this).ExternallyOwned(),
    });

    public string Name => "first";

    IEnumerable<string> Shown => _client.Game.Tree.Running<Label>().Select(label => label.Text);

    void ISample.Build(Scene scene) =>
        _entries.Add(_sceneIsBroken ? throw new InvalidDataException("No roof.") : scene.Scope.Resolve<UserModel>().Nick.Value);

    /// <summary>Returns a price far below the one that the server asks.</summary>
    int IPremiumPrices.GetPremiumForResource(string resource, int amount) => 1;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void A_failed_sign_in_is_on_the_screen_until_trying_again_leads_into_the_game()
    {
        _server.Start(maintenance: true);
        _client.Boot().Game.Tree.Run(1);
        Assert.Contains(_client.Trouble!.Message, Shown);
        Assert.Empty(_entries);

        _server.Start();
        _client.Game.Tree.Input.Press(Key.Enter);
        _client.Game.Tree.Input.Release(Key.Enter);
        _client.Until(() => _entries.Count > 0);
        Assert.Equal([_client.User.Nick.Value], _entries);
        Assert.DoesNotContain("Try again", Shown);
    }

    [Fact]
    public void Whom_the_server_does_not_know_can_begin_anew_and_finds_the_old_account_where_that_is()
    {
        _client.Boot();
        var first = _client.User.Id;
        ChangeServer(from: "first", to: null);
        BeginAnew();
        Assert.NotEqual(first, _client.User.Id);

        ChangeServer(from: "second", to: "first");
        BeginAnew();
        Assert.Equal(first, _client.User.Id);

        void ChangeServer(string from, string? to)
        {
            _server.Stop();
            foreach (var file in Directory.GetFiles(_server.Folder, "server.db*"))
                File.Move(file, Path.Combine(_server.Folder, from + Path.GetExtension(file)));
            if (to is not null) File.Move(Path.Combine(_server.Folder, to + ".db"), Path.Combine(_server.Folder, "server.db"));
            _server.Start();
        }

        void BeginAnew()
        {
            _client.Restart();
            Assert.Equal(ErrorCodes.UnableToLoadUser, _client.Trouble!.ErrorCode);
            _client.Game.Tree.Running<GorvashButton>().Single(button => button.Node.Name == "BeginAnew").Invoke();
            _client.Until(() => _client.IsSignedIn);
        }
    }

    sealed class TaskThatBreaks(int pictures) : Client.Kernel.Task
    {
        protected override void DoStart() => StartRoutine(Work());

        IEnumerator<Wait> Work()
        {
            for (var i = 0; i < pictures; i++) yield return Wait.Frame;
            throw new InvalidDataException("No floor.");
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_boot_task_that_throws_stays_on_the_screen_in_place_of_an_endless_wait(int pictures)
    {
        _client.Game.Tree.Strict = false;
        var list = _client.Game.Kernel.Tasks.Node;
        list.Add(new Node("Sweep") { new TaskThatBreaks(pictures) });
        _client.Game.Start();
        _client.Until(() => list.GetInChildren<TaskLoginOrRegister>()!.IsCompleted);
        _client.Game.Tree.Run(1);
        Assert.Contains("The game failed in its step Sweep: No floor.", Shown);
    }

    [Fact]
    public void A_scene_that_fails_to_build_is_on_the_screen_and_can_be_tried_again()
    {
        _client.Game.Tree.Strict = false;
        _sceneIsBroken = true;
        _client.Boot().Game.Tree.Run(1);
        Assert.Contains("The game failed in its step first: No roof.", Shown);

        _sceneIsBroken = false;
        _client.Restart();
        _client.Until(() => _entries.Count > 0);
        Assert.Null(_client.Trouble);
    }

    [Fact]
    public void A_refused_conversion_restarts_and_brings_back_the_true_balances()
    {
        _client.Boot().Until(() => _entries.Count == 1);
        var account = _client.Resolve<UserController>();
        var before = (account.GetResourceAmount("gems"), account.GetResourceAmount("money"));
        Assert.True(account.ConvertResourcesFromPremium("gems", "money", 1_000_000));

        _client.Until(() => _entries.Count == 2);
        Assert.Equal(before, (account.GetResourceAmount("gems"), account.GetResourceAmount("money")));
        Assert.Equal(["Main", "first"], _client.Game.Tree.Scenes.Select(scene => scene.Name));
    }

    [Fact]
    public void The_match_shows_the_players_name_and_survives_a_restart()
    {
        var screens = new GameScreens { FirstScene = new MatchSample() };
        using var player = TestClient.SignedIn(_server, "two", setup => setup with { Screens = screens });
        var tree = player.Game.Tree;
        bool Shows(string name) => tree.Running<Label>().Any(label => label.Text == name);

        player.Until(() => Shows(UserNameUtils.GetName(player.User.Nick.Value)));
        tree.Run(5);
        player.Call<CallUpdateNick>(call => call.Nick = "Renamed");
        player.Restart();
        player.Until(() => Shows("Renamed"));
        tree.Run(5);
        Assert.Empty(player.Log.Problems);
    }

    [Fact]
    public void A_game_that_nobody_touches_draws_fewer_pictures_until_somebody_does()
    {
        var tree = _client.Boot().Game.Tree;
        for (var round = 0; round < 2; round++)
        {
            tree.Run(55, step: .25f);
            Assert.Null(tree.TargetFrameRate);
            tree.Run(10, step: .25f);
            Assert.Equal(30, tree.TargetFrameRate);

            tree.Input.Press(Key.MouseLeft);
            tree.Input.Release(Key.MouseLeft);
            tree.Run(1, step: .25f);
        }
    }

    [Fact]
    public void A_time_that_is_put_right_while_the_window_is_minimised_is_no_standstill()
    {
        _client.Boot();
        _client.Game.RestartManager.OnApplicationPause(true);
        _client.Resolve<ServerTimeController>().ServerReferenceTime += 3600;
        _client.Game.Tree.Run(1);
        _client.Game.RestartManager.OnApplicationPause(false);

        Assert.False(_client.Game.RestartManager.IsRestarting);
    }

    [Fact]
    public void A_restart_in_the_middle_of_a_download_starts_clean()
    {
        _server.Link.Spoil("files/", Fault.Stall, times: 1);
        _client.Game.Start();
        _client.Until(() => _server.Link.Count("files/") == 1);
        _client.Game.RestartManager.Restart();
        _client.Until(() => _entries.Count > 0);
        _client.Game.Tree.Run(1);
        Assert.Single(_entries);
        Assert.Empty(_client.Log.Problems);
    }
}
