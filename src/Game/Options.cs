using System.Net;
using Gorvash.Client;
using Gorvash.Debug;
using Gorvash.Engine;
using Gorvash.MatchView;
using Gorvash.Server;
using Gorvash.Terminal;

namespace Gorvash.Game;

/// <summary>What the command line asks for.</summary>
sealed class Options
{
    Profile? _profile;

    public string? Hero { get; private set; }
    public int? Seed { get; private set; }
    public int? Elo { get; private set; }
    public int LagMs { get; private set; }
    public string? Server { get; private set; }
    public IPEndPoint? Host { get; private set; }
    public bool Remember { get; private set; }
    public bool Headless { get; private set; }
    public bool Dev { get; private set; }
    public bool Verbose { get; private set; }
    public (int Width, int Height) Size { get; private set; } = (1280, 720);
    public Detail? Detail { get; private set; }
    public ISample? Scene { get; private set; }
    public string? Demo { get; private set; }
    public bool ListScenes { get; private set; }
    public string? Shot { get; private set; }
    public int Strip { get; private set; } = 1;
    public float Every { get; private set; } = 0.15f;
    public float? After { get; private set; }
    public int? Frames { get; private set; }
    public bool Json { get; private set; }

    /// <summary>False for --shot and --frames, which do their job and end.</summary>
    public bool Interactive => Shot is null && Frames is null;

    /// <summary>
    /// Whether an option is given that only a quick match knows. An online match gets its hero from the lobby and its seed from the server.
    /// </summary>
    public bool WantsQuickMatch => Hero is not null || Seed is not null || Elo > 0 || LagMs > 0;

    /// <summary>
    /// The player's profile. By default, each --server has its own:
    /// accounts belong to one server, and no server should see the key to an account on another.
    /// </summary>
    public Profile Profile => _profile ?? (Server is null || Remember ? Profile.Named(Profile.DefaultName) : Profile.ForServer(Server));

    public CommandLine CommandLine => new CommandLine("./play", "A hero arena for the desktop.")
        .Text("--profile", "NAME", "plays as another player, who has their own progress", name => _profile = Profile.Named(name))
        .Text("--host", "IP[:PORT]", $"lets others join at this address (port {ServerOptions.DefaultPort})", host => Host = HostOf(host))
        .Text("--server", "URL", "joins this server, with a profile named after it", url => Server = CoreServerSettings.CheckAddress(url))
        .Flag("--remember", "keeps --server and GORVASH_SECRET in the profile's settings", () => Remember = true)
        .Text("--size", "WxH", "the window's size (1280x720)", size => Size = CommandLine.SizeOf(size))
        .Choice<Detail>("--detail", "how fine the world is drawn; else it drops by itself on a slow machine", detail => Detail = detail)
        .Flag("--verbose", "logs everything, not only problems", () => Verbose = true)

        // For developers.
        .Flag("--dev", "adds the debug tools (F1), which use their own profile and server", () => Dev = true)
        .Flag("--headless", "starts and signs in without a window, prints a report and ends", () => Headless = true)
        .Text("--hero", "NAME", "starts a quick match with this hero, on this machine alone", name => Hero = HeroOf(name))
        .Number("--seed", "starts a quick match; the same number gives the same match", int.MinValue, int.MaxValue, seed => Seed = seed)
        .Number("--elo", "starts a quick match in the league for this many trophies", 0, 999_999, elo => Elo = elo)
        .Number("--lag", "starts a quick match with a simulated delay, in milliseconds", 0, 1000, lag => LagMs = lag)
        .Text("--scene", "NAME", "opens a single scene with sample data instead of the game", ChooseScene)
        .Flag("--scenes", "lists all scenes for --scene", () => ListScenes = true)
        .Text("--shot", "FILE", "saves a picture of the window as a PNG file and ends", path => Shot = path)
        .Number("--strip", "the number of pictures that --shot saves", 1, 99, count => Strip = count)
        .Number("--every", "seconds between two pictures of --strip (0.15)", 0.05f, 600f, seconds => Every = seconds)
        .Number("--after", "seconds to wait before --shot or --frames", 0f, 3600f, seconds => After = seconds)
        .Number("--frames", "draws this many pictures and reports how long they took", 1, 1_000_000, frames => Frames = frames)
        .Flag("--json", "prints the report as JSON", () => Json = true);

    /// <summary>Throws if --dev is missing, or doesn't go with the other options.</summary>
    /// <exception cref="InvalidDataException">A debug tool needs --dev, or --dev is combined with an option that excludes it.</exception>
    public void CheckDev()
    {
        if (!Dev && (Demo == DebugTools.DebugMatch || (Scene is not null && Samples.IsForDevelopers(Scene))))
            throw new InvalidDataException($"The scene {Demo ?? Scene!.Name} is a debug tool: add --dev.");
        if (Dev && (Server is not null || Host is not null || Remember))
            throw new InvalidDataException("--dev has a server of its own: leave out --server, --host and --remember.");
        if (Dev && (Headless || WantsQuickMatch))
            throw new InvalidDataException($"--dev needs the whole game in its window. For a match, take --scene {DebugTools.DebugMatch}.");
    }

    void ChooseScene(string name)
    {
        if (Demos.Names.Contains(name) || name == DebugTools.DebugMatch) Demo = name;
        else Scene = Samples.Named(name);
    }

    static IPEndPoint HostOf(string text) => IPEndPoint.TryParse(text, out var host)
        ? new IPEndPoint(host.Address, host.Port == 0 ? ServerOptions.DefaultPort : host.Port)
        : throw new FormatException($"'{text}' is no address like 0.0.0.0 or 192.168.1.5:{ServerOptions.DefaultPort}.");

    static string HeroOf(string name)
    {
        static string Short(string id) => id.ToLowerInvariant().Replace("hero_", "");

        var heroes = QuickMatch.Content.HeroIds;
        return heroes.FirstOrDefault(id => Short(id) == Short(name))
            ?? throw new FormatException($"'{name}' is none of {string.Join(", ", heroes.Select(Short))}.");
    }
}
