using System.Collections.Concurrent;
using System.IO.Hashing;
using System.Text;

namespace Gorvash.Match;

/// <summary>How a hero did in a series of matches. A `Share` of 1 means as many wins as the hero would have by chance.</summary>
public sealed record HeroRecord(string Hero, int Matches, int Wins, double Share, double MeanPlace)
{
    /// <summary>Merges the records of several series into one record for each hero.</summary>
    public static IReadOnlyList<HeroRecord> Total(IEnumerable<HeroRecord> records) =>
    [
        .. records.GroupBy(one => one.Hero).Select(all =>
        {
            var matches = all.Sum(one => one.Matches);
            return new HeroRecord(all.Key, matches, all.Sum(one => one.Wins),
                all.Sum(one => one.Share * one.Matches) / matches, all.Sum(one => one.MeanPlace * one.Matches) / matches);
        }),
    ];
}

/// <summary>
/// How heroes with a certain relic did. `Bought` is how many heroes had it. Relics that come late are only bought by heroes that survive
/// that long, so compare `Share` only between relics of one rarity.
/// </summary>
public sealed record RelicRecord(string Relic, string Rarity, int Bought, double Share);

/// <summary>How heroes did that had both a relic and the relic that it builds on.</summary>
public sealed record PlanRecord(string Relic, string BuiltOn, int Heroes, double Share);

/// <summary>
/// How the first seat did. `Synergies` is the share of matches in which it had a relic that builds on another of its relics.
/// </summary>
public sealed record SeatRecord(double WinRate, double MeanPlace, double MeanPlaceAfterAMinute, double Synergies);

/// <summary>
/// Results of many matches, one for each seed: how heroes, relics and pilots did, and whether every match ended with a valid ranking.
/// </summary>
public sealed record SeriesReport : IReport
{
    public int Matches { get; init; }
    public int TimedOut { get; init; }

    /// <summary>The average number of heroes that are alive at the end.</summary>
    public double Survivors { get; init; }

    public double ShortestSeconds { get; init; }
    public double MedianSeconds { get; init; }

    /// <summary>A checksum of all matches' checksums. If two builds have the same one, their matches went alike.</summary>
    public required string Checksum { get; init; }

    /// <summary>Simulated time ÷ time taken, as the median of the matches.</summary>
    public double RealtimeRatio { get; init; }

    /// <summary>The longest that a bot or a foe was stuck at a wall, in any of the matches.</summary>
    public double StuckSeconds { get; init; }

    /// <summary>The share of the matches that was won by a pilot, not by a bot.</summary>
    public double PilotWinRate { get; init; }

    public required SeatRecord FirstSeat { get; init; }
    public required IReadOnlyList<Minute> Minutes { get; init; }
    public required IReadOnlyList<HeroRecord> Heroes { get; init; }
    public required IReadOnlyList<RelicRecord> Relics { get; init; }
    public required IReadOnlyList<PlanRecord> Plans { get; init; }
    public required IReadOnlyList<string> Faults { get; init; }

    public static SeriesReport Play(MatchContent content, Options options, int count)
    {
        // Each core gets one match at a time. Matches differ in length, so with larger portions one core could still be busy long after the
        // others.
        var matches = new MatchReport[count];
        var offsets = Partitioner.Create(Enumerable.Range(0, count), EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(offsets, new ParallelOptions { MaxDegreeOfParallelism = options.Jobs }, offset =>
        {
            using var run = new MatchRun(content, options with { Seed = unchecked(options.Seed + offset) });
            matches[offset] = run.Play();
        });

        var standings = matches.SelectMany(match => match.Ranking).ToList();
        var seconds = matches.Select(match => match.SecondsPlayed).Order().ToList();
        var ratios = matches.Select(match => match.RealtimeRatio).Order().ToList();
        var checksums = string.Concat(matches.Select(match => match.Checksum));
        var unsound = matches
            .Where(match => !match.Ranking.Select(line => line.Place).SequenceEqual(Enumerable.Range(1, options.Slots)))
            .Select(match => $"Seed {match.Seed}: the places are [{string.Join(", ", match.Ranking.Select(line => line.Place))}].");

        return new SeriesReport
        {
            Matches = count,
            TimedOut = matches.Count(match => match.Ranking.Count(line => !line.IsDefeated) > 1),
            Survivors = Math.Round((double)standings.Count(line => !line.IsDefeated) / count, 2),
            ShortestSeconds = seconds[0],
            MedianSeconds = seconds[count / 2],
            Checksum = XxHash3.HashToUInt64(Encoding.ASCII.GetBytes(checksums)).ToString("x16"),
            RealtimeRatio = ratios[count / 2],
            StuckSeconds = matches.Max(match => match.StuckSeconds),
            PilotWinRate = Math.Round((double)standings.Count(line => line is { Place: 1, IsBot: false }) / count, 3),
            FirstSeat = OfSeat([.. standings.Where(line => line.Slot == 0)]),
            Minutes = [.. matches.SelectMany(match => match.Minutes).GroupBy(minute => minute.Number).Select(Minute.Mean)],
            Heroes = [.. standings.GroupBy(line => line.Hero).OrderBy(lines => lines.Key).Select(lines => OfHero(lines.Key, [.. lines]))],
            Relics = [.. content.Data.relics.Values.Select(OfRelic)],
            Plans = [.. content.Data.relics.Values.SelectMany(Foundations, OfPlan)],
            Faults = [.. matches.SelectMany(match => match.Faults), .. unsound],
        };

        SeatRecord OfSeat(Standing[] lines) => new(
            Math.Round((double)lines.Count(line => line.Place == 1) / count, 3), Math.Round(lines.Average(line => line.Place), 2),
            Math.Round(lines.Average(line => line.PlaceAfterAMinute), 2),
            Math.Round((double)lines.Count(line => HasSynergy(line.Relics)) / count, 3));

        bool HasSynergy(IReadOnlyList<string> relics) => relics.Any(id => Foundations(content.Data.relics[id]).Any(relics.Contains));

        static IEnumerable<string> Foundations(GameRelicStaticModel relic) => relic.any_needed_relics ?? relic.needed_relics ?? [];

        HeroRecord OfHero(string hero, Standing[] lines) =>
            new(hero, lines.Length, lines.Count(line => line.Place == 1), Share(lines), Math.Round(lines.Average(line => line.Place), 2));

        RelicRecord OfRelic(GameRelicStaticModel relic)
        {
            Standing[] owners = [.. standings.Where(line => line.Relics.Contains(relic.id))];
            return new RelicRecord(relic.id, relic.rarity ?? "", owners.Length, Share(owners));
        }

        PlanRecord OfPlan(GameRelicStaticModel relic, string foundation)
        {
            Standing[] owners = [.. standings.Where(line => line.Relics.Contains(relic.id) && line.Relics.Contains(foundation))];
            return new PlanRecord(relic.id, foundation, owners.Length, Share(owners));
        }

        double Share(Standing[] lines) =>
            Math.Round((double)lines.Count(line => line.Place == 1) * options.Slots / Math.Max(lines.Length, 1), 2);
    }

    public string Text() => string.Join('\n',
    [
        $"{Matches} matches, {TimedOut} ended by the clock; the shortest took {ShortestSeconds} s, the median {MedianSeconds} s",
        $"{RealtimeRatio} times real time in the median match, checksum {Checksum}",
        $"{Survivors} heroes stood at the end, on average",
        $"Pilots won {PilotWinRate:P1} of them; nobody was stuck at a wall for more than {StuckSeconds} s",
        $"The first seat won {FirstSeat.WinRate:P1}, with a mean place of {FirstSeat.MeanPlace}, "
            + $"and {FirstSeat.MeanPlaceAfterAMinute} after a minute",
        .. Minutes.Select(minute => $"  {minute}"),
        .. Heroes.Select(hero =>
            $"  {hero.Hero,-14} won {hero.Wins,4} of {hero.Matches,4}, {hero.Share:0.00} of its share, mean place {hero.MeanPlace:0.00}"),
        .. Relics.Select(relic => $"  {relic.Relic,-14} {relic.Rarity,-9} bought {relic.Bought,4}, {relic.Share:0.00} of its share"),
        .. Plans.Select(plan => $"  {plan.Relic} on {plan.BuiltOn}: {plan.Heroes,4} heroes, {plan.Share:0.00} of their share"),
        .. Faults,
    ]);
}
