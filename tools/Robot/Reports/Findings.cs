namespace Gorvash.Robot;

enum Fault { Error, Stuck, BalancesDiffer, Warning }

/// <summary>
/// Collects what the robot does and finds. Calls `tell` with every action and every line of the log, each with the time before it.
/// </summary>
sealed class Findings(TimeProvider clock, Action<string>? tell = null) : IDisposable
{
    const int ActionsRemembered = 8;

    /// <summary>Needed because a game's background threads can log something too.</summary>
    readonly Lock _lock = new();
    readonly Fingerprint _fingerprint = new();
    readonly long _start = clock.GetTimestamp();
    readonly OrderedDictionary<(Fault, string), Finding> _found = [];
    readonly Queue<string> _lastActions = [];
    readonly List<string> _screens = [];
    int _actions;

    /// <summary>Whether logged errors count as errors only if they contain an exception. The others then count as warnings.</summary>
    public bool OnlyExceptionsAreErrors { get; init; }

    /// <summary>Whether logged warnings count as errors too, unless something explains them.</summary>
    public bool MustExplainWarnings { get; init; }

    public int Finished { get; set; }

    /// <summary>Matches for which the server has paid a player.</summary>
    public int Paid { get; set; }

    /// <summary>Finished matches for which a player got nothing, because the server ended at that moment.</summary>
    public List<string> Lost { get; } = [];

    /// <summary>The number of clients' match reports that were compared with what the referee had seen.</summary>
    public int ReportsCompared { get; set; }
    public int ReportsDiffering { get; set; }
    public HashSet<string> MatchesRefereed { get; } = [];
    public int Diverged { get; set; }
    public List<double> SecondsToFight { get; } = [];

    public List<string> Diary { get; } = [];

    public List<string> Mishaps { get; } = [];

    /// <summary>Game time of all players together, while their games ran.</summary>
    public double SecondsPlayed { get; set; }
    public double SecondsInMatches { get; set; }
    public double SecondsInCompany { get; set; }

    /// <summary>Game time of all players together in online matches.</summary>
    public double SecondsOnline { get; set; }
    public long BytesUp { get; set; }
    public long BytesDown { get; set; }

    /// <summary>Whether anything was found that makes `Report.Ok` false.</summary>
    public bool HasFault { get; private set; }

    public LogLevel LogLevel => tell is null ? LogLevel.Warn : LogLevel.Info;

    double Now => Math.Round(clock.GetElapsedTime(_start).TotalSeconds, 1);

    public void NoteAction(string action)
    {
        Tell(action);
        Remember(action);
        _actions++;
        _lastActions.Enqueue(action);
        if (_lastActions.Count > ActionsRemembered) _lastActions.Dequeue();
    }

    public void NoteScreen(string player, string name)
    {
        Remember($"{player} sees {name}");
        if (!_screens.Contains(name)) _screens.Add(name);
    }

    /// <summary>
    /// Notes a line of the log. `isExplained` is true if the line is only a consequence of what the robot has done to the game.
    /// </summary>
    public void NoteLine(LogLevel level, string line, bool isExplained = false)
    {
        if (level == LogLevel.Info) Tell($"  {line}");
        else if (isExplained) Note(Fault.Warning, line.Split('\n')[0]);
        else if (OnlyExceptionsAreErrors && !line.Contains("Exception")) Note(Fault.Warning, line);
        else Note(level == LogLevel.Error || MustExplainWarnings ? Fault.Error : Fault.Warning, line);
    }

    public void Note(Fault fault, string what)
    {
        Tell($"{fault}: {what}");
        HasFault |= fault != Fault.Warning;
        lock (_lock)
        {
            if (_found.TryGetValue((fault, what), out var known)) known.Times++;
            else _found.Add((fault, what), new Finding(what, Now, [.. _lastActions]));
        }
    }

    /// <summary>Adds something to the fingerprint, without reporting it.</summary>
    public void Remember(string what) => _fingerprint.Add($"{Now} {what}");

    public void Dispose() => _fingerprint.Dispose();

    public Report Report(TimeSpan took) => new()
    {
        Fingerprint = _fingerprint.ToString(),
        Screens = _screens,
        Diary = Diary,
        Mishaps = Mishaps,
        Errors = Of(Fault.Error),
        Stuck = Of(Fault.Stuck),
        BalancesDiffer = Of(Fault.BalancesDiffer),
        Warnings = Of(Fault.Warning),
        Actions = _actions,
        Finished = Finished,
        Paid = Paid,
        ReportsCompared = ReportsCompared,
        ReportsDiffering = ReportsDiffering,
        MatchesRefereed = MatchesRefereed.Count,
        Lost = Lost,
        Diverged = Diverged,
        SecondsToFight = Math.Round(SecondsToFight.DefaultIfEmpty().Average(), 1),
        KbitUp = KbitOf(BytesUp),
        KbitDown = KbitOf(BytesDown),
        HoursPlayed = HoursOf(SecondsPlayed),
        HoursInMatches = HoursOf(SecondsInMatches),
        HoursInCompany = HoursOf(SecondsInCompany),
        GameSeconds = Now,
        RealSeconds = Math.Round(took.TotalSeconds, 1),
    };

    static double HoursOf(double seconds) => Math.Round(seconds / 3600, 2);

    double KbitOf(long bytes) => SecondsOnline > 0 ? Math.Round(bytes * 8 / SecondsOnline / 1000, 1) : 0;

    List<Finding> Of(Fault fault) => [.. _found.Where(entry => entry.Key.Item1 == fault).Select(entry => entry.Value)];

    void Tell(string line)
    {
        lock (_lock) tell?.Invoke($"{Now,8:F1}  {line}");
    }
}
