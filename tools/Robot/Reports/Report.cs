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

    /// <summary>The same for two runs that went the same way.</summary>
    public required string Fingerprint { get; init; }

    /// <summary>In the order in which they were first seen.</summary>
    public required IReadOnlyList<string> Screens { get; init; }

    /// <summary>What a journey has to tell, such as what came on which day of a career.</summary>
    public required IReadOnlyList<string> Diary { get; init; }

    /// <summary>What was done to the players and their server, in order.</summary>
    public required IReadOnlyList<string> Mishaps { get; init; }

    /// <summary>Logged errors, exceptions, error popups, and steps of a journey that could not be taken.</summary>
    public required IReadOnlyList<Finding> Errors { get; init; }

    /// <summary>Nothing could be pressed for ten seconds outside a match, or a match didn't end.</summary>
    public required IReadOnlyList<Finding> Stuck { get; init; }

    public required IReadOnlyList<Finding> BalancesDiffer { get; init; }

    /// <summary>They don't spoil `Ok`.</summary>
    public required IReadOnlyList<Finding> Warnings { get; init; }

    public required int Actions { get; init; }

    /// <summary>Matches that a player has seen to their ranking, counted for each player.</summary>
    public required int Finished { get; init; }

    /// <summary>Of those, and of matches that went on without the player, so many were paid.</summary>
    public required int Paid { get; init; }

    /// <summary>What became of finished matches whose server ended before it knew.</summary>
    public required IReadOnlyList<string> Lost { get; init; }

    /// <summary>What the clients have reported of so many matches, and how often the referee had seen something else.</summary>
    public required int ReportsCompared { get; init; }
    public required int ReportsDiffering { get; init; }
    public required int MatchesRefereed { get; init; }

    /// <summary>Matches that broke off for a player because the checksums differed or a rule threw.</summary>
    public required int Diverged { get; init; }

    /// <summary>From Play until the match runs, as a mean.</summary>
    public required double SecondsToFight { get; init; }

    /// <summary>A player's mean in a second of a match, headers included.</summary>
    public required double KbitUp { get; init; }
    public required double KbitDown { get; init; }

    /// <summary>Of all players together.</summary>
    public required double HoursPlayed { get; init; }
    public required double HoursInMatches { get; init; }

    /// <summary>In matches with other people.</summary>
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
