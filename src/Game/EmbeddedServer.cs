using Gorvash.Engine;
using Gorvash.Server;

namespace Gorvash.Game;

/// The server inside the game, on a free loopback port. It begins to start at once, beside everything else that has to.
sealed class EmbeddedServer : IDisposable
{
    readonly ServerOptions options;
    Task<GameServer> running;

    public EmbeddedServer(string databasePath, string secret)
    {
        options = new ServerOptions { DatabasePath = databasePath, Secret = secret, Log = Log.Warn };
        running = Launch();
    }

    /// A start that has failed is tried again.
    public async Task<string> Address()
    {
        if (running.IsFaulted) running = Launch();
        return (await running).BaseUrl;
    }

    public void Dispose()
    {
        Task.WaitAny(running);
        if (running.IsCompletedSuccessfully) running.Result.DisposeAsync().AsTask().Wait();
    }

    Task<GameServer> Launch() => Task.Run(() => GameServer.StartAsync(options));
}
