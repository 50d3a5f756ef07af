using System.Diagnostics;
using System.Text.RegularExpressions;
using Gorvash.Client;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Gorvash.GameData.Tests;
using Gorvash.Load;
using Gorvash.Menus;
using Xunit.Abstractions;

namespace Gorvash.Game.Tests.Online;

/// <summary>
/// Kills the server without warning while players report the match that they have just played, and starts it again. Run this if you have
/// changed how matches are paid: `GORVASH_KILLS=50 ./test KilledServer` does it for 50 reports.
/// </summary>
[Collection(nameof(Table))]
public sealed class KilledServerTests(ITestOutputHelper output) : IDisposable
{
    const int PlayersAtOnce = 4;

    /// <summary>Seconds from a player's end in the match to the end of the server.</summary>
    const double Soonest = 1, Latest = 4;

    /// <summary>A match that was never reported must be paid by a sign-in within this time.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(45);

    readonly string _home = Directory.CreateTempSubdirectory("gorvash-kills-").FullName;
    readonly ContentCopy _content = new();
    readonly Random _dice = new(1);
    readonly int[] _points = GameDataDocument.Assemble().GameData.SelectToken("matchConfig.default.gorvash_points")!.ToObject<int[]>()!;

    ServerProcess? _server;

    public void Dispose()
    {
        _server?.Dispose();
        _content.Dispose();
        Directory.Delete(_home, recursive: true);
    }

    /// <summary>Skips a test unless `GORVASH_KILLS` is set. The test runs in real time, and takes half a minute for each kill.</summary>
    sealed class AskedForFactAttribute : FactAttribute
    {
        public static readonly string? Reports = Environment.GetEnvironmentVariable("GORVASH_KILLS");

        public AskedForFactAttribute() => Skip = Reports is null ? "Set GORVASH_KILLS to the number of reports." : null;
    }

    [AskedForFact]
    public async Task Whoever_has_played_a_match_is_paid_once_whenever_the_server_is_killed()
    {
        MakeMatchesShort();
        List<string> faults = [];
        var reports = 0;
        for (var round = 1; reports < int.Parse(AskedForFactAttribute.Reports!); round++)
        {
            _server = await StartServer();
            using var link = new FaultyLink(() => _server?.BaseUrl);
            var players = Enumerable.Range(1, PlayersAtOnce).Select(number => new Player(SignIn(link, number), number)).ToList();
            var moment = await PlayAndKill(link, players);
            foreach (var player in players) player.Client.Dispose();

            foreach (var player in players)
            {
                if (player.Outcome is not { Position: var place }) continue;

                reports++;
                var (paid, due) = (await PaymentOf(link, player), _points[place - 1]);
                var killed = $"round {round}, killed after {moment:F1} s";
                output.WriteLine($"{killed}: player {player.Number} on place {place} was paid {paid} of {due}");
                if (paid != due) faults.Add($"round {round}, player {player.Number}: {paid} of {due} points");
            }

            _server.Dispose();
            _server = null;
        }

        Assert.True(faults is [], $"{faults.Count} of {reports} were not paid once:\n{string.Join('\n', faults)}");
    }

    /// <summary>
    /// Plays a match, and kills the server when players report it. Some reports arrive well before that, some at about the same time, and
    /// some only reach the next server.
    /// </summary>
    async Task<double> PlayAndKill(FaultyLink link, List<Player> players)
    {
        using var isOver = new ManualResetEventSlim();
        foreach (var _ in players)
        {
            var delay = TimeSpan.FromSeconds(_dice.NextDouble() * Latest);
            link.Before("EndMatch", () =>
            {
                isOver.Wait();
                Thread.Sleep(delay);
            });
        }

        foreach (var player in players) player.Machine.StartMultiplayer();
        Until(players, () => players.TrueForAll(player => player.IsOver));
        var end = Stopwatch.StartNew();
        var moment = Soonest + _dice.NextDouble() * (Latest - Soonest);
        isOver.Set();
        Until(players, () => end.Elapsed.TotalSeconds >= moment);

        _server!.Dispose();
        _server = null;
        _server = await StartServer();
        Until(players, () => players.TrueForAll(player => !player.Machine.HasStarted));
        return moment;
    }

    Task<ServerProcess> StartServer() => ServerProcess.Start(Path.Combine(_home, "server.db"), _content.Root);

    TestClient SignIn(FaultyLink link, int player)
    {
        var profile = new Profile(Path.Combine(_home, $"player{player}"));
        var client = new TestClient(profile, link.Url, setup => setup with { Screens = new GameScreens() }).Boot();
        client.Until(() => LobbyScene.MenusOf(client.Game.Tree)?.MainMenu is { HasFocus: true });
        return client;
    }

    /// <summary>
    /// Returns how many season points the player was paid. Signs in again and again, as the player would at the next starts of the game.
    /// </summary>
    static async Task<int> PaymentOf(FaultyLink link, Player player)
    {
        using var wire = new WireClient(link.Url) { Installation = player.Key, PlayerId = player.Id };
        for (var waited = Stopwatch.StartNew(); ; await Task.Delay(TimeSpan.FromSeconds(5)))
        {
            var paid = (int)(await wire.SignIn())["player"]!["resources"]!["gorvash_points"]! - player.Points;
            if (paid != 0 || waited.Elapsed > Patience) return paid;
        }
    }

    /// <summary>Steps the players until the condition is true. Does so in real time, since the server runs in real time too.</summary>
    static void Until(List<Player> players, Func<bool> condition)
    {
        var waited = Stopwatch.StartNew();
        for (var last = waited.Elapsed; !condition();)
        {
            Thread.Sleep(30);
            var now = waited.Elapsed;
            foreach (var player in players) player.Step((float)(now - last).TotalSeconds);
            last = now;

            var states = players.Select(player => player.Machine.ActiveStateName);
            Assert.True(now.TotalMinutes < 4, $"Somebody hangs: {string.Join(", ", states)}");
        }
    }

    /// <summary>Makes a copy of the content in which the first hit defeats the hero.</summary>
    void MakeMatchesShort()
    {
        var hero = Path.Combine(_content.Root, "gamedata", "heroes", "diz.json");
        File.WriteAllText(hero, Regex.Replace(File.ReadAllText(hero), "\"max_health\": \\[[^]]*\\]", "\"max_health\": [1]"));
    }

    sealed class Player(TestClient client, int number)
    {
        readonly FighterPilot _pilot = new();
        readonly SimulationRunner _runner = client.Resolve<SimulationRunner>();

        public TestClient Client => client;
        public int Number => number;
        public string Id { get; } = client.User.Id;
        public string Key { get; } = client.Resolve<Installation>().IDFV;
        public MultiplayerMachine Machine { get; } = client.Resolve<MultiplayerMachine>();
        public int Points { get; } = client.User.Resources["gorvash_points"].Value;

        /// <summary>The outcome of the match, or null if the match was broken off.</summary>
        public MatchOutcome? Outcome { get; private set; }

        public bool IsOver => Outcome is not null || !Machine.HasStarted;

        public void Step(float seconds)
        {
            if (_runner is { IsSimRunning: true, Game: var game })
            {
                game.PollInput = seat => _pilot.Steer(game.Predicted, seat);
                var own = game.LocalPlayers[0];
                if (_pilot.Order(game.Verified, own) is { } order) game.SendCommand(own, order);
            }

            client.Game.Tree.Step(seconds);
            if (Machine.ActiveStateName == "Reporting") Outcome ??= client.Resolve<IMultiplayerMatchService>().Outcome;
        }
    }
}
