using Gorvash.GameData;

namespace Gorvash.Client;

/// How a match ended for the local player. The winner's position is 1; statistics that are 0 are left out.
public record MatchOutcome(
    int Position,
    IReadOnlyDictionary<string, int> Statistics,
    IReadOnlyDictionary<string, int> StatisticsMax,
    IReadOnlyDictionary<string, int> StatisticsRaw)
{
    public bool HasLocalPlayedWon => Position == 1;
    public bool HasPlayedAlone { get; init; }
    public bool IsLocalPlayerDead { get; init; }

    /// What the hero carried last, even if it fell.
    public IReadOnlyList<string> RelicsBought { get; init; } = [];

    public Dictionary<string, int> StatisticsWithSurvival() =>
        IsLocalPlayerDead ? new(Statistics) : new(Statistics) { [StatisticsConstants.SURVIVE_PREFIX] = 1 };
}

/// The match's view keeps the outcome, from one game over to the next.
public interface IMultiplayerMatchService
{
    MatchOutcome? Outcome { get; }
}
