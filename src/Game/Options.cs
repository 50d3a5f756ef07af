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
        .Text("--hero", "NAME", "a quick match on this machine, with this hero", name => Hero = HeroOf(name))
        .Number("--seed", "a quick match; the same number gives the same one", int.MinValue, int.MaxValue, seed => Seed = seed)
        .Number("--elo", "a quick match with the bots and arenas of this rating's league", 0, 999_999, elo => Elo = elo)
        .Number("--lag", "a quick match, as if the others were so many milliseconds away", 0, 1000, lag => LagMs = lag)
        .Text("--profile", "NAME", "plays as another player of this machine", name => _profile = Profile.Named(name))
        .Text("--host", "IP[:PORT]", $"lets others join at this address (port {ServerOptions.DefaultPort})", host => Host = HostOf(host))
        .Text("--server", "URL", "joins this server, with a profile named after it", url => Server = CoreServerSettings.CheckAddress(url))
        .Flag("--remember", "keeps --server and GORVASH_SECRET in the profile's settings", () => Remember = true)
        .Flag("--headless", "boots and signs in without a window, reports and ends", () => Headless = true)
        .Flag("--dev", "adds the debug tools (F1), with a profile and a server of their own", () => Dev = true)
        .Flag("--verbose", "logs what goes well, too", () => Verbose = true)
        .Text("--size", "WxH", "the window's size (1280x720)", size => Size = CommandLine.SizeOf(size))
        .Choice<Detail>("--detail", "how fine the world is drawn; else it drops by itself on a slow machine", detail => Detail = detail)
        .Text("--scene", "NAME", "opens one scene with sample data in place of the game", ChooseScene)
        .Flag("--scenes", "lists the names that --scene takes", () => ListScenes = true)
        .Text("--shot", "FILE", "writes one picture as a PNG and ends", path => Shot = path)
        .Number("--strip", "makes --shot so many numbered pictures", 1, 99, count => Strip = count)
        .Number("--every", "the seconds from one picture of --strip to the next (0.15)", 0.05f, 600f, seconds => Every = seconds)
        .Number("--after", "lets so many seconds pass before --shot or --frames", 0f, 3600f, seconds => After = seconds)
        .Number("--frames", "plays so many pictures and reports what they cost", 1, 1_000_000, frames => Frames = frames)
        .Flag("--json", "reports as JSON", () => Json = true);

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
