using Gorvash.GameData;
using Gorvash.Server;
using Microsoft.Extensions.Logging.Abstractions;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Backend;

/// <summary>A real server with a database file of its own. Clients reach it through a link that can cause faults.</summary>
sealed class TestServer : IDisposable
{
    readonly TimeProvider _clock;
    readonly Func<ServerOptions, ServerOptions> _adapt;
    GameServer? _server;

    public TestServer(GameDataDocument? document = null, TimeProvider? clock = null, Func<ServerOptions, ServerOptions>? adapt = null)
    {
        _adapt = adapt ?? (options => options);
        _clock = clock ?? TimeProvider.System;
        Link = new FaultyLink(() => _server?.BaseUrl);
        Start(document);
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("gorvash-").FullName;

    public FaultyLink Link { get; }

    public GameServer Running => _server!;

    /// <summary>Returns game data with a hero that the first hit defeats, so that matches are short.</summary>
    public static GameDataDocument WithBrittleHero(Action<JObject>? change = null)
    {
        var game = GameDataDocument.Assemble().GameData;
        game["stats"]!["HERO_DIZ"]!["max_health"] = new JArray(1);
        change?.Invoke(game);
        return new GameDataDocument(game);
    }

    /// <summary>Starts the server again, on the same database file.</summary>
    public void Start(GameDataDocument? document = null, bool maintenance = false)
    {
        Stop();
        var options = new ServerOptions
        {
            DatabasePath = Path.Combine(Folder, "server.db"),
            Document = document,
            Clock = _clock,
            Maintenance = maintenance,
            Log = NullLogger.Instance,
        };
        _server = Task.Run(() => GameServer.StartAsync(_adapt(options))).Result;
    }

    public void Stop()
    {
        if (_server is { } running) Task.Run(() => running.DisposeAsync().AsTask()).Wait();
        _server = null;
    }

    public void Dispose()
    {
        Link.Dispose();
        Stop();
        Directory.Delete(Folder, recursive: true);
    }
}
