namespace Gorvash.Match;

/// <summary>A measured figure, with the lowest and the highest value that the game aims at.</summary>
public sealed record BalanceLine(string Question, double Figure, double Least, double Most)
{
    public bool IsMet => Figure >= Least && Figure <= Most;

    public override string ToString() => $"{(IsMet ? " " : "!")} {Question,-78} {Figure,6:0.00}   {Least:0.##} to {Most:0.##}";
}

/// <summary>
/// Measures how well each way of playing does, and compares it with what the game aims at. If a goal is missed, the game data is tuned,
/// never the pilots.
/// </summary>
public sealed record BalanceReport : IReport
{
    const int UsualSeeds = 400;

    /// <summary>Ratings in the first, the third and the highest league.</summary>
    const int Copper = 0, Moon = 1000, Sun = 1500;

    /// <summary>The highest possible value of a figure that is a share of the matches or of the time.</summary>
    const double All = 1;

    readonly MatchContent _content;
    readonly Options _options;
    readonly List<BalanceLine> _lines = [];
    readonly List<string> _faults = [];

    BalanceReport(MatchContent content, Options options) => (_content, _options) = (content, options);

    public IReadOnlyList<BalanceLine> Lines => _lines;
    public IReadOnlyList<string> Faults => _faults;

    /// <summary>Plays all series. Of the options, only `Seeds`, `Seed` and `Jobs` are used.</summary>
    public static BalanceReport Play(MatchContent content, Options options)
    {
        var report = new BalanceReport(content, options);
        report.MeasureMeetings();
        report.MeasureWaysToPlay();
        report.MeasureLevels();
        report.MeasureLeagues();
        return report;
    }

    public string Text() => string.Join('\n', [.. _lines, .. _faults]);

    void MeasureMeetings()
    {
        var copper = Series(new Options { Bots = 4, Elo = Copper });
        var sun = Series(new Options { Bots = 4, Elo = Sun });
        for (var minute = 0; minute < copper.Minutes.Count; minute++)
        {
            var isSecond = minute == 1;
            Note($"A rival is in range in minute {minute + 1}, lowest league", copper.Minutes[minute].Meeting, isSecond ? 0.15 : 0, All);
            Note($"A rival is in range in minute {minute + 1}, highest league", sun.Minutes[minute].Meeting, isSecond ? 0.25 : 0, All);
        }

        Note("Matches of four bots that end by the clock, lowest league", (double)copper.TimedOut / copper.Matches, 0, 0.2);

        var heroes = HeroRecord.Total([.. copper.Heroes, .. sun.Heroes]);
        var (most, least) = (heroes.MaxBy(hero => hero.Share)!, heroes.MinBy(hero => hero.Share)!);
        Note($"Wins of the best hero among bots, by its share: {most.Hero}", most.Share, 0.6, 1.5);
        Note($"Wins of the worst hero among bots, by its share: {least.Hero}", least.Share, 0.6, 1.5);
    }

    /// <summary>Measures each kind of pilot against three fighters.</summary>
    void MeasureWaysToPlay()
    {
        List<HeroRecord> heroes = [];
        Duel("flees all match", PilotKind.Fleeing, 0, 0.15);
        Duel("farms, and keeps away from the others", PilotKind.Farming, 0, 0.25);
        Duel("hunts whoever is worse off", PilotKind.Hunting, 0.15, All);
        Duel("fires its ultimate at once", PilotKind.Hasty, 0, 0.2);
        var planned = Duel("buys relics along a plan, third league", PilotKind.Planning, 0.4, All, Moon);
        Note("Such plans that come together", planned.FirstSeat.Synergies, 0.5, All);
        Duel("buys relics at random, third league", PilotKind.Guessing, 0.15, 0.25, Moon);
        Duel("never buys a relic, third league", PilotKind.Thrifty, 0, 0.05, Moon);
        NotePlaces(level: 1, HeroRecord.Total(heroes));

        SeriesReport Duel(string way, PilotKind pilot, double least, double most, int? elo = null)
        {
            var series = Series(new() { Pilots = pilot, Rivals = PilotKind.Fighter, AllLeagues = elo is null, Elo = elo ?? 0 });
            heroes.AddRange(series.Heroes);
            Note($"Wins: who {way}", series.FirstSeat.WinRate, least, most);
            return series;
        }
    }

    void MeasureLevels()
    {
        var friends = new Options { AllLeagues = true, Tree = true };
        Note("Wins: level 10 with its tree against three of level 1", WinRate(friends with { Level = 10, RivalLevel = 1 }), 0, 0.6);
        Note("Wins: level 1 against three of level 10 with their trees", WinRate(friends with { Level = 1, RivalLevel = 10 }), 0.05, All);
        NotePlaces(level: 10, Series(friends with { Level = 10 }, times: 2).Heroes);
    }

    /// <summary>Measures pilots against three bots.</summary>
    void MeasureLeagues()
    {
        var idle = Series(new Options { Bots = 3, Pilots = PilotKind.Idle }).FirstSeat;
        Note("Mean place after the first minute of one who does nothing, lowest league", idle.MeanPlaceAfterAMinute, 3.5, 4);
        Note("Wins: who does nothing, against bots of the lowest league", idle.WinRate, 0, 0.05);
        Note("Wins: who never looks, against bots of the lowest league", WinRate(new() { Bots = 3, Pilots = PilotKind.Blind }), 0, 0.05);
        Note("Wins: a fighter, against bots of the lowest league", WinRate(new() { Bots = 3, Elo = Copper }), 0.4, 0.7);
        Note("Wins: a fighter, against bots of the highest league", WinRate(new() { Bots = 3, Elo = Sun }), 0, 0.3);
    }

    void NotePlaces(int level, IReadOnlyList<HeroRecord> heroes)
    {
        var (best, worst) = (heroes.MinBy(hero => hero.MeanPlace)!, heroes.MaxBy(hero => hero.MeanPlace)!);
        Note($"Mean place of the best hero of level {level}: {best.Hero}", best.MeanPlace, 2.2, 2.8);
        Note($"Mean place of the worst hero of level {level}: {worst.Hero}", worst.MeanPlace, 2.2, 2.8);
    }

    double WinRate(Options match) => Series(match).FirstSeat.WinRate;

    SeriesReport Series(Options match, int times = 1)
    {
        var count = (_options.Seeds ?? UsualSeeds) * times;
        var series = SeriesReport.Play(_content, match with { Seed = _options.Seed, Jobs = _options.Jobs }, count);
        _faults.AddRange(series.Faults);
        return series;
    }

    /// <summary>Adds a line to the report. Also prints it at once, since the whole report takes long.</summary>
    void Note(string question, double figure, double least, double most)
    {
        var line = new BalanceLine(question, Math.Round(figure, 3), least, most);
        _lines.Add(line);
        Console.Error.WriteLine(line);
    }
}
