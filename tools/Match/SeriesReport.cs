namespace Gorvash.Match;

/// A `Share` of 1 is as many wins as the hero would have by chance, given the matches it was in.
public sealed record HeroRecord(string Hero, int Matches, int Wins, double Share, double MeanPlace);

/// Many matches, one for each seed: how the heroes did, and whether every match came to a sound ranking.
public sealed record SeriesReport(
    int Matches, int TimedOut, double ShortestSeconds, double MedianSeconds, IReadOnlyList<HeroRecord> Heroes,
        IReadOnlyList<string> Faults) : IReport
{
    public static SeriesReport Play(MatchContent content, Options options, int count)
    {
        var matches = Enumerable.Range(0, count).AsParallel().AsOrdered().Select(offset =>
        {
            using var run = new MatchRun(content, options with { Seed = unchecked(options.Seed + offset) });
            return run.Play();
        }).ToList();

        var heroes = matches.SelectMany(match => match.Ranking).GroupBy(line => line.Hero).OrderBy(lines => lines.Key).Select(lines =>
        {
            var (played, wins) = (lines.Count(), lines.Count(line => line.Place == 1));
            var share = Math.Round((double)wins * options.Players / played, 2);
            return new HeroRecord(lines.Key, played, wins, share, Math.Round(lines.Average(line => line.Place), 2));
        });

        var unsound = matches
            .Where(match => !match.Ranking.Select(line => line.Place).SequenceEqual(Enumerable.Range(1, options.Players)))
            .Select(match => $"Seed {match.Seed}: the places are [{string.Join(", ", match.Ranking.Select(line => line.Place))}].");

        var seconds = matches.Select(match => match.SecondsPlayed).Order().ToList();
        var timedOut = matches.Count(match => match.Ranking.Count(line => !line.IsDefeated) > 1);
        return new SeriesReport(count, timedOut, seconds[0], seconds[count / 2], [.. heroes],
            [.. matches.SelectMany(match => match.Faults), .. unsound]);
    }

    public string Text() => string.Join('\n',
    [
        $"{Matches} matches, {TimedOut} ended by the clock; the shortest took {ShortestSeconds} s, the median {MedianSeconds} s",
        .. Heroes.Select(hero =>
            $"  {hero.Hero,-14} won {hero.Wins,4} of {hero.Matches,4}, {hero.Share:0.00} times its share, mean place {hero.MeanPlace:0.00}"),
        .. Faults,
    ]);
}
