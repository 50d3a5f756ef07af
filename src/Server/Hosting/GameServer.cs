using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Gorvash.Server;

/// The backend and file host, running. It is the bare web server without a host around it, which starts
/// faster and leaves signals, console and settings files to the program that embeds it.
public sealed class GameServer : IAsyncDisposable
{
    const int LargestRequest = 64 * 1024;

    readonly KestrelServer _web;
    readonly Database _database;

    GameServer(KestrelServer web, Database database, IPEndPoint endPoint)
    {
        (_web, _database) = (web, database);
        BaseUrl = $"http://{endPoint}/";
    }

    /// Calls go to this address, "index.php/" and their path.
    public string BaseUrl { get; }

    /// The game-data document is at this address and its name.
    public string FilesUrl => BaseUrl + "files/";

    internal Dispatcher Dispatcher { get; private init; } = null!;

    /// Returns at once; the work is done on other threads.
    /// <exception cref="ServerStartException"/>
    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        var loading = Task.Run(() => GameContent.Load(options.Document));
        var database = await Task.Run(() => Database.Open(options.DatabasePath, options.Log))
            .ConfigureAwait(ConfigureAwaitOptions.ForceYielding);

        ListenOptions? listener = null;
        var settings = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LargestRequest } };
        settings.Listen(options.Address, options.Port, bound => listener = bound);
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        var web = new KestrelServer(Options.Create(settings), sockets, NullLoggerFactory.Instance);
        try
        {
            var content = await loading.ConfigureAwait(false);
            var dispatcher = new Dispatcher(options, database, content);
            await web.StartAsync(new HttpFront(dispatcher, content), default).ConfigureAwait(false);
            return new GameServer(web, database, listener!.IPEndPoint!) { Dispatcher = dispatcher };
        }
        catch (Exception error) when (error is IOException or SocketException or GameDataException)
        {
            web.Dispose();
            database.Dispose();
            throw new ServerStartException($"The server cannot start on {options.Address}, port {options.Port}: {error.Message}", error);
        }
    }

    /// Gives calls that are under way a moment to end.
    public async ValueTask DisposeAsync()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
        await _web.StopAsync(patience.Token).ConfigureAwait(false);
        _web.Dispose();
        _database.Dispose();
    }
}
