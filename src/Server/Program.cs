using System.Net;
using System.Runtime.InteropServices;
using Gorvash.Server;
using Gorvash.Terminal;

const string description = """
    Runs the game's server until Ctrl+C.
    The environment variable GORVASH_SECRET sets the secret that calls are signed with.
    """;

using var logging = LoggerFactory.Create(builder => builder.AddSimpleConsole(console => console.TimestampFormat = "yyyy-MM-dd HH:mm:ss "));
var options = new ServerOptions { DatabasePath = "server.db", Port = ServerOptions.DefaultPort, Log = logging.CreateLogger("Server") };
if (Environment.GetEnvironmentVariable("GORVASH_SECRET") is { } secret) options = options with { Secret = secret };

var commandLine = new CommandLine("Gorvash.Server", description)
    .Number("--port", "the port for TCP and UDP; 0 takes a free one (8470)", 0, 65535, port => options = options with { Port = port })
    .Text("--address", "IP", "the address to listen on (127.0.0.1: this machine alone)",
        ip => options = options with { Address = IPAddress.Parse(ip) })
    .Text("--database", "FILE", "where the players are kept (server.db)", path => options = options with { DatabasePath = path })
    .Flag("--shell", "also serves the template shell's demos; not for real players", () => options = options with { Shell = true })
    .Flag("--maintenance", "turns every call away", () => options = options with { Maintenance = true });
if (!commandLine.Read(args, out var exitCode)) return exitCode;

var stop = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
try
{
    await using var server = await GameServer.StartAsync(options);
    Console.WriteLine($"Listening on {server.BaseUrl}");
    foreach (var url in server.PublicUrls) Console.WriteLine($"Others join with: ./play --server {url}");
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
    signal.Cancel = true;
    stop.TrySetResult();
}
