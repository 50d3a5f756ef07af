using System.Globalization;
using Gorvash.Client.Backend;
using Gorvash.Client.Game;
using Gorvash.Client.MatchView;
using Gorvash.Engine;

namespace Gorvash.Game;

sealed class UsageException(string message) : Exception(message);

/// What the command line asks for.
sealed class Options
{
    static readonly Option[] All =
    [
        new("--hero", "NAME", "the hero to play; else each of them in turn", (o, value) => o.Hero = HeroOf(value)),
        new("--seed", "N", "the same number gives the same arena and pilots",
            (o, value) => o.Seed = Number(value, int.MinValue, int.MaxValue)),
        new("--lag", "MS", "plays as if the others were so many milliseconds away", (o, value) => o.LagMs = Number(value, 0, 1000)),
        new("--profile", "NAME", "plays as another player of this machine", (o, value) => o.Profile = Profile.Named(value)),
        new("--server", "URL", "uses this server, not the game's own", (o, value) => o.Server = CoreServerSettings.CheckAddress(value)),
        new("--remember", null, "keeps --server and GORVASH_SECRET in the profile's settings", (o, _) => o.Remember = true),
        new("--headless", null, "boots and signs in without a window, reports and ends", (o, _) => o.Headless = true),
        new("--verbose", null, "logs what goes well, too", (o, _) => o.Verbose = true),
        new("--size", "WxH", "the window's size (1280x720)", (o, value) => o.Size = SizeOf(value)),
        new("--detail", "LEVEL", "best, high, medium or low; else it drops by itself on a slow machine",
            (o, value) => o.Detail = DetailOf(value)),
        new("--scene", "NAME", "opens one scene with sample data in place of the game", (o, value) => o.Scene = value),
        new("--shot", "FILE", "writes one picture as a PNG and ends", (o, value) => o.Shot = value),
        new("--after", "SECONDS", "lets this time pass before --shot or --frames", (o, value) => o.After = Number(value, 0f, 3600f)),
        new("--frames", "N", "plays so many pictures and reports what they cost", (o, value) => o.Frames = Number(value, 1, 1_000_000)),
        new("--json", null, "reports as JSON", (o, _) => o.Json = true),
        new("--help", null, "shows this", (o, _) => o.Help = true),
    ];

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
    public string? Scene { get; private set; }
    public string? Shot { get; private set; }
    public float? After { get; private set; }
    public int? Frames { get; private set; }
    public bool Json { get; private set; }
    public bool Help { get; private set; }

    /// Somebody sits at the window; else the program takes its picture or its measures and ends.
    public bool Interactive => Shot is null && Frames is null;

    public static string Usage => string.Join('\n', All.Select(option => $"  {$"{option.Name} {option.Value}",-20}{option.Meaning}"));

    public static Options Parse(IEnumerable<string> arguments)
    {
        var options = new Options();
        var words = new Queue<string>(arguments);
        while (words.TryDequeue(out var word))
        {
            var option = Array.Find(All, known => known.Name == word) ?? throw new UsageException($"There is no option '{word}'.");
            if (option.Value is not null && words.Count == 0) throw new UsageException($"{word} needs a value: {word} {option.Value}.");
            try
            {
                option.Apply(options, option.Value is null ? "" : words.Dequeue());
            }
            catch (FormatException error)
            {
                throw new UsageException($"{word}: {error.Message}");
            }
        }
        return options;
    }

    static T Number<T>(string text, T least, T most) where T : System.Numerics.INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value) && value >= least && value <= most
            ? value
            : throw new FormatException($"'{text}' is not a number from {least} to {most}.");

    static (int, int) SizeOf(string text) => text.Split('x') is [var width, var height]
        ? (Number(width, 320, 7680), Number(height, 240, 4320))
        : throw new FormatException($"'{text}' is not a size like 1280x720.");

    static string HeroOf(string name)
    {
        static string Short(string id) => id.ToLowerInvariant().Replace("hero_", "");

        var heroes = QuickMatch.Content.HeroIds;
        return heroes.FirstOrDefault(id => Short(id) == Short(name))
            ?? throw new FormatException($"'{name}' is none of {string.Join(", ", heroes.Select(Short))}.");
    }

    static Detail DetailOf(string text) => text switch
    {
        "best" => Engine.Detail.Best,
        "high" => Engine.Detail.High,
        "medium" => Engine.Detail.Medium,
        "low" => Engine.Detail.Low,
        _ => throw new FormatException($"'{text}' is not best, high, medium or low."),
    };

    sealed record Option(string Name, string? Value, string Meaning, Action<Options, string> Apply);
}
