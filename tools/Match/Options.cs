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
        .Number("--seed", "which match (1)", int.MinValue, int.MaxValue, seed => Seed = seed)
        .Number("--players", "the slots that pilots play, 0 to 4 (all that the bots leave)", 0, Input.MAX_COUNT, count => Players = count)
        .Number("--bots", "bots in the slots after them (0)", 0, Input.MAX_COUNT, count => Bots = count)
        .Number("--elo", "the rating whose league gives bots, waves and arena (0)", 0, 30_000, elo => Elo = elo)
        .Flag("--all-leagues", "lets the seed pick the league instead", () => AllLeagues = true)
        .Number("--level", "of the pilots' heroes; the bots' follows by their league's rule (1)", 1, 100, level => Level = level)
        .Flag("--tree", "gives the pilots' heroes above level 1 all the skills that their level opens", () => Tree = true)
        .Choice<PilotKind>("--pilots", "random is noise in a crowd of test entities; blind never looks (fighter)", kind => Pilots = kind)
        .Choice<PilotKind>("--rivals", "the pilots in all seats but the first (the same)", kind => Rivals = kind)
        .Number("--rival-level", "of their heroes (the same)", 1, 100, level => RivalLevel = level)
        .Text("--heroes", "A,B", "the heroes of the first slots, as in HERO_DIZ; the seed picks the others", ids => Heroes = ids.Split(','))
        .Text("--gifts", "A,B", "relics that the first hero starts with, as in RELIC_003: what are they worth?",
            ids => Gifts = ids.Split(','))
        .Number("--ticks", "stops at this tick (3600 for random, else the end of the match)", 1, int.MaxValue, ticks => Ticks = ticks)
        .Number("--crowd", "test entities that come, move and go (400 for random, else none)", 0, 10_000, crowd => Crowd = crowd)
        .Number("--rollback", "runs every tick so far ahead on wrong guesses first", 0, Session.MaxPrediction - 1, n => Rollback = n)
        .Flag("--heavy", "saves the frame after every tick, and goes on from a loaded one", () => Heavy = true)
        .Number("--seeds", "plays so many matches from --seed on, and reports how the heroes did", 1, 1_000_000, count => Seeds = count)
        .Flag("--balance", "prints how every way of playing does, in 400 matches each or --seeds, beside what the game aims at",
            () => Balance = true)
        .Number("--jobs", "the cores that a series may use (all)", 1, 512, count => Jobs = count)
        .Text("--save", "FILE", "writes a snapshot of the last frame", path => Save = path)
        .Text("--load", "FILE", "goes on from a snapshot of the same match", path => Load = path)
        .Text("--dump", "FILE", "writes the last frame as text", path => Dump = path)
        .Text("--replay", "FILE", "plays the online match that went wrong and left this file", path => Replay = path)
        .Flag("--waves", "prints each league's waves as a line of CSV, and plays nothing", () => Waves = true)
        .Flag("--verbose", "shows the match's information log too", () => Verbose = true)
        .Flag("--json", "reports as JSON", () => Json = true);
}
