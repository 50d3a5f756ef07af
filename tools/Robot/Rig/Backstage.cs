using Gorvash.Proxy;
using Gorvash.Server;
using Gorvash.Shell;
using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Robot;

/// The real server, and the back door by which the robot prepares accounts and checks them. Playing never goes through that.
sealed class Backstage : IDisposable
{
    readonly GameServer _server;

    public Backstage(string folder, GameClock clock, Findings findings, LineQuality quality, Staging staging)
    {
        var options = new ServerOptions
        {
            DatabasePath = Path.Combine(folder, "server.db"),
            Clock = clock,
            Document = staging.Document(),
            Log = new LineLogger((level, line) => findings.NoteLine(Translated(level), line)),
        };
        _server = Task.Run(() => GameServer.StartAsync(staging.IsShell ? ShellDemo.Adapt(options) : options)).GetAwaiter().GetResult();
        Proxy = new UdpProxy(_server.RelayPort, quality, clock);
        _server.AnnouncedRelayPort = Proxy.Port;
    }

    /// All that goes to the relay and back passes here.
    public UdpProxy Proxy { get; }

    public string Address => _server.BaseUrl;

    public Dictionary<string, int> BalancesOf(string playerId) => Visit(playerId, (_, player) => player.Account.Resources);

    /// The work is saved as a command's is. A client that runs learns of it with its next sign-in.
    public T Visit<T>(string playerId, Func<Call, Server.Player, T> work) =>
        _server.Dispatcher.Visit(playerId, work).GetAwaiter().GetResult();

    public void Dispose()
    {
        Task.Run(() => _server.DisposeAsync().AsTask()).Wait();
        Proxy.Dispose();
    }

    static LogLevel Translated(Level level) => level switch
    {
        >= Level.Error => LogLevel.Error,
        Level.Warning => LogLevel.Warn,
        _ => LogLevel.Info,
    };
}
