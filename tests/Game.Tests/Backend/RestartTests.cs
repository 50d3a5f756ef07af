using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Client.MatchView;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Game.Tests.Backend;

/// The client with its screens, and a first scene that only notes whom it was built for.
public sealed class RestartTests : IDisposable, ISample, IPremiumPrices
{
    readonly TestServer server = new();
    readonly TestClient client;
    readonly List<string> entries = [];

    public RestartTests() => client = new TestClient(server, adjust: setup => setup with
    {
        FirstScene = this,
        Install = builder => builder.RegisterInstance<IPremiumPrices>(this).ExternallyOwned(),
    });

    public string Name => "first";

    IEnumerable<string> Shown => client.Game.Tree.Running<Label>().Select(label => label.Text);

    void ISample.Build(Scene scene) => entries.Add(scene.Scope.Resolve<UserModel>().Nick.Value);

    /// Far below what the server asks.
    int IPremiumPrices.GetPremiumForResource(string resource, int amount) => 1;

    public void Dispose()
    {
        client.Dispose();
        server.Dispose();
    }

    [Fact]
    public void AFailedSignInIsOnTheScreenUntilTryingAgainLeadsIntoTheGame()
    {
        server.Start(maintenance: true);
        client.Boot().Game.Tree.Run(1);
        Assert.Contains(client.Trouble!.Message, Shown);
        Assert.Empty(entries);

        server.Start();
        client.Game.Tree.Input.Press(Key.Enter);
        client.Game.Tree.Input.Release(Key.Enter);
        client.Until(() => entries.Count > 0);
        Assert.Equal([client.User.Nick.Value], entries);
        Assert.Empty(Shown);
    }

    sealed class TaskThatBreaks : Client.Kernel.Task
    {
        protected override void DoStart() => throw new InvalidDataException("No floor.");
    }

    [Fact]
    public void ABootTaskThatThrowsIsOnTheScreenInPlaceOfAnEndlessWait()
    {
        client.Game.Tree.Strict = false;
        var list = client.Game.Kernel.Tasks.Node;
        list.Add(new Node("Sweep") { new TaskThatBreaks().After(list.GetInChildren<TaskLoginOrRegister>()!) });
        client.Boot().Game.Tree.Run(1);
        Assert.Contains("The game failed in its step Sweep: No floor.", Shown);
    }

    [Fact]
    public void ARefusedConversionRestartsAndBringsBackTheTrueBalances()
    {
        client.Boot().Until(() => entries.Count == 1);
        var account = client.Resolve<UserController>();
        var before = (account.GetResourceAmount("gems"), account.GetResourceAmount("money"));
        Assert.True(account.ConvertResourcesFromPremium("gems", "money", 1_000_000));

        client.Until(() => entries.Count == 2);
        Assert.Equal(before, (account.GetResourceAmount("gems"), account.GetResourceAmount("money")));
        Assert.Equal(["Main", "first"], client.Game.Tree.Scenes.Select(scene => scene.Name));
    }

    [Fact]
    public void TheMatchShowsThePlayersNameAndSurvivesARestart()
    {
        using var player = TestClient.SignedIn(server, "two", setup => setup with { FirstScene = new MatchSample() });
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
    public void ARestartInTheMiddleOfADownloadStartsClean()
    {
        server.Link.Spoil("files/", Fault.Stall, times: 1);
        client.Game.Start();
        client.Until(() => server.Link.Count("files/") == 1);
        client.Game.TryAgain();
        client.Until(() => entries.Count > 0);
        client.Game.Tree.Run(1);
        Assert.Single(entries);
        Assert.Empty(client.Log.Problems);
    }
}
