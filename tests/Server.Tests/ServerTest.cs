using System.Collections.Concurrent;
using Gorvash.GameData;
using Gorvash.Load;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

/// <summary>A server of the test's own, with a small game data and a clock that the test moves.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    const string SmallGame = """
        {
          "resources": {
            "money": { "id": "money", "initial": 500, "interpolate_conversion": true,
                       "premium_conversion_range": [100, 1000], "premium_conversion_value": [5, 45] },
            "gems": { "id": "gems", "initial": 100, "premium": true },
            "points": { "id": "points" },
            "gorvash_points": { "id": "gorvash_points" },
            "time": { "id": "time", "premium_conversion_range": [0], "premium_conversion_value": [1] }
          },
          "inGames": {
            "POUCH": { "id": "POUCH", "resource": "gems", "amount": 20, "result_resource": "money", "amount_result": 500 },
            "ALL_IN": { "id": "ALL_IN", "resource": "gems", "amount": 100, "result_resource": "money", "amount_result": 1 },
            "FLOOD": { "id": "FLOOD", "resource": "gems", "amount": 1, "result_resource": "money", "amount_result": 2147483647 },
            "BROKEN": { "id": "BROKEN", "resource": "gems", "amount": 1, "result_resource": "money", "amount_result": -1 }
          },
          "gorvashCharacters": {
            "FIRST": { "id": "FIRST", "default_skin": "PLAIN", "resource_amount": 10 },
            "DEAR": { "id": "DEAR", "resource_amount": 10 }
          },
          "skins": { "PLAIN": { "id": "PLAIN", "unlocked_by_default": true }, "GOLD": { "id": "GOLD" } },
          "skillNodes": { "NODE": { "id": "NODE" } },
          "tokenEntities": { "TOKEN": { "id": "TOKEN", "level_up_tokens": [5] } },
          "relics": { "RELIC": { "id": "RELIC" } },
          "eloRewards": { "ELO": { "id": "ELO" } },
          "codexRewards": { "CODEX": { "id": "CODEX", "statistic": "MOTHS_MET" } },
          "friendshipRewards": { "PALS": { "id": "PALS" } },
          "seasonPass": { "ONE": { "id": "ONE", "start_date": 0, "end_date": 2000000000, "rewards": ["STEP"] } }
        }
        """;

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-server-");
    readonly List<WireClient> _clients = [];

    protected GameServer Server { get; private set; } = null!;
    protected ConcurrentQueue<string> Log { get; } = [];
    protected MovableClock Clock { get; } = new();
    protected JObject Game { get; } = JObject.Parse(SmallGame);

    protected ServerOptions Options => new()
    {
        DatabasePath = Path.Combine(_folder.FullName, "players", "server.db"),
        Document = new GameDataDocument(Game),
        Clock = Clock,
        Log = new LineLogger((_, line) => Log.Enqueue(line)),
    };

    public async Task InitializeAsync() => Server = await GameServer.StartAsync(Options);

    public async Task DisposeAsync()
    {
        foreach (var client in _clients) client.Dispose();
        await Server.DisposeAsync();
        _folder.Delete(recursive: true);
    }

    protected async Task Restart(ServerOptions? options = null)
    {
        await Server.DisposeAsync();
        Server = await GameServer.StartAsync(options ?? Options);
        foreach (var client in _clients) client.BaseUrl = Server.BaseUrl;
    }

    protected async Task<WireClient> NewPlayer()
    {
        var client = new WireClient(Server.BaseUrl);
        _clients.Add(client);
        (await client.SignIn()).Ok();
        return client;
    }

    protected sealed class MovableClock : TimeProvider
    {
        TimeSpan _passed;

        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

        /// <summary>For stopwatches too, which don't notice when `Now` is set.</summary>
        public void Pass(TimeSpan time)
        {
            Now += time;
            _passed += time;
        }

        public override DateTimeOffset GetUtcNow() => Now;

        public override long GetTimestamp() => base.GetTimestamp() + (long)(_passed.TotalSeconds * TimestampFrequency);
    }
}
