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
    /// <summary>Three ticks of a match, and about the quickest that a finger can press and let go.</summary>
    static readonly TimeSpan LongStep = TimeSpan.FromMilliseconds(50);

    /// <summary>In company a client gets a step for each packet that it would send, so that the relay sees the traffic of people.</summary>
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

    /// <summary>Without one, it never waits for the clock.</summary>
    public float? Speed { get; init; }

    public LineQuality Quality { get; }
    public Vector2 ScreenSize { get; init; } = new(1280, 720);
    public Photographer? Photographer { get; init; }

    /// <summary>Ends the run at its first error, and takes a picture of each screen as it is then.</summary>
    public Photographer? Witness { get; init; }

    /// <summary>What a player awaits. Everything else that takes time is made of this.</summary>
    public Task NextStep => _nextStep.Task;

    public IReadOnlyList<Machine> Machines => _machines.Keys;

    /// <summary>Pictures and sounds that one game has read are there for all, also after a restart.</summary>
    public SpriteBook? Pictures { get; set; }

    public SoundBook? Sounds { get; set; }

    /// <summary>Players may be killed, cut off and kept waiting at any time.</summary>
    public bool HasMishaps { get; init; }

    public Machine AddMachine()
    {
        var name = $"p{_machines.Count + 1}";
        var machine = new Machine(this, name, new Profile(Path.Combine(_folder.FullName, name)), _dice.Next());
        _machines.Add(machine, new Watchdog(machine));
        if (!Staging.IsShell) _matches.Add(new MatchWatch(machine));
        return machine;
    }

    /// <summary>As all who play that match must have them, so far as anybody has got. A party's matches share a room, and debug matches a seed.</summary>
    public List<ulong> ChecksumsOf((string Room, int Seed) match) =>
        _checksums.TryGetValue(match, out var known) ? known : _checksums[match] = [];

    public Watchdog WatchdogOf(Machine machine) => _machines[machine];

    /// <summary>From under its player's hands.</summary>
    public void Restart(Machine machine)
    {
        machine.Kill();
        machine.Start();
        WatchdogOf(machine).OnGameStarted();
    }

    /// <summary>Steps until the script has ended. If it fails, that is a finding.</summary>
    public void Run(Func<Task> script)
    {
        // Whatever has waited for the clock goes on at once, and not on a thread of the caller's choice.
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

    /// <summary>Lobbies and chats talk to the relay too, so it counts only while somebody is in a match.</summary>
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

    /// <summary>Sleeps are coarse, so what one has overslept is made up for by the next steps.</summary>
    void KeepPace(TimeSpan step)
    {
        if (Speed is not { } speed) return;

        var share = (long)(step.TotalSeconds / speed * Stopwatch.Frequency);
        var mostOwed = Stopwatch.Frequency / 50;
        _steppedAt = Math.Max(_steppedAt + share, Stopwatch.GetTimestamp() - mostOwed);
        while (Stopwatch.GetTimestamp() < _steppedAt) Thread.Sleep(1);
    }
}
