using System.Diagnostics;
using Gorvash.Load;
using Gorvash.Terminal;

const double allowedMilliseconds = 50;

var description = $"""
    Starts a server of its own on loopback and measures how it answers players who each send a call a second.
    Fails when a call does, or when the 99th percentile is above {allowedMilliseconds} ms.
    """;

var clients = 200;
var seconds = 20;
var commandLine = new CommandLine("Load", description)
    .Number("--clients", "how many players (200)", 1, 2000, number => clients = number)
    .Number("--seconds", "for how long (20)", 1, LoadRun.MostSeconds, number => seconds = number);
if (!commandLine.Read(args, out var exitCode)) return exitCode;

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
