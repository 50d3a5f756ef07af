/*
 * Holds the settings of one run and builds the command line that fills them in. `CommandLine` ties
 * each option to a lambda that writes to this object, so an option that isn't given keeps its
 * initial value. `Outing.Run` reads the result and combines some settings with what the journey
 * asks for.
 */
using Gorvash.Terminal;

namespace Gorvash.Robot;

sealed record Options
{
    const string Description = """
        A player for developers: the real client against the real server, with a new profile and no window.
        Without --journey, --monkey or --matches it only starts the game and looks at the lobby.
        """;

    public Journey? Journey { get; set; }
    public int Monkey { get; set; }
    /// <summary>
    /// Works without `Monkey` too: `Outing` then still starts the players as newcomers.
    /// </summary>
    public bool Newcomers { get; set; }
    public int Matches { get; set; }
    /// <summary>
    /// `Outing` takes the larger of this and the journey's number, so 1 with the talk journey gives
    /// 3.
    /// </summary>
    public int Clients { get; set; } = 1;
    public int Seed { get; set; } = 1;
    public float? Speed { get; set; }
    /// <summary>
    /// `Outing` raises this to at least 100 for monkeys. The cable then delays each direction by
    /// half, 50 ms, plus up to 20 ms of jitter.
    /// </summary>
    public int LagMs { get; set; }
    public float LossPercent { get; set; }
    public bool Faults { get; set; }
    public string? Shots { get; set; }
    public string? Replay { get; set; }
    public (int Width, int Height) Size { get; set; } = (1280, 720);
    public bool Verbose { get; set; }
    public bool Json { get; set; }

    /// <summary>For tests: is called with each line that `Verbose` prints.</summary>
    public Action<string>? Tell { get; init; }

    /// <summary>
    /// In expressions this method hides the type of the same name, which is why `SizeOf` is reached
    /// through `Terminal.CommandLine`.
    /// </summary>
    public CommandLine CommandLine() => new CommandLine("Robot", Description)
        .Text("--journey", "NAME", $"plays a written sequence of steps: {Journey.Names}", name => Journey = Journey.Named(name))
        .Number("--monkey", "the number of random actions of each client, after the journey", 1, 10_000_000, actions => Monkey = actions)
        .Flag("--newcomers", "lets --monkey start with new players, and mostly do what tutorials ask", () => Newcomers = true)
        .Number("--matches", "the number of matches that each client plays, after the journey", 1, 10_000, matches => Matches = matches)
        .Number("--clients", "the number of clients (1, or as many as the journey needs)", 1, 16, clients => Clients = clients)
        .Number("--seed", "the same number always gives the same run (1)", int.MinValue, int.MaxValue, seed => Seed = seed)
        .Number("--speed", "how many times faster than real time the run is (as fast as possible)", .1f, 10_000, n => Speed = n)
        .Number("--lag", "the delay to the server and back, in milliseconds", 0, 5000, lag => LagMs = lag)
        .Number("--loss", "the percentage of packets to and from the relay that are lost", 0f, 100f, loss => LossPercent = loss)
        .Flag("--faults", "the monkeys' games, lines and server are killed, frozen, cut and filled up as the seed will have it",
            () => Faults = true)
        .Text("--shots", "DIR", "saves a picture of each screen that it visits; needs a display, or xvfb-run", folder => Shots = folder)
        .Text("--replay", "DIR", "stops at the first error, and saves the log and a picture of each screen; needs a display too",
            folder => Replay = folder)
        .Text("--size", "WxH", "the window's size (1280x720)", size => Size = Terminal.CommandLine.SizeOf(size))
        .Flag("--verbose", "prints every action and every line of the log", () => Verbose = true)
        .Flag("--json", "prints the report as JSON", () => Json = true);
}
