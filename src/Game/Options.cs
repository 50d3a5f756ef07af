using Gorvash.Client.Backend;
using Gorvash.Client.Game;
using Gorvash.Engine;
using Gorvash.Terminal;
using Gorvash.MatchView;

namespace Gorvash.Game;

/// What the command line asks for.
sealed class Options
{
    public string? Hero { get; private set; }
    public int? Seed { get; private set; }
    public int LagMs { get; private set; }
    public Profile Profile { get; private set; } = Profile.Named(Profile.DefaultName);
    public string? Server { get; private set; }
    public bool Remember { get; private set; }
    public bool Headless { get; private set; }
    public bool Verbose { get; private set; }
    public (int Width, int Height) Size { get; private set; } = (1280, 720);
    public Detail? Detail { get; private set; }
    public ISample? Scene { get; private set; }
    public bool ListScenes { get; private set; }
    public string? Shot { get; private set; }
    public int Strip { get; private set; } = 1;
    public float? After { get; private set; }
    public int? Frames { get; private set; }
    public bool Json { get; private set; }

    /// False for --shot and --frames, which do their job and end.
    public bool Interactive => Shot is null && Frames is null;

    public CommandLine CommandLine => new CommandLine("./play", "A hero arena for the desktop.")
        .Text("--hero", "NAME", "the hero to play; else each of them in turn", name => Hero = HeroOf(name))
        .Number("--seed", "the same number gives the same arena and pilots", int.MinValue, int.MaxValue, seed => Seed = seed)
        .Number("--lag", "plays as if the others were so many milliseconds away", 0, 1000, lag => LagMs = lag)
        .Text("--profile", "NAME", "plays as another player of this machine", name => Profile = Profile.Named(name))
        .Text("--server", "URL", "uses this server, not the game's own", url => Server = CoreServerSettings.CheckAddress(url))
        .Flag("--remember", "keeps --server and GORVASH_SECRET in the profile's settings", () => Remember = true)
        .Flag("--headless", "boots and signs in without a window, reports and ends", () => Headless = true)
        .Flag("--verbose", "logs what goes well, too", () => Verbose = true)
        .Text("--size", "WxH", "the window's size (1280x720)", size => Size = CommandLine.SizeOf(size))
        .Choice<Detail>("--detail", "how fine the world is drawn; else it drops by itself on a slow machine", detail => Detail = detail)
        .Text("--scene", "NAME", "opens one scene with sample data in place of the game", name => Scene = Samples.Named(name))
        .Flag("--scenes", "lists the names that --scene takes", () => ListScenes = true)
        .Text("--shot", "FILE", "writes one picture as a PNG and ends", path => Shot = path)
        .Number("--strip", "makes --shot so many numbered pictures, 0.15 seconds apart", 1, 99, count => Strip = count)
        .Number("--after", "lets so many seconds pass before --shot or --frames", 0f, 3600f, seconds => After = seconds)
        .Number("--frames", "plays so many pictures and reports what they cost", 1, 1_000_000, frames => Frames = frames)
        .Flag("--json", "reports as JSON", () => Json = true);

    static string HeroOf(string name)
    {
        static string Short(string id) => id.ToLowerInvariant().Replace("hero_", "");

        var heroes = QuickMatch.Content.HeroIds;
        return heroes.FirstOrDefault(id => Short(id) == Short(name))
            ?? throw new FormatException($"'{name}' is none of {string.Join(", ", heroes.Select(Short))}.");
    }
}
