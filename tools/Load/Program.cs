using System.Diagnostics;
using Gorvash.Load;
using Gorvash.Terminal;

const double allowedMilliseconds = 50, allowedMedian = 10;

var description = $"""
    Starts a server of its own on loopback and measures how it answers players who each send a call a second.
    Fails when a call does, or when the 99th percentile is above {allowedMilliseconds} ms.
    With --rooms it measures the relay instead, and fails when a player is dropped or ticks come as late.
    With --stored it times every command by itself, and fails when a median is above {allowedMedian} ms.
    """;

var clients = 200;
var rooms = 0;
var stored = 0;
var seconds = 20;
var commandLine = new CommandLine("Load", description)
    .Number("--clients", "the number of players (200)", 1, 2000, number => clients = number)
    .Number("--rooms", "the number of matches at the same time, each with four players", 1, 500, number => rooms = number)
    .Number("--stored", "the number of players in the database while each command is timed", 1000, 100_000, number => stored = number)
    .Number("--seconds", "how long the measurement takes, in seconds (20)", 1, LoadRun.MostSeconds, number => seconds = number);
if (!commandLine.Read(args, out var exitCode)) return exitCode;

var folder = Directory.CreateTempSubdirectory("gorvash-load-");
List<string> brokenLimits = [];
try
{
    if (stored > 0) await MeasureCommands();
    else await MeasureServer();
}
finally
{
    folder.Delete(recursive: true);
}

foreach (var limit in brokenLimits) Console.Error.WriteLine($"Failed: {limit}.");
return brokenLimits.Count == 0 ? 0 : 1;

async Task MeasureCommands()
{
    var run = await CommandsRun.Measure(Path.Combine(folder.FullName, "server.db"), stored, tours: 101);
    Console.WriteLine($"{$"with {stored} players stored, in ms",-40} median slowest");
    foreach (var (path, median, slowest) in run.Commands)
    {
        Console.WriteLine($"{path,-40} {median,6:F1} {slowest,7:F1}");
        if (median > allowedMedian) brokenLimits.Add($"the median of {path} is above {allowedMedian} ms");
    }
    foreach (var path in run.Unmeasured) brokenLimits.Add($"{path} was not measured; add it to CommandTour.cs");
}

async Task MeasureServer()
{
    var clock = Stopwatch.StartNew();
    using var server = await ServerProcess.Start(Path.Combine(folder.FullName, "server.db"));
    Console.WriteLine($"server up after {clock.ElapsedMilliseconds} ms");

    if (rooms > 0)
    {
        await MeasureRooms(server);
        return;
    }

    var run = await LoadRun.Measure(server.BaseUrl, clients, seconds);
    var late = run.Percentile(0.99);
    Console.WriteLine($"{clients} clients for {seconds} s: {run.Calls} calls, {run.Failures} failed");
    Console.WriteLine($"median {run.Percentile(0.5):F1} ms, p99 {late:F1} ms, slowest {run.Percentile(1):F1} ms");
    Console.WriteLine($"the server used {server.ProcessorTime / clock.Elapsed:P0} of one core");
    if (run.Failures > 0) brokenLimits.Add($"{run.Failures} calls failed");
    if (late > allowedMilliseconds) brokenLimits.Add($"the 99th percentile is above {allowedMilliseconds} ms");
}

async Task MeasureRooms(ServerProcess server)
{
    var run = await RoomsRun.Measure(server, rooms, seconds);
    Console.WriteLine($"{rooms} rooms for {seconds} s: {run.Dropped} of {4 * rooms} players dropped");
    Console.WriteLine($"ticks came late by {run.MedianMs:F1} ms (median) and {run.P99Ms:F1} ms (p99), this tool's own delay included");
    Console.WriteLine($"{run.KbitUp:F1} kbit/s up and {run.KbitDown:F1} down for each player");
    Console.WriteLine($"the server used {run.CoreShare:P0} of one core, its referee {run.RefereeShare:P0}");
    Console.WriteLine($"the matches took {run.MatchMegabytes} MB");
    Console.WriteLine($"who asked how their match stands waited {run.RefereeMs:F0} ms at most");
    if (run.Dropped > 0) brokenLimits.Add($"{run.Dropped} players were dropped");
    if (run.P99Ms > allowedMilliseconds) brokenLimits.Add($"the 99th percentile of the ticks' delays is above {allowedMilliseconds} ms");
}
