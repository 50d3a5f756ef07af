using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Gorvash.Server;

/// <summary>
/// The running server: backend, file host and relay. It uses the bare web server without ASP.NET Core's host around it. That starts faster,
/// and leaves signals, the console and settings files to the program that embeds the server.
/// </summary>
public sealed class GameServer : IAsyncDisposable
{
    const int LargestRequest = 64 * 1024;

    const string OpenToOthers =
        "#Server# Listening on {Address}. Nothing is enciphered: use a home network or a VPN, or put HTTPS in front.";

    static readonly TimeSpan BetweenVerdicts = TimeSpan.FromMilliseconds(50);

    readonly ServerCore _core;
    readonly KestrelServer _web;
    readonly RelayHost _relay;
    readonly Flusher _flusher;
    readonly ILogger _log;
    readonly Thread _referee;
    readonly ManualResetEventSlim _isStopping = new();

    GameServer(ServerCore core, KestrelServer web, RelayHost relay, Flusher flusher, IPEndPoint endPoint, ILogger log)
    {
        _core = core;
        _web = web;
        _relay = relay;
        _flusher = flusher;
        _log = log;
        _referee = new Thread(Judge) { Name = "Referee", IsBackground = true, Priority = ThreadPriority.BelowNormal };
        _referee.Start();
        AnnouncedRelayPort = relay.Port;
        BaseUrl = $"http://{(IsAny(endPoint.Address) ? new IPEndPoint(IPAddress.Loopback, endPoint.Port) : endPoint)}/";
        PublicUrls = [.. AddressesBehind(endPoint.Address).Select(address => $"http://{new IPEndPoint(address, endPoint.Port)}/")];
    }

    /// <summary>The server's URL, as seen from this machine. Calls go to it, followed by "index.php/" and the command's path.</summary>
    public string BaseUrl { get; }

    /// <summary>The URLs by which other machines reach the server. Empty if it listens on loopback alone.</summary>
    public IReadOnlyList<string> PublicUrls { get; }

    public int PeopleOnline => _relay.People;

    public int RelayPort => _relay.Port;

    /// <summary>The port that clients are told to use for the relay. It is the relay's own, unless a proxy stands in front of it.</summary>
    public int AnnouncedRelayPort
    {
        get => _core.Desk.Port;
        set => _core.Desk.Port = value;
    }

    /// <summary>The URL of the file host. The game-data document is at this URL, followed by the document's name.</summary>
    public string FilesUrl => BaseUrl + "files/";

    internal Dispatcher Dispatcher => _core.Dispatcher;

    /// <summary>Returns at once; the work is done on other threads.</summary>
    /// <exception cref="ServerStartException"/>
    public static async Task<GameServer> StartAsync(ServerOptions options)
    {
        var loading = Task.Run(() => GameContent.Load(options.Document, options.Bundles));
        var database = await Task.Run(() => Database.Open(options.DatabasePath, log: options.Log))
            .ConfigureAwait(ConfigureAwaitOptions.ForceYielding);

        ListenOptions? listener = null;
        var settings = new KestrelServerOptions { AddServerHeader = false, Limits = { MaxRequestBodySize = LargestRequest } };
        settings.Listen(options.Address, options.Port, bound => listener = bound);
        if (NeedsLoopbackToo(options)) settings.Listen(IPAddress.Loopback, options.Port);
        var sockets = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        var web = new KestrelServer(Options.Create(settings), sockets, NullLoggerFactory.Instance);
        try
        {
            var core = new ServerCore(options, database, await loading.ConfigureAwait(false));
            await web.StartAsync(core.Web, default).ConfigureAwait(false);
            if (!IPAddress.IsLoopback(options.Address)) options.Log.LogWarning(OpenToOthers, options.Address);

            var relay = new RelayHost(RelayAddresses(options), options.Port, core.Relay, options.Clock, options.Log);
            var flusher = new Flusher(database.ConnectionString, options.Clock, options.Log);
            return new GameServer(core, web, relay, flusher, listener!.IPEndPoint!, options.Log);
        }
        catch (Exception error) when (error is IOException or SocketException or GameDataException)
        {
            web.Dispose();
            database.Dispose();
            throw new ServerStartException($"The server cannot start on {options.Address}, port {options.Port}: {error.Message}", error);
        }
    }

    /// <summary>Gives calls that are under way a moment to end.</summary>
    public async ValueTask DisposeAsync()
    {
        _relay.Dispose();
        _isStopping.Set();
        await Task.Run(_referee.Join).ConfigureAwait(false);

        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(2));
        await _web.StopAsync(patience.Token).ConfigureAwait(false);
        _web.Dispose();
        _flusher.Dispose();
        _core.Dispose();
    }

    static IPAddress[] RelayAddresses(ServerOptions options)
    {
        var isV4 = options.Address.AddressFamily == AddressFamily.InterNetwork;
        return isV4 && NeedsLoopbackToo(options) ? [options.Address, IPAddress.Loopback] : [options.Address];
    }

    static bool IsAny(IPAddress address) => address.Equals(IPAddress.Any) || address.Equals(IPAddress.IPv6Any);

    static bool NeedsLoopbackToo(ServerOptions options) =>
        options.Port != 0 && !IsAny(options.Address) && !options.Address.Equals(IPAddress.Loopback);

    static IEnumerable<IPAddress> AddressesBehind(IPAddress listening)
    {
        if (!IsAny(listening)) return IPAddress.IsLoopback(listening) ? [] : [listening];

        return NetworkInterface.GetAllNetworkInterfaces()
            .SelectMany(card => card.GetIPProperties().UnicastAddresses, (_, unicast) => unicast.Address)
            .Where(address => address.AddressFamily == listening.AddressFamily && !IPAddress.IsLoopback(address));
    }

    void Judge()
    {
        for (var isLast = false; !isLast;)
        {
            isLast = _isStopping.Wait(BetweenVerdicts);
            try
            {
                _core.Judge(isLast);
            }
            catch (Exception fault)
            {
                _log.LogError(fault, "#Referee# A round failed");
            }
        }
    }
}
