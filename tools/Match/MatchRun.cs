using System.Buffers;
using System.Diagnostics;

namespace Gorvash.Match;

/// <summary>Plays one match, and measures it.</summary>
public sealed class MatchRun : IDisposable
{
    /// <summary>
    /// The first ticks, which aren't measured. In them players join, which allocates memory, and buffers grow to their final size.
    /// </summary>
    const int WarmUpTicks = 300;

    /// <summary>The tick at which a match is given up. A fight that isn't over after ten minutes will never end.</summary>
    const int StalledTicks = 600 * Frame.TicksPerSecond;

    const int TooLongStuckSeconds = 5;

    readonly Options _options;
    readonly string[] _heroIds;
    readonly LocalSession _session;
    readonly List<string> _faults = [];
    readonly IDisposable _log;
    readonly Scoreboard _scores;
    readonly StuckWatch _stuck = new();
    readonly ShotCount _shots;
    readonly ArcWatch _arc;
    int _mostFoes;

    public MatchRun(MatchContent content, Options options)
    {
        if (options.Heroes.Except(content.HeroIds).FirstOrDefault() is { } unknown)
            throw new ArgumentException($"There is no hero {unknown}, only {string.Join(", ", content.HeroIds)}.");
        if (options.Gifts.Except(content.Data.relics.Keys).FirstOrDefault() is { } unheardOf)
            throw new ArgumentException($"There is no relic {unheardOf}.");
        if (options.Slots is < 1 or > Input.MAX_COUNT)
            throw new ArgumentException($"Players and bots together must be from 1 to {Input.MAX_COUNT}, not {options.Slots}.");

        _options = options;
        _log = Log.Capture(OnLog, options.Verbose ? LogLevel.Info : LogLevel.Warn);

        var elo = options.AllLeagues ? DrawLeague(content, options.Seed).MinElo : options.Elo;
        Seat[] seats = [.. LocalMatch.Pilots(content, options.Seed, options.Seats).Select((seat, slot) => Reseat(seat, slot, elo))];
        if (options.Tree) seats = [.. seats.Select(seat => seat.Level == 1 ? seat : Teach(content, seat))];
        var drawn = LocalMatch.Bots(content, options.Seed, elo, options.Seats, options.Bots, options.Level);
        BotModel[] bots = [.. drawn.Select(Recast)];
        _heroIds = [.. seats.Select(seat => seat.HeroId), .. bots.Select(bot => bot.Hero.HeroId)];

        var crowd = options.Crowd ?? (options.Pilots == PilotKind.Random ? 400 : 0);
        var rules = new CrowdRules(content.Competitive(options.Seed, elo, bots), crowd)
        {
            Elo = seats.Length == 0 ? elo : null,
            Gifts = options.Gifts,
        };
        _session = LocalMatch.Start(content, rules, seats, options.Rollback, bots);
        _session.Guess = last => ~last & ((1u << Input.BitCount) - 1);
        _scores = new Scoreboard(_session);
        _session.TickVerified += _stuck.Look;
        _arc = new ArcWatch(_session);
        if (crowd > 0 && seats.Length > 0) Ballast.Send(_session);
        _session.TickVerified += frame => _mostFoes = Math.Max(_mostFoes, frame.Count<Enemy>());
        _shots = new ShotCount(_session.Events);
        if (options.Load is { } file) Resume(File.ReadAllBytes(file));
    }

    /// <summary>The last verified frame.</summary>
    public Frame Frame => _session.Verified;

    /// <summary>Plays one match, and writes the files that the options ask for.</summary>
    public static MatchReport Measure(MatchContent content, Options options)
    {
        // The match is played once without being measured. By then its code is compiled, so that the figures show the cost of the match
        // alone.
        var quick = options with { Rollback = Math.Min(options.Rollback, 1), Heavy = false, Verbose = false };
        using (var rehearsal = new MatchRun(content, quick)) rehearsal.Play();

        using var run = new MatchRun(content, options);
        var report = run.Play();
        if (options.Save is { } snapshot) File.WriteAllBytes(snapshot, run.Frame.Save());
        if (options.Dump is { } dump) File.WriteAllText(dump, run.Frame.Dump());
        return report with { CopyRatio = Math.Round(CopyMeasure.Ratio(run.Frame), 2) };
    }

    public MatchReport Play()
    {
        var toTheEnd = _options.Pilots != PilotKind.Random;
        var (first, last) = (Frame.Number, _options.Ticks ?? (toTheEnd ? StalledTicks : 3600));
        var steps = new StepMeasures();
        var snapshot = new ArrayBufferWriter<byte>();
        var clock = Stopwatch.StartNew();
        while (Frame.Number < last && !(toTheEnd && Frame.Global.IsGameOver))
        {
            if (Frame.Number < first + WarmUpTicks) _session.Step();
            else steps.Take(_session);

            if (_options.Heavy) _session.Restore(Frame.Save(snapshot));
        }

        var ticksPerSecond = (Frame.Number - first) / clock.Elapsed.TotalSeconds;
        if (toTheEnd && _options.Ticks is null && !Frame.Global.IsGameOver) _faults.Add($"Seed {_options.Seed}: the match never ended.");
        if (_stuck is { Seconds: > TooLongStuckSeconds, Worst: var (walker, place, tick) })
            _faults.Add($"Seed {_options.Seed}: {walker} was stuck at {place} for {_stuck.Seconds} s, until tick {tick}.");

        return new MatchReport
        {
            Seed = _options.Seed,
            Ticks = Frame.Number,
            Checksum = Frame.Checksum().ToString("x16"),
            TicksPerSecond = Math.Round(ticksPerSecond),
            RealtimeRatio = Math.Round(ticksPerSecond / Frame.TicksPerSecond, 1),
            StepMs = Math.Round(1000 / Math.Max(ticksPerSecond, 1), 3),
            WorstStepMs = Math.Round(steps.WorstMs, 3),
            TicksRerun = _session.TicksRerun,
            FrameBytes = Frame.Size,
            Entities = CountEntities(),
            AllocatedBytesPerTick = steps.AllocatedBytes,
            StuckSeconds = _stuck.Seconds,
            MostFoes = _mostFoes,
            AnnouncedTwice = Math.Round(_shots.AnnouncedTwice, 4),
            SecondsPlayed =
                Frame.TryGetSingleton<MatchTimer>(out var timer) ? Math.Round(timer.Value.timer.TimePassed.Raw / 65536.0, 1) : 0,
            Minutes = _arc.Minutes,
            Ranking = Frame.Global.IsGameOver ? _scores.Ranking(Frame, _heroIds) : [],
            Faults = _faults,
        };
    }

    public void Dispose()
    {
        _session.Dispose();
        _log.Dispose();
    }

    /// <summary>
    /// Picks a league by the seed. Draws a new random number for that: the remainder of the seed already picks the stage, and each league
    /// should get all of its stages.
    /// </summary>
    static EloRangeStaticModel DrawLeague(MatchContent content, int seed)
    {
        var leagues = new EloRangesService(content.Data).GetAllModels();
        return leagues[new RNGSession(unchecked(seed * 7919)).Next(0, leagues.Count)];
    }

    Seat Reseat(Seat seat, int slot, int elo) => seat with
    {
        HeroId = _options.Heroes.ElementAtOrDefault(slot) ?? seat.HeroId,
        Elo = elo,
        Level = slot == 0 ? _options.Level : _options.RivalLevel ?? _options.Level,
        Pilot = (slot == 0 ? _options.Pilots : _options.Rivals ?? _options.Pilots) switch
        {
            PilotKind.Random => new RandomPilot(),
            PilotKind.Idle => new IdlePilot(),
            PilotKind.Blind => new BlindPilot(),
            PilotKind.Fleeing => new FleeingPilot(),
            PilotKind.Farming => new FarmingPilot(),
            PilotKind.Hunting => new HuntingPilot(),
            PilotKind.Hasty => new HastyPilot(),
            PilotKind.Thrifty => new ThriftyPilot(),
            PilotKind.Guessing => new GuessingPilot(),
            PilotKind.Planning => new PlanningPilot(),
            _ => new FighterPilot(),
        },
    };

    static Seat Teach(MatchContent content, Seat seat) =>
        seat with { SkillIds = HeroLoadout.SkillsUpTo(content.Data, seat.HeroId, seat.Level) };

    BotModel Recast(BotModel bot) =>
        _options.Heroes.ElementAtOrDefault(bot.Slot) is { } hero ? bot with { Hero = new HeroLoadout(hero, bot.Hero.Level) } : bot;

    /// <summary>
    /// Continues from a saved frame. Plays the match's first ticks before that, because the pilots send their heroes then, and would send
    /// them again otherwise.
    /// </summary>
    void Resume(byte[] snapshot)
    {
        using var saved = Frame.Load(_session.Context, snapshot);
        while (Frame.Number < Math.Min(saved.Number, WarmUpTicks)) _session.Step();
        _session.Restore(snapshot);
    }

    int CountEntities()
    {
        var count = 0;
        foreach (var _ in Frame.AllEntities) count++;
        return count;
    }

    void OnLog(LogLevel level, string line)
    {
        if (level == LogLevel.Info) Console.Error.WriteLine(line);
        else if (_faults.Count < 20) _faults.Add($"Seed {_options.Seed}, {level}: {line}");
    }
}
