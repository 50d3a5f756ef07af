using System.Diagnostics;
using Gorvash.Load;

const int mostClients = 2000;
const double allowedMilliseconds = 50;

var (clients, seconds) = (200, 20);
if (args.Length > 2
    || (args.Length > 0 && !(int.TryParse(args[0], out clients) && clients is > 0 and <= mostClients))
    || (args.Length > 1 && !(int.TryParse(args[1], out seconds) && seconds is > 0 and <= LoadRun.MostSeconds)))
{
    Console.Error.WriteLine($"""
        Starts a server of its own on loopback and measures how it answers players who each send a call a second.

          dotnet run --project tools/Load -c Release -- [CLIENTS (200, at most {mostClients})] [SECONDS (20, at most {LoadRun.MostSeconds})]

        Fails when a call does, or when the 99th percentile is above {allowedMilliseconds} ms.
        """);
    return 2;
}

var folder = Directory.CreateTempSubdirectory("gorvash-load-");
try
{
    var clock = Stopwatch.StartNew();
    using var server = await ServerProcess.Start(Path.Combine(folder.FullName, "server.db"));
    Console.WriteLine($"server up after {clock.ElapsedMilliseconds} ms");

    var run = await LoadRun.Measure(server.BaseUrl, clients, seconds);
    Console.WriteLine($"{clients} clients for {seconds} s: {run.Calls} calls, {run.Failures} failed");
    Console.WriteLine($"median {run.Percentile(0.5):F1} ms, p99 {run.Percentile(0.99):F1} ms, slowest {run.Percentile(1):F1} ms");
    Console.WriteLine($"the server used {server.ProcessorTime / clock.Elapsed:P0} of one core");
    return run.Failures == 0 && run.Percentile(0.99) <= allowedMilliseconds ? 0 : 1;
}
finally
{
    folder.Delete(recursive: true);
}
