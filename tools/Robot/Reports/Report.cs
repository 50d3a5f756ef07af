namespace Gorvash.Robot;

/// <summary>Something that went wrong: when it first did, in seconds of game time, how often, and what the player had just done.</summary>
sealed record Finding(string What, double At, IReadOnlyList<string> After)
{
    public int Times { get; set; } = 1;

    public override string ToString() =>
        $"at {At} s{(Times > 1 ? $", {Times} times" : "")}: {What}" + (After.Count > 0 ? $"\n    after: {string.Join("; ", After)}" : "");
}

sealed record Report
{
    public bool Ok => Errors.Count + Stuck.Count + BalancesDiffer.Count == 0;

    /// <summary>Equal for two runs that went exactly alike.</summary>
    public required string Fingerprint { get; init; }

    /// <summary>Names of all screens that players saw, in the order in which they first appeared.</summary>
    public required IReadOnlyList<string> Screens { get; init; }

    /// <summary>What a journey has to tell, such as what came on which day of a career.</summary>
    public required IReadOnlyList<string> Diary { get; init; }

    /// <summary>What was done to the players and their server, in order.</summary>
    public required IReadOnlyList<string> Mishaps { get; init; }

    /// <summary>Logged errors, exceptions, error popups, and steps of a journey that could not be taken.</summary>
    public required IReadOnlyList<Finding> Errors { get; init; }

    /// <summary>Times when a player could press nothing for too long outside a match, and matches and searches that didn't end.</summary>
    public required IReadOnlyList<Finding> Stuck { get; init; }

    public required IReadOnlyList<Finding> BalancesDiffer { get; init; }

    /// <summary>Findings that don't make `Ok` false.</summary>
    public required IReadOnlyList<Finding> Warnings { get; init; }

    public required int Actions { get; init; }

    /// <summary>Matches that players have played to the ranking. A match of several players counts once for each.</summary>
    public required int Finished { get; init; }

    /// <summary>How many matches were paid. This includes matches that went on without the player.</summary>
    public required int Paid { get; init; }

    /// <summary>Finished matches that weren't paid, because the server ended before it knew that they were over.</summary>
    public required IReadOnlyList<string> Lost { get; init; }

    /// <summary>
    /// How many clients' match reports were compared with what the referee had seen. `ReportsDiffering` is how many of them were different.
    /// </summary>
    public required int ReportsCompared { get; init; }
    public required int ReportsDiffering { get; init; }
    public required int MatchesRefereed { get; init; }

    /// <summary>Matches that broke off for a player because the checksums differed or a rule threw.</summary>
    public required int Diverged { get; init; }

    /// <summary>Average time from pressing Play until the match runs.</summary>
    public required double SecondsToFight { get; init; }

    /// <summary>What a player sends in an online match on average, in kbit/s, including headers.</summary>
    public required double KbitUp { get; init; }
    public required double KbitDown { get; init; }

    /// <summary>Hours of play of all players together.</summary>
    public required double HoursPlayed { get; init; }
    public required double HoursInMatches { get; init; }

    /// <summary>Hours in matches with other players, not only bots.</summary>
    public required double HoursInCompany { get; init; }

    public required double GameSeconds { get; init; }

    public required double RealSeconds { get; init; }

    public string Text() => string.Join('\n', [
        .. Diary,
        $"{Actions} actions and {Finished} matches ({Paid} paid) in {GameSeconds} s of game time, which took {RealSeconds} s",
        $"{ReportsCompared} reports of {MatchesRefereed} matches, of which the referee has seen {ReportsDiffering} otherwise",
        $"{SecondsToFight} s from Play to the match, {KbitUp} kbit/s up, {KbitDown} down, {Diverged} diverged",
        $"played {HoursPlayed} h, of these {HoursInMatches} h in matches, {HoursInCompany} h in company",
        $"screens: {string.Join(", ", Screens)}",
        .. Section("lost with their server", Lost),
        .. Section("errors", Errors),
        .. Section("stuck", Stuck),
        .. Section("balances differ", BalancesDiffer),
        .. Section("warnings", Warnings),
        $"{(Ok ? "ok" : "NOT OK")}, fingerprint {Fingerprint}",
    ]);

    static string[] Section(string title, IReadOnlyList<object> entries) =>
        entries.Count == 0 ? [] : [$"{title}:", .. entries.Select(entry => $"  {entry}")];
}
