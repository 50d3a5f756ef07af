using System.Net;
using Gorvash.Engine;
using Gorvash.Server;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Game;

/// <summary>
/// The server inside the game. It uses free ports that only this machine can reach, unless it hosts for others.
/// It starts in the background as soon as this object is created.
/// </summary>
sealed class EmbeddedServer : IDisposable
{
    readonly ServerOptions _options;
    readonly Func<ServerOptions, ServerOptions> _adapt;
    Task<GameServer> _running;
    bool _hasStopped;

    public EmbeddedServer(
        string databasePath, string secret, IPEndPoint? host = null, Func<ServerOptions, ServerOptions>? adapt = null)
    {
        _options = new ServerOptions
        {
            DatabasePath = databasePath,
            Address = host?.Address ?? IPAddress.Loopback,
            Port = host?.Port ?? 0,
            Secret = secret,
            Log = new LineLogger(Write),
        };
        _adapt = adapt ?? (options => options);
        _running = Launch();
    }

    /// <summary>Number of players online, without the player of this game.</summary>
    public int Guests => _running.IsCompletedSuccessfully ? Math.Max(0, _running.Result.PeopleOnline - 1) : 0;

    /// <summary>Returns the server's address once it runs. If its start has failed, starts it again.</summary>
    public async Task<string> Address()
    {
        if (_running.IsFaulted) _running = Launch();
        return (await _running).BaseUrl;
    }

    public void Dispose()
    {
        if (_hasStopped) return;

        _hasStopped = true;
        Task.WaitAny(_running);
        if (_running.IsCompletedSuccessfully) _running.Result.DisposeAsync().AsTask().Wait();
    }

    static void Write(Level level, string line)
    {
        if (level >= Level.Error) Log.Error(line);
        else if (level == Level.Warning) Log.Warn(line);
        else Log.Info(line);
    }

    Task<GameServer> Launch() => Task.Run(async () =>
    {
        var server = await GameServer.StartAsync(_adapt(_options));
        foreach (var url in server.PublicUrls) Log.Print(Console.Out, $"Others join with: ./play --server {url}");
        return server;
    });
}
