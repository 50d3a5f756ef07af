/*
 * Builds the server's options, starts it and keeps it running until a signal arrives. Defaults
 * come first, then the secret from the environment, then the arguments, and last the caller's
 * adapt, which therefore has the final word. The exit code is 0 after a signal, 1 when the server
 * cannot start, and the command line's own when that ends the run early.
 */
using System.Net;
using System.Runtime.InteropServices;
using Gorvash.Terminal;

namespace Gorvash.Server;

/// <summary>Runs the server as a program of its own. Other programs can call `Run` to add features to the server.</summary>
public static class Program
{
    public static async Task<int> Run(string name, string purpose, string[] args, Func<ServerOptions, ServerOptions> adapt)
    {
        using var logging =
            LoggerFactory.Create(builder => builder.AddSimpleConsole(console => console.TimestampFormat = "yyyy-MM-dd HH:mm:ss "));
        var log = logging.CreateLogger("Server");
        var options = new ServerOptions { DatabasePath = "server.db", Port = ServerOptions.DefaultPort, Log = log };
        if (Environment.GetEnvironmentVariable("GORVASH_SECRET") is { } secret) options = options with { Secret = secret };

        var description = $"{purpose}\nThe environment variable GORVASH_SECRET sets the secret that calls are signed with.";
        // Each lambda replaces the captured options, so they are complete only after Read.
        var commandLine = new CommandLine(name, description)
            .Number("--port", "the port for TCP and UDP; 0 picks a free one (8470)", 0, 65535,
                port => options = options with { Port = port })
            .Text("--address", "IP", "the address to listen on (127.0.0.1: this machine alone)",
                ip => options = options with { Address = IPAddress.Parse(ip) })
            .Text("--database", "FILE", "the file with the accounts (server.db)", path => options = options with { DatabasePath = path })
            .Flag("--maintenance", "refuses all calls because of maintenance", () => options = options with { Maintenance = true });
        if (!commandLine.Read(args, out var exitCode)) return exitCode;

        // The signal handlers complete this. It exists before the server starts, so a signal
        // during startup is kept and the await returns at once.
        var stop = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Stop);
        try
        {
            await using var server = await GameServer.StartAsync(adapt(options));
            Log.Print(Console.Out, $"Listening on {server.BaseUrl}");
            foreach (var url in server.PublicUrls) Log.Print(Console.Out, $"Others join with: ./play --server {url}");
            await stop.Task;
            return 0;
        }
        catch (ServerStartException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }

        void Stop(PosixSignalContext signal)
        {
            // Without this, the default handling would end the process before the server is
            // disposed.
            signal.Cancel = true;
            // A second signal may come, and SetResult would throw then.
            stop.TrySetResult();
        }
    }

    static Task<int> Main(string[] args) => Run("Gorvash.Server", "Runs the game's server until Ctrl+C.", args, options => options);
}
