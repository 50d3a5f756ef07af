using System.Diagnostics;

namespace Gorvash.Match;

/// One match from its first tick to its last, with the stopwatch running.
public sealed class MatchRun : IDisposable
{
    /// Until then players join, which allocates, and buffers grow to their size.
    const int WarmUpTicks = 300;

    /// A fight that is not over after ten minutes never will be.
    const int StalledTicks = 600 * Frame.TicksPerSecond;

    readonly Options _options;
    readonly Seat[] _seats;
    readonly LocalSession _session;
    readonly List<string> _faults = [];
    readonly IDisposable _log;
    readonly EntityRef[] _heroes;
    readonly int[] _points;

    public MatchRun(MatchContent content, Options options)
    {
        if (options.Heroes.Except(content.HeroIds).FirstOrDefault() is { } unknown)
            throw new ArgumentException($"There is no hero {unknown}, only {string.Join(", ", content.HeroIds)}.");

        _options = options;
        _log = Log.Capture(OnLog, options.Verbose ? LogLevel.Info : LogLevel.Warn);
        _seats = [.. LocalMatch.Pilots(content, options.Seed, options.Players).Select(Reseat)];
        (_heroes, _points) = (new EntityRef[options.Players], new int[options.Players]);

        var crowd = options.Crowd ?? (options.Pilots == PilotKind.Random ? 400 : 0);
        _session = LocalMatch.Start(content, new CrowdRules(MatchContent.Competitive(options.Seed), crowd), _seats, options.Rollback);
        _session.Guess = last => ~last & ((1u << Input.BitCount) - 1);
        _session.Events.Subscribe<EventGameOver>(over => _points[over.playerInfo.PlayerIndex] = over.playerInfo.Points);
        _session.TickVerified += NoteHeroes;
        if (crowd > 0) Ballast.Send(_session);
        if (options.Load is { } file) Resume(File.ReadAllBytes(file));
    }

    /// The last verified frame.
    public Frame Frame => _session.Verified;

    public MatchReport Play()
    {
        var toTheEnd = _options.Pilots == PilotKind.Fighter;
        var (first, last) = (Frame.Number, _options.Ticks ?? (toTheEnd ? StalledTicks : 3600));
        var (allocated, measured) = (0L, 0);
        var clock = Stopwatch.StartNew();
        while (Frame.Number < last && !(toTheEnd && Frame.Global.IsGameOver))
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            _session.Step();
            if (Frame.Number > first + WarmUpTicks)
            {
                allocated += GC.GetAllocatedBytesForCurrentThread() - before;
                measured++;
            }
            if (_options.Heavy) _session.Restore(Frame.Save());
        }

        var ticksPerSecond = (Frame.Number - first) / clock.Elapsed.TotalSeconds;
        if (toTheEnd && _options.Ticks is null && !Frame.Global.IsGameOver) _faults.Add($"Seed {_options.Seed}: the match never ended.");
        return new MatchReport
        {
            Seed = _options.Seed,
            Ticks = Frame.Number,
            Checksum = Frame.Checksum().ToString("x16"),
            TicksPerSecond = Math.Round(ticksPerSecond),
            RealtimeRatio = Math.Round(ticksPerSecond / Frame.TicksPerSecond, 1),
            StepMs = Math.Round(1000 / Math.Max(ticksPerSecond, 1), 3),
            TicksRerun = _session.TicksRerun,
            FrameBytes = Frame.Size,
            Entities = CountEntities(),
            AllocatedBytesPerTick = (double)allocated / Math.Max(measured, 1),
            SecondsPlayed =
                Frame.TryGetSingleton<MatchTimer>(out var timer) ? Math.Round(timer.Value.timer.TimePassed.Raw / 65536.0, 1) : 0,
            Ranking = Frame.Global.IsGameOver ? [.. Ranking().OrderBy(line => line.Place)] : [],
            Faults = _faults,
        };
    }

    public void Dispose()
    {
        _session.Dispose();
        _log.Dispose();
    }

    Seat Reseat(Seat seat, int slot) => seat with
    {
        HeroId = _options.Heroes.ElementAtOrDefault(slot) ?? seat.HeroId,
        Pilot = _options.Pilots == PilotKind.Random ? new RandomPilot() : seat.Pilot,
    };

    /// What the pilots had sent by the snapshot's tick must not go out again, so the first ticks are played for nothing.
    void Resume(byte[] snapshot)
    {
        using var saved = Frame.Load(_session.Context, snapshot);
        while (Frame.Number < Math.Min(saved.Number, WarmUpTicks)) _session.Step();
        _session.Restore(snapshot);
    }

    void NoteHeroes(Frame frame)
    {
        foreach (var hero in frame.With<PlayerLink>()) _heroes[frame.Get<PlayerLink>(hero).PlayerRef] = hero;
    }

    IEnumerable<Standing> Ranking() => _seats.Select((seat, slot) =>
    {
        var hero = _heroes[slot];
        var place = Frame.TryGetSingleton<PlayerPositions>(out var positions) ? positions.Value.GetPlayerPosition(Frame, hero) : 0;
        return new Standing(slot, seat.HeroId, _points[slot], place, IsDefeated: !Frame.Exists(hero));
    });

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
