namespace Gorvash.GameData;

/// <summary>
/// Finds the mistakes in the content that would otherwise go unnoticed or show only in the middle of a match:
/// a misspelt name turns into the first member of its enumeration, and a misspelt key is simply not read.
/// </summary>
public static class DataChecker
{
    const string Shell = "shell";

    public static IReadOnlyList<DataProblem> Check(string? contentFolder = null)
    {
        contentFolder ??= ContentFolder.Root;
        var content = new CheckedContent(contentFolder);

        // With a file or a record missing, everything that refers to it would be reported too.
        if (content.Problems.Count > 0) return content.Problems;

        // The same goes for whatever a prototype would inherit if it named its base correctly.
        AssetChecks.Run(content);
        if (content.Problems.Count > 0) return content.Problems;

        content.CheckOrder();
        KeyChecks.CheckIds(content);
        KeyChecks.Run(content);
        HeroChecks.Run(content);
        GrowthChecks.Run(content);
        CombatChecks.Run(content);
        LeagueChecks.Run(content, contentFolder);
        MatchChecks.Run(content);
        RewardTrackChecks.Run(content);
        SkillChecks.Run(content);
        ShopChecks.Run(content);
        OfferChecks.Run(content);
        CurrencyChecks.Run(content);
        SeasonChecks.Run(content);
        NewsChecks.Run(content);
        EnemyChecks.Run(content);
        MapChecks.Run(content);
        return [.. content.Problems, .. CheckShell(contentFolder, content)];
    }

    /// <summary>Checks the records of the template shell, which are laid over the game's own.</summary>
    static IEnumerable<DataProblem> CheckShell(string contentFolder, CheckedContent game)
    {
        var folder = Path.Combine(contentFolder, Shell);
        if (!Directory.Exists(folder)) return [];

        var content = new CheckedContent(folder, beneath: game);
        if (content.Problems.Count == 0) KeyChecks.Run(content);
        return content.Problems.Select(problem => problem with { File = $"{Shell}/{problem.File}" });
    }
}

/// <summary>One mistake in the content. The record and the key are empty where it concerns the whole file or record.</summary>
public sealed record DataProblem(string File, string Record, string Key, string Message)
{
    public override string ToString() => string.Join(": ", new[] { File, Record, Key, Message }.Where(part => part != ""));
}
