using System.Diagnostics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.Menus;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Online;

/// <summary>
/// Complete games without windows, and the server that they share. All use one clock, which runs fast while no game waits for an answer.
/// </summary>
sealed class Table : TimeProvider, IDisposable
{
    const float FastStep = 0.1f;

    readonly DateTimeOffset _began = DateTimeOffset.UtcNow;
    readonly List<Player> _players = [];
    long _ticks;

    public Table(bool hasBots = true)
    {
        Document = TestServer.WithBrittleHero(game =>
        {
            if (hasBots) return;

            game["bots"]!["BOTS_COPPER"]!["add_mode"] = "NEVER";
            game["matchmaking"]!["MATCHMAKING_01"]!["time_out"] = 3;
        });
        Server = new TestServer(Document, this);
    }

    public GameDataDocument Document { get; }

    public TestServer Server { get; }

    /// <summary>Seconds that the clock moves in a step while a game waits for an answer.</summary>
    public float SlowStep { get; set; } = 0.002f;

    public double Seconds => TimeSpan.FromTicks(GetTimestamp()).TotalSeconds;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Interlocked.Read(ref _ticks);

    public override DateTimeOffset GetUtcNow() => _began.AddTicks(GetTimestamp());

    /// <summary>Starts a game, and returns its player once the lobby is open. `change` can replace parts of the client.</summary>
    public Player Join(string profile, Action<ContainerBuilder>? change = null)
    {
        var client = new TestClient(Server, profile, setup => setup with
        {
            Screens = new GameScreens(),
            Install = builder =>
            {
                builder.RegisterInstance<TimeProvider>(this).ExternallyOwned();
                change?.Invoke(builder);
            },
        }).Boot();
        client.Until(() => LobbyScene.MenusOf(client.Game.Tree)?.MainMenu is { HasFocus: true });
        _players.Add(new Player(client));
        return _players[^1];
    }

    public void Kill(Player player)
    {
        _players.Remove(player);
        player.Client.Dispose();
    }

    public void Step()
    {
        Thread.Sleep(2);
        var step = _players.All(player => player.CanHurry) ? FastStep : SlowStep;
        Interlocked.Add(ref _ticks, TimeSpan.FromSeconds(step).Ticks);
        foreach (var player in _players) player.Step(step);
    }

    public void Until(Func<bool> condition)
    {
        for (var waited = Stopwatch.StartNew(); !condition(); Step())
        {
            if (waited.Elapsed.TotalSeconds < 120) continue;

            var states = _players.Select(player =>
                $"{player.State}/{player.PartyState} on {player.Screen}, relay {player.Relay.Failure}: {player.Client.Trouble}\n"
                + string.Join('\n', player.Client.Log.Problems));
            Assert.Fail($"Somebody hangs.\n{string.Join('\n', states)}");
        }
    }

    public void Dispose()
    {
        foreach (var player in Enumerable.Reverse(_players)) player.Client.Dispose();
        Server.Dispose();
    }

    public sealed class Player(TestClient client)
    {
        readonly FighterPilot _pilot = new();

        public TestClient Client => client;
        public MultiplayerMachine Machine { get; } = client.Resolve<MultiplayerMachine>();
        public RelayClientWrapper Relay { get; } = client.Resolve<RelayClientWrapper>();
        public SimulationRunner Runner { get; } = client.Resolve<SimulationRunner>();
        public RemoteMatchService Matches { get; } = client.Resolve<RemoteMatchService>();
        public PartyService Party { get; } = client.Resolve<PartyService>();
        public PartyInvitationSystem Invitations { get; } = client.Resolve<PartyInvitationSystem>();
        public PartyInvitationUseCases Invite { get; } = client.Resolve<PartyInvitationUseCases>();
        public string Nick => client.User.Nick.Value;
        public string? State => Machine.ActiveStateName;

        /// <summary>State of the party's match, or of its room if there is no match.</summary>
        public string? PartyState => client.Resolve<PartyMultiplayerMachine>().ActiveStateName is not "Idle" and var step
            ? step
            : client.Resolve<PartyRoomMachine>().ActiveStateName;

        public string? Screen => LobbyScene.MenusOf(client.Game.Tree)?.ScreenOnTop;
        internal LeavePopup WayOut => client.Game.Tree.Running<LeavePopup>().Single();
        public int Tick => Runner.IsSimRunning ? Runner.Game.Verified.Number : 0;

        public bool CanHurry => (Party.IsEngaged ? PartyState : State) switch
        {
            "Idle" => Invitations.Invitations is [],
            "Waiting" => Relay.IsInRoom,
            "Playing" => Runner.IsSimRunning && Runner.Game.Predicted.Number - Tick < 30,
            "InRoom" => Party.IsAnyMemberPlaying,
            "Reporting" => !Party.IsEngaged && Machine.IsLastMatchResultReceivedActive,
            _ => false,
        };

        public void Hit(Key key)
        {
            client.Game.Tree.Input.Press(key);
            Step(FastStep);
            client.Game.Tree.Input.Release(key);
            Step(FastStep);
        }

        public void Step(float seconds)
        {
            if (Runner is { IsSimRunning: true, Game: var game })
            {
                game.PollInput = seat => _pilot.Steer(game.Predicted, seat);
                var own = game.LocalPlayers[0];
                if (seconds == FastStep && _pilot.Order(game.Verified, own) is { } order) game.SendCommand(own, order);
            }

            client.Game.Tree.Step(seconds);
        }
    }
}

/// <summary>
/// Keeps other tests from running at the same time. The players of a `Table` compete in real time, and need the processor for themselves.
/// </summary>
[CollectionDefinition(nameof(Table), DisableParallelization = true)]
public sealed class AloneAtTheTable;
