using System.Diagnostics;
using Gorvash.Client;

namespace Gorvash.Game;

/// <summary>Boots and signs in without a window, says how it went, and ends.</summary>
static class Headless
{
    public static int Run(Options options)
    {
        var sinceStart = Stopwatch.StartNew();
        using var turn = options.Profile.TryTake() ?? throw new ProfileInUseException(options.Profile);
        using var connection = new Connection(options);
        using var client = new GameClient(connection.Setup);
        var wasKnown = client.Resolve<Installation>().LocalUserId != "";
        var trouble = client.Trouble;

        client.Tree.Strict = false;
        client.Start();
        for (var last = Stopwatch.GetTimestamp(); !client.Kernel.Tasks.BootCompleted && trouble.CurrentValue is null;)
        {
            Thread.Sleep(1);
            var now = Stopwatch.GetTimestamp();
            client.Tree.Step((float)Stopwatch.GetElapsedTime(last, now).TotalSeconds);
            last = now;
        }
        sinceStart.Stop();

        PrintTasks(client);
        if (trouble.CurrentValue is { } failure)
        {
            Console.Error.WriteLine($"{failure.Title}. {failure.Message} (Code {failure.ErrorCode})");
            return 1;
        }

        PrintPlayer(client, $"{(wasKnown ? "Signed in" : "Registered")} {sinceStart.ElapsedMilliseconds} ms after the start");
        return 0;
    }

    static void PrintTasks(GameClient client)
    {
        var list = client.Kernel.Tasks;
        Console.WriteLine($"{"Task",-28}{"at ms",8}{"took ms",9}");
        foreach (var task in list.Tasks)
        {
            var times = task.IsCompleted
                ? $"{(task.StartTime - list.StartTime) * 1000,8:F0}{task.Duration * 1000,9:F0}"
                : "    not completed";
            Console.WriteLine($"{task,-28}{times}");
        }
    }

    static void PrintPlayer(GameClient client, string outcome)
    {
        var user = client.Resolve<UserModel>();
        Console.WriteLine($"""

            {outcome}
            Server:    {client.Resolve<CoreServerSettings>().Address}
            Game data: from the {client.Resolve<GameDataLoader>().Source.ToString().ToLowerInvariant()}
            Player:    {user.Nick.Value}
            Balances:  {string.Join(", ", user.Resources.Select(resource => $"{resource.Key} {resource.Value.Value}"))}
            """);
    }
}
