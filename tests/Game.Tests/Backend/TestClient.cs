using System.Diagnostics;
using Gorvash.Client;
using Gorvash.Engine;

namespace Gorvash.Game.Tests.Backend;

/// <summary>The real client, without a window, on a profile beside the test server's file.</summary>
sealed class TestClient : IDisposable
{
    public TestClient(TestServer server, string profile = "one", Func<ClientSetup, ClientSetup>? adjust = null)
        : this(new Profile(Path.Combine(server.Folder, profile)), server.Link.Url, adjust)
    {
    }

    public TestClient(Profile profile, string serverUrl, Func<ClientSetup, ClientSetup>? adjust = null)
    {
        Profile = profile;
        var setup = new ClientSetup(Profile, new CoreServerSettings { Address = serverUrl, TimeoutSeconds = 30 })
        {
            Settings = new GameSettings { TUTORIAL_DISABLED = true },
        };
        Game = new GameClient(adjust?.Invoke(setup) ?? setup);
    }

    public LogCapture Log { get; } = Gorvash.Log.Capture();

    public Profile Profile { get; }

    public GameClient Game { get; }

    public UserModel User => Resolve<UserModel>();

    public Trouble? Trouble => Game.Trouble.CurrentValue;

    public bool IsSignedIn => Game.Kernel.Tasks.BootCompleted;

    public static TestClient SignedIn(TestServer server, string profile = "one", Func<ClientSetup, ClientSetup>? adjust = null)
    {
        var client = new TestClient(server, profile, adjust).Boot();
        Assert.True(client.IsSignedIn, string.Join('\n', client.Log.Problems));
        return client;
    }

    public T Resolve<T>() where T : notnull => Game.Resolve<T>();

    /// <summary>Starts the client, and waits until it is signed in or reports trouble.</summary>
    public TestClient Boot()
    {
        Game.Start();
        Until(() => IsSignedIn || Trouble is not null);
        return this;
    }

    /// <summary>Restarts the client, as the button of an error popup does. Waits until it is signed in or reports trouble.</summary>
    public void Restart()
    {
        Game.RestartManager.Restart();
        Until(() => !IsSignedIn);
        Until(() => IsSignedIn || Trouble is not null);
    }

    /// <summary>Sends a call and waits for either of its callbacks.</summary>
    public T Call<T>(Action<T>? fill = null) where T : CallBase
    {
        var call = Resolve<CallFactory>().Create<T>();
        var ended = false;
        fill?.Invoke(call);
        call.Call(_ => ended = true, _ => ended = true);
        Until(() => ended);
        return call;
    }

    public void Until(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (waited.Elapsed.TotalMinutes > 3) Assert.Fail($"The client hangs. Its log:\n{string.Join('\n', Log.Lines)}");
            Game.Tree.Step(1f / 60);

            // A search and the start of its match give up after some seconds of game time. They must be as long in real time, in case the
            // server is busy.
            if (IsSearching) Thread.Sleep(15);
        }
    }

    bool IsSearching => Menus.LobbyScene.MenusOf(Game.Tree) is not null
        && Resolve<MultiplayerMachine>() is { HasStarted: true, IsMatchmakingStartFlagActive: true }
        && !Resolve<SimulationRunner>().IsSimRunning;

    public void Dispose()
    {
        Game.Dispose();
        Log.Dispose();
    }
}
