namespace Gorvash.Match;

public sealed record Standing(int Slot, string Hero, int Points, int Place, bool IsDefeated)
{
    public bool IsBot { get; init; }

    /// <summary>The hero's place when the second shop opened; 0 if the match was over by then.</summary>
    public int PlaceAfterAMinute { get; init; }

    public IReadOnlyList<string> Relics { get; init; } = [];
}

public sealed record MatchReport : IReport
{
    public int Seed { get; init; }
    public int Ticks { get; init; }

    /// <summary>Checksum of the last verified frame.</summary>
    public required string Checksum { get; init; }

    /// <summary>Verified ticks in a second of real time. Predicting, saving and loading frames for them is included.</summary>
    public double TicksPerSecond { get; init; }

    /// <summary>Simulated time ÷ time taken.</summary>
    public double RealtimeRatio { get; init; }

    /// <summary>Average time of one verified tick and its rollback.</summary>
    public double StepMs { get; init; }

    /// <summary>The time that one step in a thousand exceeds, after the warm-up.</summary>
    public double WorstStepMs { get; init; }

    public long TicksRerun { get; init; }
    public int FrameBytes { get; init; }
    public int Entities { get; init; }

    /// <summary>The most foes that were alive at the same time.</summary>
    public int MostFoes { get; init; }

    /// <summary>The share of shots that were shown as two entities, since the first prediction was wrong; 0 without rollback.</summary>
    public double AnnouncedTwice { get; init; }

    /// <summary>Time of a frame copy ÷ time of a plain memory copy of as many bytes.</summary>
    public double CopyRatio { get; init; }

    /// <summary>Measured after the warm-up, without the few steps in which a pilot's command is encoded and decoded.</summary>
    public double AllocatedBytesPerTick { get; init; }

    /// <summary>Time that the match clock shows at the end.</summary>
    public double SecondsPlayed { get; init; }

    /// <summary>The longest that a bot or a foe was stuck at a wall.</summary>
    public double StuckSeconds { get; init; }

    /// <summary>One entry for each minute that the fight reached.</summary>
    public required IReadOnlyList<Minute> Minutes { get; init; }

    /// <summary>Best first; empty until the match is over.</summary>
    public required IReadOnlyList<Standing> Ranking { get; init; }

    public required IReadOnlyList<string> Faults { get; init; }

    public string Text() => string.Join('\n',
    [
        $"Seed {Seed}: {Ticks} ticks, {SecondsPlayed} s played, checksum {Checksum}",
        $"{RealtimeRatio} times real time, {StepMs} ms a step and {WorstStepMs} at worst, {TicksRerun} ticks run again",
        $"{AllocatedBytesPerTick:0.##} bytes allocated a tick",
        $"Nobody was stuck at a wall for more than {StuckSeconds} s",
        $"{MostFoes} foes at most, {AnnouncedTwice:P1} of the shots announced twice",
        $"{Entities} entities in {FrameBytes} bytes, copied in {CopyRatio} times a plain copy",
        .. Ranking.Select(line =>
            $"  {line.Place}. {line.Hero,-14} slot {line.Slot} {line.Points,5} points{(line.IsDefeated ? ", defeated" : "")}"
            + $"{(line.IsBot ? ", a bot" : "")}{string.Concat(line.Relics.Select(relic => $", {relic}"))}"),
        .. Faults,
    ]);
}
