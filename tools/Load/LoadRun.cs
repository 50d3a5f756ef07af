using System.Collections.Concurrent;
using System.Diagnostics;
using Gorvash.Economy;

namespace Gorvash.Load;

/// <summary>Many players who each send one call a second. Four in five calls change something that the server has to store.</summary>
public sealed class LoadRun
{
    /// <summary>The longest possible run. After that, a new player has no gems left for the calls that spend them.</summary>
    public const int MostSeconds = 120;

    readonly ConcurrentBag<double> _milliseconds = [];
    int _failures;

    public int Calls => _milliseconds.Count;

    /// <summary>Calls that were refused, or got no answer.</summary>
    public int Failures => _failures;

    /// <summary>
    /// Returns the milliseconds within which the given share of the calls was answered. They are counted from when a call was due, not from
    /// when it was sent. Otherwise a slow answer would hide how long the calls after it had to wait.
    /// </summary>
    public double Percentile(double share) => _milliseconds.Order().ElementAt(Math.Max(0, (int)Math.Ceiling(share * Calls) - 1));

    public static async Task<LoadRun> Measure(string baseUrl, int clientCount, int seconds)
    {
        var clients = Enumerable.Range(0, clientCount).Select(_ => new WireClient(baseUrl)).ToArray();
        foreach (var client in clients)
            if (await client.SignIn() is var reply && client.Session == "")
                throw new InvalidOperationException($"Cannot register: {reply}");

        var (run, clock) = (new LoadRun(), Stopwatch.StartNew());
        await Task.WhenAll(clients.Select((client, number) => run.Play(client, number, seconds, clock)));
        foreach (var client in clients) client.Dispose();
        return run;
    }

    async Task Play(WireClient client, int number, int seconds, Stopwatch clock)
    {
        var phase = new Random(number).NextDouble();
        for (var second = 0; second < seconds; second++)
        {
            var due = TimeSpan.FromSeconds(second + phase);
            while (due - clock.Elapsed is { Ticks: > 0 } wait) await Task.Delay((int)Math.Ceiling(wait.TotalMilliseconds));

            if (!await Works(client, number + second, second)) Interlocked.Increment(ref _failures);
            _milliseconds.Add((clock.Elapsed - due).TotalMilliseconds);
        }
    }

    static async Task<bool> Works(WireClient client, int turn, int second)
    {
        (string Path, object? Parameters) call = (turn % 10) switch
        {
            0 when second < 30 => ("Buy/InGame", new { inGame = "MONEY_POUCH" }),
            1 or 5 or 8 => ("User/ConvertResource", new { resource = "money", amount = 10 }),
            2 or 6 => ("User/UpdateNick", new { nick = $"Runner{turn}" }),
            3 => ("Friends/Refresh", null),
            7 => ("InBox/Refresh", null),
            _ => ("Progress/Set", new { chapter = "LOAD", current_level = second }),
        };
        try
        {
            return (int?)(await client.Call(call.Path, call.Parameters))["result"] == ErrorCodes.ResultOK;
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }
}
