using System.Diagnostics;
using Gorvash.Client;
using Gorvash.Engine.Sound;
using Gorvash.Proxy;

namespace Gorvash.Robot;

/// <summary>
/// A server and some machines on one clock. One thread steps them all, and between two steps lets the players act, so a run
/// doesn't depend on how fast or how busy this computer is.
/// </summary>
sealed class World : IDisposable
{
    /// <summary>
    /// The usual step. It is three ticks of a match, and about the shortest time in which a finger can press and release.
    /// </summary>
    static readonly TimeSpan LongStep = TimeSpan.FromMilliseconds(50);

    /// <summary>
    /// The step while players are in a match together. It lasts as long as a client waits between two packets, so the relay gets as much
    /// traffic as from real players.
    /// </summary>
    static readonly TimeSpan ShortStep = TimeSpan.FromSeconds(1.0 / 30) + TimeSpan.FromTicks(1);

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-robot-");
    readonly OrderedDictionary<Machine, Watchdog> _machines = [];
    readonly List<MatchWatch> _matches = [];
    readonly Random _dice;
    readonly Dictionary<(string Room, int Seed), List<ulong>> _checksums = [];
    readonly Turns _turns = new();
    TaskCompletionSource _nextStep = new();
    long _steppedAt = Stopwatch.GetTimestamp();
    long _bytesUp, _bytesDown;

    public World(GameClock clock, Findings findings, int seed, LineQuality? quality = null, Staging? staging = null)
    {
        Staging = staging ?? new Staging();
        Quality = quality ?? new LineQuality();
        Clock = clock;
        Findings = findings;
        _dice = new Random(seed);
        Backstage = new Backstage(_folder.FullName, clock, new Random(_dice.Next()), findings, Staging)
        {
            HasAnybodyMissedSomething = () => _machines.Values.Any(watchdog => watchdog.Ordeal.HasMissedSomething),
        };
    }

    public GameClock Clock { get; }
    public Findings Findings { get; }
    public Backstage Backstage { get; }
    public Staging Staging { get; }

    /// <summary>How many times faster than real time the world runs. If null, it runs as fast as it can.</summary>
    public float? Speed { get; init; }

    public LineQuality Quality { get; }
    public Vector2 ScreenSize { get; init; } = new(1280, 720);
    public Photographer? Photographer { get; init; }

    /// <summary>If set, the run ends at its first error, and a picture of each player's screen is taken.</summary>
    public Photographer? Witness { get; init; }

    /// <summary>Completes after the next step. Players await it, and everything else that takes time is built on it.</summary>
    public Task NextStep => _nextStep.Task;

    public IReadOnlyList<Machine> Machines => _machines.Keys;

    /// <summary>Pictures that one game has loaded. All games use them, also after a restart. `Sounds` are shared in the same way.</summary>
    public SpriteBook? Pictures { get; set; }

    public SoundBook? Sounds { get; set; }

    /// <summary>Whether players may be killed, cut off and kept waiting at any time. The watchdogs are then more patient.</summary>
    public bool HasMishaps { get; init; }

    public Machine AddMachine()
    {
        var name = $"p{_machines.Count + 1}";
        var machine = new Machine(this, name, new Profile(Path.Combine(_folder.FullName, name)), _dice.Next());
        _machines.Add(machine, new Watchdog(machine));
        if (!Staging.IsShell) _matches.Add(new MatchWatch(machine));
        return machine;
    }

    /// <summary>
    /// Returns the checksums of a match, as far as any of its players has got. They must be the same for all. The key needs both parts,
    /// since a party's matches share a room, and debug matches a seed.
    /// </summary>
    public List<ulong> ChecksumsOf((string Room, int Seed) match) =>
        _checksums.TryGetValue(match, out var known) ? known : _checksums[match] = [];

    public Watchdog WatchdogOf(Machine machine) => _machines[machine];

    /// <summary>Kills a game and starts it again, whatever its player is doing.</summary>
    public void Restart(Machine machine)
    {
        machine.Kill();
        machine.Start();
        WatchdogOf(machine).OnGameStarted();
    }

    /// <summary>Steps until the script has ended. If it fails, that is a finding.</summary>
    public void Run(Func<Task> script)
    {
        // Without a context, code that has awaited the clock continues at once. Otherwise the caller's context could move it to another
        // thread.
        var outer = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        try
        {
            Task playing = null!;
            _turns.Take(() => playing = script());
            while (!playing.IsCompleted && !(Findings.HasFault && Witness is not null)) Step();
            if (!playing.IsCompleted) return;

            playing.GetAwaiter().GetResult();
        }
        catch (Exception failure)
        {
            Findings.Note(Fault.Error, failure is JourneyException ? failure.Message : failure.ToString());
        }
        finally
        {
            if (Findings.HasFault) Witness?.ShootAll(_machines.Keys);
            SynchronizationContext.SetSynchronizationContext(outer);
        }
    }

    public void Dispose()
    {
        foreach (var machine in _machines.Keys) machine.Dispose();
        Backstage.Dispose();
        _folder.Delete(recursive: true);
    }

    void Step()
    {
        var step = _matches.Exists(match => match.IsInCompany) ? ShortStep : LongStep;
        KeepPace(step);
        Clock.Advance(step);

        var isPosing = false;
        foreach (var (machine, watchdog) in _machines)
        {
            machine.Step((float)step.TotalSeconds);
            watchdog.Watch();
            isPosing |= Photographer?.Watch(machine) ?? false;
        }

        foreach (var match in _matches) match.Watch(step);
        MeasureTraffic(step);
        if (isPosing) return;

        var stepped = _nextStep;
        _nextStep = new TaskCompletionSource();
        _turns.Take(stepped.SetResult);
    }

    /// <summary>
    /// Counts the traffic with the relay while any player is in an online match. At other times only lobbies and chats use the relay.
    /// </summary>
    void MeasureTraffic(TimeSpan step)
    {
        var up = _machines.Keys.Sum(static machine => machine.Cable.BytesUp);
        var down = _machines.Keys.Sum(static machine => machine.Cable.BytesDown);
        var playing = _matches.Count(static match => match.IsOnline);
        if (playing > 0)
        {
            Findings.SecondsOnline += step.TotalSeconds * playing;
            Findings.BytesUp += up - _bytesUp;
            Findings.BytesDown += down - _bytesDown;
        }

        _bytesUp = up;
        _bytesDown = down;
    }

    /// <summary>Waits until the step is due at the wanted `Speed`. If a sleep takes too long, the next steps make up for it.</summary>
    void KeepPace(TimeSpan step)
    {
        if (Speed is not { } speed) return;

        var share = (long)(step.TotalSeconds / speed * Stopwatch.Frequency);
        var mostOwed = Stopwatch.Frequency / 50;
        _steppedAt = Math.Max(_steppedAt + share, Stopwatch.GetTimestamp() - mostOwed);
        while (Stopwatch.GetTimestamp() < _steppedAt) Thread.Sleep(1);
    }
}
