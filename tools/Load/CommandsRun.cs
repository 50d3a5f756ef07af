using Gorvash.GameData;
using Gorvash.Server;
using Newtonsoft.Json.Linq;

namespace Gorvash.Load;

/// <summary>How long each command takes to answer over the wire, one call at a time, on a server that holds many players.</summary>
public sealed class CommandsRun
{
    readonly SortedDictionary<string, List<double>> _milliseconds = new(StringComparer.Ordinal);

    public IEnumerable<(string Path, double Median, double Slowest)> Commands =>
        from command in _milliseconds
        let times = command.Value.Order().ToList()
        select (command.Key, times[times.Count / 2], times[^1]);

    /// <summary>Paths of the commands that `CommandTour` doesn't send yet.</summary>
    public IEnumerable<string> Unmeasured =>
        Discovery.All<Command>().Select(command => command.Path).Except(_milliseconds.Keys);

    /// <summary>Lets as many new players as `tours` says send every command. Throws if a command is refused.</summary>
    public static async Task<CommandsRun> Measure(string databasePath, int stored, int tours)
    {
        var options = new ServerOptions { DatabasePath = databasePath, Document = WithOnboarding() };
        await using var server = await GameServer.StartAsync(options);
        using var host = new WireClient(server.BaseUrl);
        await host.SignIn();
        var crowd = await Crowd.Store(server, host.PlayerId, stored);

        var run = new CommandsRun();
        for (var tour = 0; tour < tours; tour++)
        {
            using var client = new WireClient(server.BaseUrl);
            await new CommandTour(server, client, [.. crowd.Shuffle().Take(CommandTour.Acquaintances)], run.Note).Walk();
        }

        return run;
    }

    void Note(string path, TimeSpan took)
    {
        _milliseconds.TryAdd(path, []);
        _milliseconds[path].Add(took.TotalMilliseconds);
    }

    /// <summary>Returns the game data with an onboarding match, which one of the commands needs. The game itself has none.</summary>
    static GameDataDocument WithOnboarding()
    {
        var game = GameDataDocument.Assemble().GameData;
        game["onboardingMatches"] = JObject.Parse("""{ "PRACTICE": { "id": "PRACTICE", "index": 1 } }""");
        return new(game);
    }
}
