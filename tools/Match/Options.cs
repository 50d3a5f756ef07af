using Gorvash.Terminal;

namespace Gorvash.Match;

/// <summary>Ways in which a pilot plays. Those after `Fighter` play like it, with one difference each.</summary>
public enum PilotKind { Random, Idle, Blind, Fighter, Fleeing, Farming, Hunting, Hasty, Thrifty, Guessing, Planning }

public sealed record Options
{
    public int Seed { get; set; } = 1;
    public int? Players { get; set; }
    public int Bots { get; set; }
    public int Elo { get; set; }
    public int Level { get; set; } = 1;
    public bool Tree { get; set; }
    public bool AllLeagues { get; set; }
    public PilotKind Pilots { get; set; } = PilotKind.Fighter;
    public PilotKind? Rivals { get; set; }
    public int? RivalLevel { get; set; }
    public string[] Heroes { get; set; } = [];
    public string[] Gifts { get; set; } = [];
    public int? Ticks { get; set; }
    public int? Crowd { get; set; }
    public int Rollback { get; set; }
    public bool Heavy { get; set; }
    public int? Seeds { get; set; }
    public bool Balance { get; set; }
    public int Jobs { get; set; } = Environment.ProcessorCount;
    public string? Save { get; set; }
    public string? Load { get; set; }
    public string? Dump { get; set; }
    public string? Replay { get; set; }
    public bool Waves { get; set; }
    public bool Verbose { get; set; }
    public bool Json { get; set; }

    /// <summary>The number of slots that pilots play.</summary>
    public int Seats => Players ?? Input.MAX_COUNT - Bots;

    public int Slots => Seats + Bots;

    public CommandLine CommandLine() => new CommandLine("Match", "Runs a match without a window.")
        .Number("--seed", "the same number always gives the same match (1)", int.MinValue, int.MaxValue, seed => Seed = seed)
        .Number("--players", "how many heroes pilots play (all that aren't bots)", 0, Input.MAX_COUNT, count => Players = count)
        .Number("--bots", "how many heroes bots play (0)", 0, Input.MAX_COUNT, count => Bots = count)
        .Number("--elo", "the trophies that decide the league, and with it bots, waves and arena (0)", 0, 30_000, elo => Elo = elo)
        .Flag("--all-leagues", "lets the seed pick the league, instead of --elo", () => AllLeagues = true)
        .Number("--level", "the level of the pilots' heroes, on which the bots' levels depend (1)", 1, 100, level => Level = level)
        .Flag("--tree", "gives the pilots' heroes all skills of their tree that their level allows", () => Tree = true)
        .Choice<PilotKind>("--pilots", "random is noise in a crowd of test entities; blind never looks (fighter)", kind => Pilots = kind)
        .Choice<PilotKind>("--rivals", "the pilots in all seats but the first (the same)", kind => Rivals = kind)
        .Number("--rival-level", "the level of all heroes but the first (the same as --level)", 1, 100, level => RivalLevel = level)
        .Text("--heroes", "A,B", "the first heroes, such as HERO_DIZ; the seed picks the others", ids => Heroes = ids.Split(','))
        .Text("--gifts", "A,B", "relics that the first hero starts with, such as RELIC_003",
            ids => Gifts = ids.Split(','))
        .Number("--ticks", "stops at this tick (3600 for random, else the end of the match)", 1, int.MaxValue, ticks => Ticks = ticks)
        .Number("--crowd", "how many test entities come and go (400 for random, else none)", 0, 10_000, crowd => Crowd = crowd)
        .Number("--rollback", "first predicts this many ticks with wrong input", 0, Session.MaxPrediction - 1, n => Rollback = n)
        .Flag("--heavy", "saves the frame after every tick, and continues with the loaded copy", () => Heavy = true)
        .Number("--seeds", "plays this many matches, and reports how the heroes did", 1, 1_000_000, count => Seeds = count)
        .Flag("--balance", "plays 400 matches (or --seeds) with each way of playing, and prints the results beside the game's goals",
            () => Balance = true)
        .Number("--jobs", "the number of cores to use for several matches (all)", 1, 512, count => Jobs = count)
        .Text("--save", "FILE", "saves the last frame to a file", path => Save = path)
        .Text("--load", "FILE", "continues from a saved frame of the same match", path => Load = path)
        .Text("--dump", "FILE", "saves the last frame as text", path => Dump = path)
        .Text("--replay", "FILE", "plays an online match again from the file that the game saved when it failed", path => Replay = path)
        .Flag("--waves", "prints the waves of each league as CSV, without playing a match", () => Waves = true)
        .Flag("--verbose", "logs everything, not only problems", () => Verbose = true)
        .Flag("--json", "prints the report as JSON", () => Json = true);
}
