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
    bool sceneIsBroken;

    public RestartTests() => client = new TestClient(server, adjust: setup => setup with
    {
        FirstScene = this,
        Install = builder => builder.RegisterInstance<IPremiumPrices>(this).ExternallyOwned(),
    });

    public string Name => "first";

    IEnumerable<string> Shown => client.Game.Tree.Running<Label>().Select(label => label.Text);

    void ISample.Build(Scene scene) =>
        entries.Add(sceneIsBroken ? throw new InvalidDataException("No roof.") : scene.Scope.Resolve<UserModel>().Nick.Value);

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
    public void ABootTaskThatThrowsStaysOnTheScreenInPlaceOfAnEndlessWait(int pictures)
    {
        client.Game.Tree.Strict = false;
        var list = client.Game.Kernel.Tasks.Node;
        list.Add(new Node("Sweep") { new TaskThatBreaks(pictures) });
        client.Game.Start();
        client.Until(() => list.GetInChildren<TaskLoginOrRegister>()!.IsCompleted);
        client.Game.Tree.Run(1);
        Assert.Contains("The game failed in its step Sweep: No floor.", Shown);
    }

    [Fact]
    public void ASceneThatFailsToBuildIsOnTheScreenAndCanBeTriedAgain()
    {
        client.Game.Tree.Strict = false;
        sceneIsBroken = true;
        client.Boot().Game.Tree.Run(1);
        Assert.Contains("The game failed in its step first: No roof.", Shown);

        sceneIsBroken = false;
        client.Restart();
        client.Until(() => entries.Count > 0);
        Assert.Null(client.Trouble);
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
        client.Game.RestartManager.Restart();
        client.Until(() => entries.Count > 0);
        client.Game.Tree.Run(1);
        Assert.Single(entries);
        Assert.Empty(client.Log.Problems);
    }
}
