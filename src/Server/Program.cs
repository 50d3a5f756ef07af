using System.Net;
using System.Runtime.InteropServices;
using Gorvash.Server;

const string usage = """
    Runs the game's server until Ctrl+C.

      --port N           the port to listen on; 0 takes a free one (8470)
      --address IP       the address to listen on (127.0.0.1, which only this machine can reach)
      --database FILE    where the players are kept (server.db in the current folder)
      --maintenance      turns every call away

    The environment variable GORVASH_SECRET sets the secret that calls are signed with.
    """;

var options = new ServerOptions { DatabasePath = "server.db", Port = 8470, Log = Console.WriteLine };
if (Environment.GetEnvironmentVariable("GORVASH_SECRET") is { } secret) options = options with { Secret = secret };

for (var rest = args; rest.Length > 0; rest = rest[(rest[0] == "--maintenance" ? 1 : 2)..])
{
    switch (rest)
    {
        case ["--port", var text, ..] when ushort.TryParse(text, out var port): options = options with { Port = port }; break;
        case ["--address", var text, ..] when IPAddress.TryParse(text, out var ip): options = options with { Address = ip }; break;
        case ["--database", var path, ..]: options = options with { DatabasePath = path }; break;
        case ["--maintenance", ..]: options = options with { Maintenance = true }; break;
        case ["--help", ..]:
            Console.WriteLine(usage);
            return 0;
        default:
            Console.Error.WriteLine($"Cannot make sense of \"{string.Join(' ', rest.Take(2))}\".\n\n{usage}");
            return 2;
    }
}

var stop = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
try
{
    await using var server = await GameServer.StartAsync(options);
    Console.WriteLine($"Listening on {server.BaseUrl}");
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
