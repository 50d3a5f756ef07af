namespace Gorvash.Match;

public enum PilotKind { Random, Fighter }

public sealed record Options
{
    public const string Help = """
        Runs a match without a window.

          --seed N         which match (default 1)
          --players N      1 to 4 (default 4)
          --pilots KIND    random: noise, in a crowd of test entities; fighter: a real fight, to its end (default)
          --heroes A,B     the heroes of the first slots, as in HERO_DIZ; the seed picks the others
          --ticks N        stop at this tick (default: 3600 for random, the end of the match for fighter)
          --crowd N        test entities that come, move and go (default: 400 for random, none for fighter)
          --rollback N     run every tick N ticks ahead on wrong guesses first
          --heavy          after every tick save the frame, and go on from a loaded one
          --seeds N        play N matches from --seed on, and report how the heroes did
          --save FILE      write a snapshot of the last frame
          --load FILE      go on from a snapshot of the same match
          --dump FILE      write the last frame as text
          --verbose        show the match's information log too
          --json           report as JSON
        """;

    public int Seed { get; init; } = 1;
    public int Players { get; init; } = Input.MAX_COUNT;
    public PilotKind Pilots { get; init; } = PilotKind.Fighter;
    public string[] Heroes { get; init; } = [];
    public int? Ticks { get; init; }
    public int? Crowd { get; init; }
    public int Rollback { get; init; }
    public bool Heavy { get; init; }
    public int? Seeds { get; init; }
    public string? Save { get; init; }
    public string? Load { get; init; }
    public string? Dump { get; init; }
    public bool Verbose { get; init; }
    public bool Json { get; init; }

    /// Throws an `ArgumentException` that says which word is wrong.
    public static Options Parse(IEnumerable<string> arguments)
    {
        var words = new Queue<string>(arguments);
        var options = new Options();
        while (words.TryDequeue(out var word))
        {
            options = word switch
            {
                "--seed" => options with { Seed = Number(int.MinValue, int.MaxValue) },
                "--players" => options with { Players = Number(1, Input.MAX_COUNT) },
                "--pilots" => options with { Pilots = Kind() },
                "--heroes" => options with { Heroes = Value().Split(',') },
                "--ticks" => options with { Ticks = Number(1, int.MaxValue) },
                "--crowd" => options with { Crowd = Number(0, 10_000) },
                "--rollback" => options with { Rollback = Number(0, Session.MaxPrediction - 1) },
                "--heavy" => options with { Heavy = true },
                "--seeds" => options with { Seeds = Number(1, 1_000_000) },
                "--save" => options with { Save = Value() },
                "--load" => options with { Load = Value() },
                "--dump" => options with { Dump = Value() },
                "--verbose" => options with { Verbose = true },
                "--json" => options with { Json = true },
                _ => throw new ArgumentException($"There is no option {word}."),
            };

            string Value() => words.TryDequeue(out var value) ? value : throw new ArgumentException($"{word} needs a value.");

            int Number(int least, int most) => int.TryParse(Value(), out var number) && number >= least && number <= most
                ? number
                : throw new ArgumentException($"{word} takes a whole number from {least} to {most}.");

            PilotKind Kind() => Value() switch
            {
                "random" => PilotKind.Random,
                "fighter" => PilotKind.Fighter,
                _ => throw new ArgumentException($"{word} takes random or fighter."),
            };
        }
        return options;
    }
}
